using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace OrvoFootball.Engine;

/// <summary>Turns a record into bytes, and numbers its objects, so that each is written once.</summary>
sealed class GraphWriter {
    /// <summary>
    /// Greatest depth of objects within objects. The reader allows twice that: if fields have moved since, it may reach
    /// an object by a longer path.
    /// </summary>
    const int DeepestNesting = GraphReader.DeepestNesting / 2;

    readonly Dictionary<object, int> objectNumbers = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<string, int> textNumbers = [];
    byte[] bytes = new byte[1 << 16];
    int length, depth;

    internal byte[] ToArray() => bytes.AsSpan(0, length).ToArray();

    internal static ref byte Bytes<T>(ref T value) => ref Unsafe.As<T, byte>(ref value);

    [MethodImpl(MethodImplOptions.NoInlining)]
    void Grow(int more) => Array.Resize(ref bytes, Math.Max(bytes.Length * 2, length + more));

    /// <summary>Writes a whole number in as few bytes as possible: one byte for numbers from -64 to 63.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal void Integer(long value) {
        ulong rest = (ulong)((value << 1) ^ (value >> 63));
        if (length + 10 > bytes.Length) Grow(10);
        ref byte at = ref MemoryMarshal.GetArrayDataReference(bytes);
        for (; rest >= 0x80; rest >>= 7) Unsafe.Add(ref at, length++) = (byte)(rest | 0x80);
        Unsafe.Add(ref at, length++) = (byte)rest;
    }

    internal void Integers(ReadOnlySpan<int> values) {
        if (length + values.Length * 5 > bytes.Length) Grow(values.Length * 5);
        ref byte to = ref MemoryMarshal.GetArrayDataReference(bytes);
        int at = length;
        foreach (int value in values) {
            uint rest = (uint)((value << 1) ^ (value >> 31));
            for (; rest >= 0x80; rest >>= 7) Unsafe.Add(ref to, at++) = (byte)(rest | 0x80);
            Unsafe.Add(ref to, at++) = (byte)rest;
        }
        length = at;
    }

    internal void Raw(ReadOnlySpan<byte> data) {
        if (length + data.Length > bytes.Length) Grow(data.Length);
        data.CopyTo(bytes.AsSpan(length));
        length += data.Length;
    }

    /// <summary>
    /// Writes a text as a number: 0 for null, or the number that the same text got before. A new text gets the next
    /// number, and its letters follow.
    /// </summary>
    internal void Text(string? text) {
        if (text is null) {
            Integer(0);
            return;
        }
        ref int number = ref CollectionsMarshal.GetValueRefOrAddDefault(textNumbers, text, out bool known);
        if (!known) number = textNumbers.Count;
        Integer(number);
        if (known) return;
        byte[] utf8 = Encoding.UTF8.GetBytes(text);
        if (utf8.Length > GraphReader.LongestText) throw new IOException("A text would be too long to be read again.");
        Integer(utf8.Length);
        Raw(utf8);
    }

    /// <summary>Writes the object's number. True if the object is new: then its contents must follow.</summary>
    internal bool TryBegin(object? value) {
        if (value is null) {
            Integer(0);
            return false;
        }
        ref int number = ref CollectionsMarshal.GetValueRefOrAddDefault(objectNumbers, value, out bool known);
        if (!known) number = objectNumbers.Count;
        Integer(number);
        return !known;
    }

    /// <summary>
    /// Counts how deep objects lie within objects, to refuse a record now that could not be loaded later.
    /// </summary>
    internal void Enter() {
        const string reason = "The record is nested too deeply: a long chain of objects belongs in a list.";
        if (++depth > DeepestNesting) throw new NotSupportedException(reason);
    }

    internal void Leave() => depth--;

    internal void Schema(GraphSchema schema) {
        Integer(schema.Codecs.Count);
        foreach (var codec in schema.Codecs) {
            Integer((int)codec.Kind);
            Integer(codec.Parts.Count);
            foreach (var part in codec.Parts) {
                Text(part.Name);
                Integer(schema.Codecs.IndexOf(part.Codec));
            }
        }
    }
}

/// <summary>All types of values that a record can hold, its own class first.</summary>
sealed class GraphSchema {
    internal List<Codec> Codecs { get; } = [];

    internal static GraphSchema Of(Type record) {
        var schema = new GraphSchema();
        schema.Codecs.Add(Codec.Of(record));
        for (int i = 0; i < schema.Codecs.Count; i++) {
            foreach (var part in schema.Codecs[i].Parts)
                if (!schema.Codecs.Contains(part.Codec)) schema.Codecs.Add(part.Codec);
        }
        return schema;
    }
}
