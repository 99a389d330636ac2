using OrvoFootball.Tools.Coin;
using SkiaSharp;

// Draws both sides of the coin for the toss before a match into the game's content. Takes no arguments.
string folder = Path.Combine(Content.FindFolder(), "coin");
Directory.CreateDirectory(folder);
Parallel.ForEach(Relief.Faces, face => {
    using var metal = Metal.Light(Relief.Draw(face.Key, face.Value));
    using var pixels = metal.PeekPixels();
    using var file = File.Create(Path.Combine(folder, face.Key + ".png"));
    pixels.Encode(file, new SKPngEncoderOptions(SKPngEncoderFilterFlags.AllFilters, 9));
});
