using System.Buffers.Binary;
using System.IO.Compression;
using System.IO.Hashing;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace OrvoFootball.Engine;

public static class Png {
    static ReadOnlySpan<byte> Magic => [0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10];

    /// <summary>
    /// Reads the size now, and the pixels when first needed. If the pixels can't be read, <paramref name="refused"/> is
    /// called and the picture is transparent.
    /// </summary>
    public static Picture Open(string path, Action<Exception> refused) {
        Span<byte> head = stackalloc byte[24];
        using (var file = File.OpenRead(path)) file.ReadAtLeast(head, head.Length, throwOnEndOfStream: false);
        var (width, height) = ReadSize(head);
        return new Picture(width, height, () => {
            try {
                var picture = Decode(File.ReadAllBytes(path));
                return (picture.Width, picture.Height) == (width, height)
                    ? picture.Pixels
                    : throw new InvalidDataException("its size has changed");
            } catch (Exception failure) when (IsUnreadable(failure)) {
                refused(failure);
                return new Pixel[width * height];
            }
        }) { Name = Path.GetFileNameWithoutExtension(path) };
    }

    /// <summary>Whether a file could not be read, or is damaged.</summary>
    internal static bool IsUnreadable(Exception failure) =>
        failure is IOException or UnauthorizedAccessException or InvalidDataException;

    public static Picture Decode(byte[] file) {
        var (width, height) = ReadSize(file);
        if (file.Length < 33) throw new InvalidDataException("a picture file that is cut off");
        int depth = file[24];
        // The kinds are 0: gray, 2: color, 3: palette, 4: gray with alpha, 6: color with alpha.
        int kind = file[25];
        if (file[28] != 0) throw new InvalidDataException("an interlaced picture");
        bool isKnownDepth = depth switch {
            8 => true,
            16 => kind != 3,
            1 or 2 or 4 => kind is 0 or 3,
            _ => false
        };
        if (!isKnownDepth) throw new InvalidDataException("an unknown kind of picture");

        using var packed = new MemoryStream();
        ReadOnlySpan<byte> palette = [];
        ReadOnlySpan<byte> clear = [];
        for (int at = 8; at + 12 <= file.Length;) {
            int length = BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(at));
            if (length < 0 || at + 12 + (long)length > file.Length)
                throw new InvalidDataException("a picture file that is cut off");
            var name = file.AsSpan(at + 4, 4);
            var data = file.AsSpan(at + 8, length);
            if (name.SequenceEqual("IDAT"u8)) packed.Write(data);
            else if (name.SequenceEqual("PLTE"u8)) palette = data;
            else if (name.SequenceEqual("tRNS"u8)) clear = data;
            at += 12 + length;
        }

        int channels = kind switch {
            0 or 3 => 1,
            2 => 3,
            4 => 2,
            6 => 4,
            _ => throw new InvalidDataException("an unknown kind of picture")
        };
        int stride = (width * channels * depth + 7) / 8;
        int step = Math.Max(1, channels * depth / 8);
        byte[] rows = LargeMemory.NewArray<byte>((stride + 1) * height);
        packed.Position = 0;
        using (var unpacked = new ZLibStream(packed, CompressionMode.Decompress))
            if (unpacked.ReadAtLeast(rows, rows.Length, throwOnEndOfStream: false) < rows.Length)
                throw new InvalidDataException("a picture file that is cut off");

        var colors = new Pixel[kind == 3 ? 256 : 0];
        for (int i = 0; i < colors.Length; i++) colors[i] = FromPalette(i, palette, clear);

