using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace OrvoFootball.Engine;

/// <summary>Codec for objects: each is written once, however many fields refer to it.</summary>
abstract class ObjectCodec<T>(ValueKind kind) : Codec(typeof(T), kind) where T : class {
    static readonly Func<GraphReader, Bound, T> CallMake =
        (reader, bound) => ((ObjectCodec<T>)bound.Codec).Make(reader, bound);
    static readonly Action<GraphReader, Bound, T> CallFill =
        (reader, bound, value) => ((ObjectCodec<T>)bound.Codec).Fill(reader, bound, value);

    protected abstract void WriteContents(GraphWriter writer, T value);
    protected abstract T Make(GraphReader reader, Bound bound);
    protected abstract void Fill(GraphReader reader, Bound bound, T value);

    internal sealed override void Write(GraphWriter writer, ref byte at) {
        var value = Unsafe.As<byte, T?>(ref at);
        if (value is not null && value.GetType() != typeof(T)) {
            throw new NotSupportedException(
                $"A field for a {typeof(T).Name} holds a {value.GetType().Name}, which could not be read back.");
        }
        if (!writer.TryBegin(value)) return;
        writer.Enter();
        WriteContents(writer, value!);
        writer.Leave();
    }

    internal sealed override void Read(GraphReader reader, Bound bound, ref byte at) =>
        Unsafe.As<byte, T?>(ref at) = reader.Object(bound, CallMake, CallFill);

    protected static void WriteAll<TItem>(GraphWriter writer, Codec codec, Span<TItem> items) {
        if (typeof(TItem) == typeof(int)) {
            // Most of a save is whole numbers. Written without a call for each, they take half the time.
            writer.Integers(AsIntegers(items));
            return;
        }
        foreach (ref var item in items) codec.Write(writer, ref GraphWriter.Bytes(ref item));
    }

    protected static void ReadAll<TItem>(GraphReader reader, Bound item, Span<TItem> items) {
        if (typeof(TItem) == typeof(int)) {
            reader.Integers(AsIntegers(items));
            return;
        }
        foreach (ref var at in items) item.Codec.Read(reader, item, ref GraphWriter.Bytes(ref at));
    }

    static Span<int> AsIntegers<TItem>(Span<TItem> items) =>
        MemoryMarshal.CreateSpan(ref Unsafe.As<TItem, int>(ref MemoryMarshal.GetReference(items)), items.Length);

    /// <summary>Reads a single item, for collections that can't be filled in place.</summary>
    protected static TItem? ReadOne<TItem>(GraphReader reader, Bound item) {
        TItem? value = default;
        item.Codec.Read(reader, item, ref GraphWriter.Bytes(ref value));
        return value;
    }
}

sealed class ClassCodec<T>() : ObjectCodec<T>(ValueKind.Class) where T : class {
    protected override IEnumerable<Part> FindParts() => FieldsOf(Type);
    protected override void WriteContents(GraphWriter writer, T value) =>
        Fields.Write(writer, Parts, ref StartOf(value));
    protected override void Fill(GraphReader reader, Bound bound, T value) =>
        Fields.Read(reader, bound, ref StartOf(value));

    /// <summary>Rough size of an object in bytes: its header, and where its last field begins.</summary>
    int MemorySize {
        get {
            if (memorySize == 0) memorySize = 24 + Parts.Select(part => part.Offset).DefaultIfEmpty().Max();
            return memorySize;
        }
    }
    int memorySize;

    /// <summary>
    /// Runs the constructor only if the file lacks a field, so that this field has its initial value.
    /// </summary>
    protected override T Make(GraphReader reader, Bound bound) {
        const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        reader.Reserve(MemorySize);
        if (bound.LacksFields && typeof(T).GetConstructor(any, []) is not null)
            return (T)Activator.CreateInstance(typeof(T), nonPublic: true)!;
        return (T)RuntimeHelpers.GetUninitializedObject(typeof(T));
    }
}

sealed class ArrayCodec<T>() : ObjectCodec<T[]>(ValueKind.Array) {
    protected override IEnumerable<Part> FindParts() => [new("", Of(typeof(T)), 0)];
    protected override T[] Make(GraphReader reader, Bound bound) => new T[reader.Count(Unsafe.SizeOf<T>())];
    protected override void Fill(GraphReader reader, Bound bound, T[] value) =>
        ReadAll(reader, bound.Parts[0].Value!, value.AsSpan());

