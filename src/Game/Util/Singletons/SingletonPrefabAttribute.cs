using System.Reflection;

namespace Bexa;

/// <summary>Names the template from which a missing singleton is made.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SingletonPrefabAttribute(string name) : Attribute {
    public string Name { get; } = name;

    internal static string? NameFor<T>() => typeof(T).GetCustomAttribute<SingletonPrefabAttribute>()?.Name;
}
