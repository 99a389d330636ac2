using OrvoFootball.Sounds;
using OrvoFootball.Sounds.Vorbis;

// Makes every sound of the game again, byte for byte, into content/ of the folder it is run from, and says which of them miss their figures.
const string Content = "content";
var clips = Clips.All();
string[] faults = [.. clips.AsParallel().AsOrdered().SelectMany(clip => {
    var mix = clip.Render();
    clip.Write(Content, mix);
    return Measure.Faults(clip, mix).Select(fault => $"{clip.File} {fault}");
})];
foreach (var song in Song.All()) {
    var mix = song.Render();
    VorbisFile.Write(Path.Combine(Content, song.File + ".ogg"), mix);
    Console.WriteLine($"{song.File} {mix.Count / Signal.Rate} {Master.Whole(mix)} {Measure.TruePeak(mix)}");
}
foreach (string fault in faults) Console.WriteLine(fault);
Console.WriteLine($"{clips.Count} clips made, {faults.Length} faults");
return faults.Length == 0 ? 0 : 1;
