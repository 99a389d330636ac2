using OrvoFootball.Tools.Sounds;

// Makes every sound of the game again, byte for byte, and lists those that miss their limits.
if (args is not [var toPack]) {
    Console.Error.WriteLine("This needs a folder for the long sounds, which get compressed later. "
        + "Run tools/sounds.sh instead.");
    return 2;
}
string content = OrvoFootball.Engine.Content.FindFolder();
var clips = Clips.All();
List<string> faults = [.. clips.AsParallel().AsOrdered().SelectMany(clip => {
    var mix = clip.Render();
    // Short clips are mono and stay as they are. The long stereo ones get compressed.
    WaveFile.Write(Path.Combine(clip.IsStereo ? toPack : content, clip.File + ".wav"), clip.Channels(mix));
    return Measure.Faults(clip, mix).Select(fault => $"{clip.File} {fault}");
})];
// Songs are made one by one, because each keeps all cores busy.
foreach (var song in Song.All()) {
    var mix = song.Render();
    WaveFile.Write(Path.Combine(toPack, song.File + ".wav"), [mix.Left, mix.Right]);
    faults.AddRange(Measure.Faults(song, mix).Select(fault => $"{song.File} {fault}"));
}
foreach (string fault in faults) Console.WriteLine(fault);
Console.WriteLine($"{clips.Count} clips and all music done, {faults.Count} faults");
return faults.Count == 0 ? 0 : 1;
