using OrvoFootball.Sounds;

// Makes every sound of the game again, byte for byte, into content/ of the folder it is run from, and says which of them miss their figures.
var clips = Clips.All();
string[] faults = [.. clips.AsParallel().AsOrdered().SelectMany(clip => {
    var mix = clip.Render();
    clip.Write("content", mix);
    return Measure.Faults(clip, mix).Select(fault => $"{clip.File} {fault}");
})];
foreach (string fault in faults) Console.WriteLine(fault);
Console.WriteLine($"{clips.Count} clips made, {faults.Length} faults");
return faults.Length == 0 ? 0 : 1;
