namespace OrvoFootball.Engine;

/// <summary>Writes and reads records with every field, private ones too; shared objects stay shared.</summary>
public static class Graph {
    public static byte[] Write<T>(T record) where T : class => throw new NotImplementedException();
    public static T Read<T>(byte[] file) where T : class => throw new NotImplementedException();
}
