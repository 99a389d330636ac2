using System.Buffers.Binary;
using OrvoFootball.Desktop;
using Raylib_cs;

namespace OrvoFootball.Tools.Studio;

/// <summary>
/// Draws the icon that Windows shows for the program's file: the logo of its window, in every size that Windows needs.
/// </summary>
static class ProgramIcon {
    static readonly int[] IconSizes = [16, 32, 48, 64, 128, 256];

    internal static int Write(string path) {
        const int head = 6, entry = 16;
        byte[][] pictures = Array.ConvertAll(IconSizes, Draw);
        using var file = File.Create(path);
        Span<byte> list = stackalloc byte[head + entry * IconSizes.Length];
        list.Clear();
        // Type 1 is an icon. The number of its pictures follows.
        list[2] = 1;
        list[4] = (byte)IconSizes.Length;
        int at = list.Length;
        foreach (var (i, picture) in pictures.Index()) {
            var one = list[(head + i * entry)..];
            // A size of 256 is stored as 0.
            one[0] = (byte)IconSizes[i];
            one[1] = (byte)IconSizes[i];
            one[4] = 1;
            one[6] = 32;
            BinaryPrimitives.WriteInt32LittleEndian(one[8..], picture.Length);
            BinaryPrimitives.WriteInt32LittleEndian(one[12..], at);
            at += picture.Length;
        }
        file.Write(list);
        foreach (byte[] picture in pictures) file.Write(picture);
        return 0;
    }

    static unsafe byte[] Draw(int side) {
        var image = WindowIcon.Draw(side);
        int length = 0;
        fixed (byte* png = ".png\0"u8) {
            var bytes = Raylib.ExportImageToMemory(image, (sbyte*)png, &length);
            byte[] picture = new Span<byte>(bytes, length).ToArray();
            Raylib.MemFree(bytes);
            Raylib.UnloadImage(image);
            return picture;
        }
    }
}
