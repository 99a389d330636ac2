using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace OrvoFootball.Engine;

/// <summary>Kinds of values in a save file. Files hold these numbers, so they must not change.</summary>
enum ValueKind { Integer = 1, Single, Double, Text, Struct, Class, Array, Table, List, Dictionary, Set }

/// <summary>A field of a class, or the items of a collection.</summary>
readonly record struct Part(string Name, Codec Codec, int Offset);

/// <summary>Writes and reads the values of one type, at the place in memory where they lie.</summary>
abstract class Codec(Type type, ValueKind kind) {
    static readonly Dictionary<Type, Codec> Codecs = [];
    static readonly Type[] IntegerTypes = [
        typeof(bool), typeof(char), typeof(byte), typeof(sbyte), typeof(short), typeof(ushort),
        typeof(int), typeof(uint), typeof(long), typeof(ulong), typeof(DateTime)
    ];

    IReadOnlyList<Part>? parts;

    internal Type Type { get; } = type;
    internal ValueKind Kind { get; } = kind;
    internal IReadOnlyList<Part> Parts {
        get {
            if (parts is null) lock (Codecs) parts ??= [.. FindParts()];
            return parts;
        }
    }

    internal abstract void Write(GraphWriter writer, ref byte at);
    internal abstract void Read(GraphReader reader, Bound bound, ref byte at);
    protected virtual IEnumerable<Part> FindParts() => [];

    internal static Codec Of(Type type) {
        lock (Codecs) return Codecs.TryGetValue(type, out var known) ? known : Codecs[type] = Make(type);
    }

    static Codec Make(Type type) {
        if (type.IsEnum || IntegerTypes.Contains(type)) return new IntegerCodec(type);
        if (type == typeof(float)) return new RealCodec(type, ValueKind.Single, 4);
        if (type == typeof(double)) return new RealCodec(type, ValueKind.Double, 8);
        if (type == typeof(string)) return new TextCodec();
        if (type.IsArray && type.GetArrayRank() == 1) return Generic(typeof(ArrayCodec<>), type.GetElementType()!);
        if (type.IsArray && type.GetArrayRank() == 2) return Generic(typeof(TableCodec<>), type.GetElementType()!);
        if (type.IsGenericType) {
            var open = type.GetGenericTypeDefinition();
            if (open == typeof(List<>)) return Generic(typeof(ListCodec<>), type.GetGenericArguments());
            if (open == typeof(Dictionary<,>)) return Generic(typeof(DictionaryCodec<,>), type.GetGenericArguments());
            if (open == typeof(HashSet<>)) return Generic(typeof(SetCodec<>), type.GetGenericArguments());
        }

        bool hasNoOwnClass = type.IsInterface || type.IsAbstract || type == typeof(object);
        if (hasNoOwnClass || type.IsPointer || type == typeof(nint) || type.IsAssignableTo(typeof(Delegate)))
            throw new NotSupportedException($"A record cannot hold a {type}.");
        return type.IsValueType ? new StructCodec(type) : Generic(typeof(ClassCodec<>), type);

        static Codec Generic(Type open, params Type[] of) =>
            (Codec)Activator.CreateInstance(open.MakeGenericType(of),
                BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, null, null, null)!;
    }

    /// <summary>
    /// The fields to save: all but those marked <c>[NonSerialized]</c>, base classes first. The hidden field of a
    /// property gets the property's name.
    /// </summary>
    protected static IEnumerable<Part> FieldsOf(Type type) {
        const BindingFlags ownFields =
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var classes = new Stack<Type>();
        for (var at = type; at is not null && at != typeof(object) && at != typeof(ValueType); at = at.BaseType)
            classes.Push(at);
        var names = new HashSet<string>();
        foreach (var of in classes) {
            foreach (var field in of.GetFields(ownFields)) {
                if (field.IsDefined(typeof(NonSerializedAttribute))) continue;
                string name = field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : field.Name;
                if (!names.Add(name)) names.Add(name = $"{of.Name}.{name}");
                Codec codec;
                try {
                    codec = Of(field.FieldType);
                } catch (NotSupportedException refused) {
                    throw new NotSupportedException($"{of.Name}.{field.Name}: {refused.Message}", refused);
                }
                yield return new(name, codec, OffsetOf(type, field));
            }
        }
    }

    delegate ref byte LocateInObject(object owner);
    delegate ref byte LocateInValue(ref byte owner);