        var pixels = LargeMemory.NewArray<Pixel>(width * height);
        byte[] above = new byte[stride];
        for (int y = 0; y < height; y++) {
            var row = rows.AsSpan(y * (stride + 1) + 1, stride);
            Unfilter(rows[y * (stride + 1)], row, above, step);
            var target = pixels.AsSpan((height - 1 - y) * width, width);
            // 8-bit RGBA, the usual kind, is laid out like a Pixel.
            if (kind == 6 && depth == 8) MemoryMarshal.Cast<byte, Pixel>(row).CopyTo(target);
            else RowToPixels(row, target, kind, depth, colors);
            row.CopyTo(above);
        }
        return new Picture(width, height, () => pixels);
    }

    public static void Write(string path, Picture picture) => File.WriteAllBytes(path, Encode(picture));

    public static byte[] Encode(Picture picture) => Pack(picture.Width, picture.Height, rows => {
        byte[] row = new byte[picture.Width * 4 + 1];
        byte[] above = new byte[picture.Width * 4];
        byte[] filtered = new byte[row.Length];
        for (int y = picture.Height - 1; y >= 0; y--) {
            var pixels = picture.Pixels.AsSpan(y * picture.Width, picture.Width);
            for (int x = 0; x < pixels.Length; x++) {
                row[4 * x + 1] = pixels[x].R;
                row[4 * x + 2] = pixels[x].G;
                row[4 * x + 3] = pixels[x].B;
                row[4 * x + 4] = pixels[x].A;
            }
            // Filter 2 stores differences from the row above: drawn pictures compress well that way.
            filtered[0] = 2;
            for (int i = 1; i < row.Length; i++) filtered[i] = (byte)(row[i] - above[i - 1]);
            rows.Write(filtered);
            row.AsSpan(1).CopyTo(above);
        }
    });

    /// <summary>
    /// Makes a PNG file. The rows are written from the top, each with the number of its filter first.
    /// </summary>
    /// <param name="palette">The colors, if the rows hold only indexes into them.</param>
    public static byte[] Pack(int width, int height, Action<Stream> writeRows, Pixel[]? palette = null) {
        using var file = new MemoryStream();
        file.Write(Magic);
        Span<byte> head = stackalloc byte[13];
        BinaryPrimitives.WriteInt32BigEndian(head, width);
        BinaryPrimitives.WriteInt32BigEndian(head[4..], height);
        head[8] = 8;
        head[9] = palette is null ? (byte)6 : (byte)3;
        WriteChunk(file, "IHDR"u8, head);
        if (palette is not null) {
            WriteChunk(file, "PLTE"u8, [.. palette.SelectMany(c => new[] { c.R, c.G, c.B })]);
            WriteChunk(file, "tRNS"u8, [.. palette.Select(c => c.A)]);
        }
        using var packed = new MemoryStream();
        using (var pack = new ZLibStream(packed, CompressionLevel.SmallestSize)) writeRows(pack);
        WriteChunk(file, "IDAT"u8, packed.ToArray());
        WriteChunk(file, "IEND"u8, []);
        return file.ToArray();
    }

    static void WriteChunk(Stream file, ReadOnlySpan<byte> name, ReadOnlySpan<byte> data) {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        file.Write(number);
        file.Write(name);
        file.Write(data);
        var sum = new Crc32();
        sum.Append(name);
        sum.Append(data);
        BinaryPrimitives.WriteUInt32BigEndian(number, sum.GetCurrentHashAsUInt32());
        file.Write(number);
    }

    static (int Width, int Height) ReadSize(ReadOnlySpan<byte> head) {
        if (head.Length < 24 || !head.StartsWith(Magic)) throw new InvalidDataException("no picture file");
        int width = BinaryPrimitives.ReadInt32BigEndian(head[16..]);
        int height = BinaryPrimitives.ReadInt32BigEndian(head[20..]);
        return width is > 0 and <= 8192 && height is > 0 and <= 8192
            ? (width, height)
            : throw new InvalidDataException("a picture without a sensible size");
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void RowToPixels(ReadOnlySpan<byte> row, Span<Pixel> target, int kind, int depth,
        ReadOnlySpan<Pixel> colors) {
        for (int x = 0; x < target.Length; x++) {
            if (kind == 2 && depth == 8) target[x] = new(row[3 * x], row[3 * x + 1], row[3 * x + 2]);
            else if (kind == 3 && depth == 8) target[x] = colors[row[x]];
            else target[x] = PixelAt(row, x, kind, depth, colors);
        }
    }

    static Pixel PixelAt(ReadOnlySpan<byte> row, int x, int kind, int depth, ReadOnlySpan<Pixel> colors) {
        if (depth < 8) {
            int highest = (1 << depth) - 1;
            int bits = row[x * depth / 8] >> (8 - depth - x * depth % 8) & highest;
            return kind == 3 ? colors[bits] : Gray((byte)(bits * 255 / highest));
        }
        // Of a channel with two bytes, the first is enough.
        int size = depth / 8;
        return kind switch {
            0 => Gray(row[x * size]),
            2 => new(row[3 * x * size], row[(3 * x + 1) * size], row[(3 * x + 2) * size]),
            4 => Gray(row[2 * x * size]) with { A = row[(2 * x + 1) * size] },
            _ => new(row[4 * x * size], row[(4 * x + 1) * size], row[(4 * x + 2) * size], row[(4 * x + 3) * size]),
        };
    }

    static Pixel Gray(byte g) => new(g, g, g);

    static Pixel FromPalette(int i, ReadOnlySpan<byte> palette, ReadOnlySpan<byte> clear) {
        if (3 * i + 2 >= palette.Length) return default;
        byte alpha = i < clear.Length ? clear[i] : (byte)255;
        return new(palette[3 * i], palette[3 * i + 1], palette[3 * i + 2], alpha);
    }

    /// <summary>
    /// Adds to each byte the value predicted from its neighbors. Optimized from the first call, because large pictures
    /// load right at the start.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Unfilter(byte filter, Span<byte> row, ReadOnlySpan<byte> above, int step) {
        above = above[..row.Length];
        int first = Math.Min(step, row.Length);
        switch (filter) {
            case 0:
                break;
            case 1:
                for (int i = first; i < row.Length; i++) row[i] += row[i - step];
                break;
            case 2:
                for (int i = 0; i < row.Length; i++) row[i] += above[i];
                break;
            case 3:
                for (int i = 0; i < first; i++) row[i] += (byte)(above[i] / 2);
                for (int i = first; i < row.Length; i++) row[i] += (byte)((row[i - step] + above[i]) / 2);
                break;
            case 4:
                for (int i = 0; i < first; i++) row[i] += above[i];
                for (int i = first; i < row.Length; i++) row[i] += Paeth(row[i - step], above[i], above[i - step]);
                break;
            default:
                throw new InvalidDataException("a damaged picture");
        }
    }

    /// <summary>The one of three neighbors that is closest to left + up - corner.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static byte Paeth(int left, int up, int corner) {
        int a = Math.Abs(up - corner);
        int b = Math.Abs(left - corner);
        int c = Math.Abs(left + up - 2 * corner);
        if (a <= b && a <= c) return (byte)left;
        return (byte)(b <= c ? up : corner);
    }
}
