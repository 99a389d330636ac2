using System.Runtime.CompilerServices;

namespace OrvoFootball.Engine;

/// <summary>
/// The running game's one <typeparamref name="T"/>: a static field that each world has for itself.
/// Reads as none once the object is destroyed, so nobody has to clear it.
/// </summary>
public static class Door<T> where T : class {
    static readonly int Index = DoorIndex.Next();

    public static T Value {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get {
            var doors = World.Current.Doors;
            return (uint)Index < (uint)doors.Length ? Unsafe.As<T>(doors[Index])! : null!;
        }
        set => DoorIndex.Put(ref World.Current.Doors, Index, value is Component { IsDestroyed: true } ? null : value);
    }

    /// <summary>The same for whoever cannot go on without it: fails with the name of what is missing.</summary>
    public static T Needed => Value ?? throw new InvalidOperationException($"There is no {typeof(T).Name} in this scene.");
}

/// <summary>The changing class-wide fields of a class, one set for each world, made when first asked for.</summary>
public static class Shared<T> where T : class, new() {
    static readonly int Index = DoorIndex.Next();

    public static T Value {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get {
            var shared = World.Current.Shared;
            return (uint)Index < (uint)shared.Length && shared[Index] is { } held ? Unsafe.As<T>(held) : Make();
        }
    }

    /// <summary>Forgets the fields: the next one who asks gets fresh ones.</summary>
    public static void Reset() => DoorIndex.Put(ref World.Current.Shared, Index, null);

    static T Make() {
        var made = new T();
        DoorIndex.Put(ref World.Current.Shared, Index, made);
        return made;
    }
}

static class DoorIndex {
    /// <summary>The process-wide count of numbers given out; a number never changes once given.</summary>
    static readonly StrongBox<int> Given = new();

    internal static int Next() => Interlocked.Increment(ref Given.Value) - 1;

    internal static void Put(ref object?[] slots, int index, object? value) {
        if (index >= slots.Length) Array.Resize(ref slots, Math.Max(index + 1, slots.Length * 2));
        slots[index] = value;
    }

    /// <summary>Closes the doors of a thing that is gone: once here, and not at each of the many looks through them.</summary>
    internal static void Close(object?[] doors, object gone) {
        foreach (ref object? held in doors.AsSpan()) if (held == gone) held = null;
    }
}
