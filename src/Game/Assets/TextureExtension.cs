namespace OrvoFootball;

public static class TextureExtension {
    /// <summary>A copy that may be painted on; the pixels are copied when it is first read.</summary>
    public static Picture Copy(Picture texture) =>
        new(texture.Width, texture.Height, () => [.. texture.Pixels]) { Name = texture.Name + " Created In Code" };
}
