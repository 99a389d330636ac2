namespace OrvoFootball.Engine;

/// <summary>
/// Writes and reads records with every field, private ones too. Shared objects and arrays stay shared. The file names
/// the fields of each class, so that fields may come, go and move; fields marked <c>[NonSerialized]</c> stay out.
/// </summary>
/// <remarks>
/// A field holds an object of exactly its own class: others are refused when written, so a file can only ever make
/// objects of the classes that the record itself names.
/// </remarks>
public static class Graph {
    public static byte[] Write<T>(T record) where T : class {
        var writer = new GraphWriter();
        writer.Schema(GraphSchema.Of(typeof(T)));
        Codec.Of(typeof(T)).Write(writer, ref GraphWriter.Bytes(ref record));
        return writer.ToArray();
    }

    /// <summary>Throws an <see cref="InvalidDataException"/> if the bytes are not such a record.</summary>
    public static T Read<T>(byte[] file) where T : class {
        var reader = new GraphReader(file);
        T? record = null;
        try {
            var root = reader.Schema(Codec.Of(typeof(T)));
            root.Codec.Read(reader, root, ref GraphWriter.Bytes(ref record));
        } catch (Exception failure) when (ComesFromDamage(failure)) {
            throw new InvalidDataException("The record is damaged.", failure);
        }
        return record ?? throw new InvalidDataException("The file holds no record.");
    }

    static bool ComesFromDamage(Exception failure) =>
        failure is IndexOutOfRangeException or ArgumentException or OverflowException or InvalidCastException;
}