    protected override void WriteContents(GraphWriter writer, T[] value) {
        writer.Integer(value.Length);
        WriteAll(writer, Parts[0].Codec, value.AsSpan());
    }
}

sealed class TableCodec<T>() : ObjectCodec<T[,]>(ValueKind.Table) {
    protected override IEnumerable<Part> FindParts() => [new("", Of(typeof(T)), 0)];
    protected override void Fill(GraphReader reader, Bound bound, T[,] value) =>
        ReadAll(reader, bound.Parts[0].Value!, Cells(value));

    protected override T[,] Make(GraphReader reader, Bound bound) {
        int rows = reader.Count();
        int columns = reader.Count();
        reader.Cells(rows, columns, Unsafe.SizeOf<T>());
        return new T[rows, columns];
    }

    protected override void WriteContents(GraphWriter writer, T[,] value) {
        writer.Integer(value.GetLength(0));
        writer.Integer(value.GetLength(1));
        WriteAll(writer, Parts[0].Codec, Cells(value));
    }

    static Span<T> Cells(T[,] of) =>
        MemoryMarshal.CreateSpan(ref Unsafe.As<byte, T>(ref MemoryMarshal.GetArrayDataReference(of)), of.Length);
}

sealed class ListCodec<T>() : ObjectCodec<List<T>>(ValueKind.List) {
    protected override IEnumerable<Part> FindParts() => [new("", Of(typeof(T)), 0)];
    protected override void Fill(GraphReader reader, Bound bound, List<T> value) =>
        ReadAll(reader, bound.Parts[0].Value!, CollectionsMarshal.AsSpan(value));

    protected override List<T> Make(GraphReader reader, Bound bound) {
        var made = new List<T>();
        CollectionsMarshal.SetCount(made, reader.Count(Unsafe.SizeOf<T>()));
        CollectionsMarshal.AsSpan(made).Clear();
        return made;
    }

    protected override void WriteContents(GraphWriter writer, List<T> value) {
        writer.Integer(value.Count);
        WriteAll(writer, Parts[0].Codec, CollectionsMarshal.AsSpan(value));
    }
}

sealed class DictionaryCodec<TKey, TValue>() : ObjectCodec<Dictionary<TKey, TValue>>(ValueKind.Dictionary)
    where TKey : notnull {
    protected override IEnumerable<Part> FindParts() =>
        [new("key", Of(typeof(TKey)), 0), new("value", Of(typeof(TValue)), 0)];
    protected override Dictionary<TKey, TValue> Make(GraphReader reader, Bound bound) => [];

    protected override void Fill(GraphReader reader, Bound bound, Dictionary<TKey, TValue> value) {
        for (int left = reader.Count(Unsafe.SizeOf<TKey>() + Unsafe.SizeOf<TValue>()); left > 0; left--) {
            var key = ReadOne<TKey>(reader, bound.Parts[0].Value!);
            if (key is null) throw new InvalidDataException("The record is damaged.");
            value[key] = ReadOne<TValue>(reader, bound.Parts[1].Value!)!;
        }
    }

    protected override void WriteContents(GraphWriter writer, Dictionary<TKey, TValue> value) {
        writer.Integer(value.Count);
        foreach (var (key, held) in value) {
            WriteAll(writer, Parts[0].Codec, [key]);
            WriteAll(writer, Parts[1].Codec, [held]);
        }
    }
}

sealed class SetCodec<T>() : ObjectCodec<HashSet<T>>(ValueKind.Set) {
    protected override IEnumerable<Part> FindParts() => [new("", Of(typeof(T)), 0)];
    protected override HashSet<T> Make(GraphReader reader, Bound bound) => [];

    protected override void Fill(GraphReader reader, Bound bound, HashSet<T> value) {
        for (int left = reader.Count(Unsafe.SizeOf<T>()); left > 0; left--)
            value.Add(ReadOne<T>(reader, bound.Parts[0].Value!)!);
    }

    protected override void WriteContents(GraphWriter writer, HashSet<T> value) {
        writer.Integer(value.Count);
        foreach (var held in value) WriteAll(writer, Parts[0].Codec, [held]);
    }
}