    /// <summary>
    /// Distance in bytes from the start of an object's data to a field; the same for all objects of the type.
    /// </summary>
    static int OffsetOf(Type type, FieldInfo field) {
        var method = new DynamicMethod("Locate", typeof(byte).MakeByRefType(),
            [type.IsValueType ? typeof(byte).MakeByRefType() : typeof(object)],
            typeof(Codec).Module, skipVisibility: true);
        var il = method.GetILGenerator();
        il.Emit(OpCodes.Ldarg_0);
        il.Emit(OpCodes.Ldflda, field);
        il.Emit(OpCodes.Ret);
        if (type.IsValueType) {
            byte start = 0;
            return (int)Unsafe.ByteOffset(ref start, ref method.CreateDelegate<LocateInValue>()(ref start));
        }
        object sample = RuntimeHelpers.GetUninitializedObject(type);
        return (int)Unsafe.ByteOffset(ref StartOf(sample), ref method.CreateDelegate<LocateInObject>()(sample));
    }

    sealed class Data { internal byte First; }

    /// <summary>First byte of an object's fields.</summary>
    protected static ref byte StartOf(object of) => ref Unsafe.As<Data>(of).First;
}

/// <summary>
/// Whole numbers, bools, characters, enums and dates. A file stores them all alike, whatever their size in memory.
/// </summary>
sealed class IntegerCodec(Type type) : Codec(type, ValueKind.Integer) {
    readonly TypeCode typeCode = Type.GetTypeCode(type);

    internal override void Write(GraphWriter writer, ref byte at) => writer.Integer(typeCode switch {
        TypeCode.Int32 => Unsafe.As<byte, int>(ref at),
        TypeCode.Boolean or TypeCode.Byte => at,
        TypeCode.SByte => (sbyte)at,
        TypeCode.Int16 => Unsafe.As<byte, short>(ref at),
        TypeCode.Char or TypeCode.UInt16 => Unsafe.As<byte, ushort>(ref at),
        TypeCode.UInt32 => Unsafe.As<byte, uint>(ref at),
        TypeCode.DateTime => Unsafe.As<byte, DateTime>(ref at).ToBinary(),
        _ => Unsafe.As<byte, long>(ref at),
    });

    internal override void Read(GraphReader reader, Bound bound, ref byte at) {
        long value = reader.Integer();
        switch (typeCode) {
            case TypeCode.Int32: Unsafe.As<byte, int>(ref at) = (int)value; break;
            case TypeCode.Boolean: at = value != 0 ? (byte)1 : (byte)0; break;
            case TypeCode.Byte or TypeCode.SByte: at = (byte)value; break;
            case TypeCode.Int16 or TypeCode.UInt16 or TypeCode.Char:
                Unsafe.As<byte, short>(ref at) = (short)value;
                break;
            case TypeCode.UInt32: Unsafe.As<byte, uint>(ref at) = (uint)value; break;
            case TypeCode.DateTime: Unsafe.As<byte, DateTime>(ref at) = DateTime.FromBinary(value); break;
            default: Unsafe.As<byte, long>(ref at) = value; break;
        }
    }
}

sealed class RealCodec(Type type, ValueKind kind, int size) : Codec(type, kind) {
    internal override void Write(GraphWriter writer, ref byte at) =>
        writer.Raw(MemoryMarshal.CreateReadOnlySpan(ref at, size));

    internal override void Read(GraphReader reader, Bound bound, ref byte at) =>
        reader.Raw(size).CopyTo(MemoryMarshal.CreateSpan(ref at, size));
}

sealed class TextCodec() : Codec(typeof(string), ValueKind.Text) {
    internal override void Write(GraphWriter writer, ref byte at) => writer.Text(Unsafe.As<byte, string?>(ref at));
    internal override void Read(GraphReader reader, Bound bound, ref byte at) =>
        Unsafe.As<byte, string?>(ref at) = reader.Text();
}

sealed class StructCodec(Type type) : Codec(type, ValueKind.Struct) {
    protected override IEnumerable<Part> FindParts() => FieldsOf(Type);

    internal override void Write(GraphWriter writer, ref byte at) {
        writer.Enter();
        Fields.Write(writer, Parts, ref at);
        writer.Leave();
    }

    internal override void Read(GraphReader reader, Bound bound, ref byte at) {
        reader.Enter();
        Fields.Read(reader, bound, ref at);
        reader.Leave();
    }
}

static class Fields {
    internal static void Write(GraphWriter writer, IReadOnlyList<Part> parts, ref byte start) {
        for (int i = 0; i < parts.Count; i++) parts[i].Codec.Write(writer, ref Unsafe.Add(ref start, parts[i].Offset));
    }

    internal static void Read(GraphReader reader, Bound bound, ref byte start) {
        foreach (ref readonly var part in bound.Parts.AsSpan()) {
            if (part.Value is { } value) value.Codec.Read(reader, value, ref Unsafe.Add(ref start, part.Offset));
            else reader.Skip(part.FileKind);
        }
    }
}
