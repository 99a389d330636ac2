using System.Text;

namespace OrvoFootball.Tools.Sounds;

/// <summary>Writes 16-bit wave files.</summary>
static class WaveFile {
    public static void Write(string path, Signal[] channels) {
        int rate = (int)Signal.Rate;
        int frame = 2 * channels.Length;
        int count = channels[0].Count;
        int size = count * frame;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = new BinaryWriter(File.Create(path), Encoding.ASCII);
        file.Write("RIFF"u8);
        file.Write(36 + size);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)channels.Length);
        file.Write(rate);
        file.Write(rate * frame);
        file.Write((short)frame);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(size);
        for (int i = 0; i < count; i++) {
            foreach (var channel in channels) file.Write(ToShort(channel.Samples[i]));
        }
    }

    static short ToShort(double sample) => (short)Math.Round(32767 * Math.Clamp(sample, -1, 1));
}
