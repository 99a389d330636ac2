namespace OrvoFootball.Tools.Logos;

/// <summary>
/// Draws the pictures of a career: awards and trophies, badges, facilities, and the white icons of its windows.
/// </summary>
static class CareerPictures {
    /// <summary>Icons are twice as large as the game shows them, other pictures about one and a half times.</summary>
    const int IconSize = 128, PictureSize = 384;

    public static void Make(string art, string content) {
        foreach (string folder in Directory.GetDirectories(art)) {
            string kind = Path.GetFileName(folder);
            string to = Path.Combine(content, kind == "badges" ? kind : Path.Combine("career", kind));
            Directory.CreateDirectory(to);
            int size = kind == "icons" ? IconSize : PictureSize;
            Parallel.ForEach(Directory.GetFiles(folder, "*.svg"), file => {
                string name = Path.GetFileNameWithoutExtension(file);
                Painter.Save(File.ReadAllText(file), Path.Combine(to, name + ".png"), size, size);
            });
        }
    }
}
