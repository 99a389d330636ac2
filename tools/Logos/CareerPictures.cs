namespace OrvoFootball.Tools.Logos;

/// <summary>Draws what a career shows: awards and trophies, badges, facilities, and the white icons of its windows.</summary>
static class CareerPictures {
    /// <summary>Twice as large as icons are shown, and half as large again as pictures mostly are.</summary>
    const int IconSize = 128, PictureSize = 384;

    public static void Make(string art, string content) {
        foreach (string folder in Directory.GetDirectories(art)) {
            string kind = Path.GetFileName(folder), to = Path.Combine(content, kind == "badges" ? kind : Path.Combine("career", kind));
            Directory.CreateDirectory(to);
            int size = kind == "icons" ? IconSize : PictureSize;
            Parallel.ForEach(Directory.GetFiles(folder, "*.svg"), file =>
                Painter.Save(File.ReadAllText(file), Path.Combine(to, Path.GetFileNameWithoutExtension(file) + ".png"), size, size));
        }
    }
}
