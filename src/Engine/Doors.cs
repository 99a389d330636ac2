using System.Runtime.CompilerServices;

namespace OrvoFootball.Engine;

/// <summary>
/// The running game's only <typeparamref name="T"/>: like a static field, but each world has its own. Null once the
/// object is destroyed, so nobody has to clear it.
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

    /// <summary>Like <see cref="Value"/>, but throws if there is none, and names what is missing.</summary>
    public static T Needed =>
        Value ?? throw new InvalidOperationException($"There is no {typeof(T).Name} in this scene.");
}

/// <summary>
/// Takes the place of a class's changing static fields: each world has its own set, made on first use.
/// </summary>
public static class Shared<T> where T : class, new() {
    static readonly int Index = DoorIndex.Next();

    public static T Value {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get {
            var shared = World.Current.Shared;
            return (uint)Index < (uint)shared.Length && shared[Index] is { } held ? Unsafe.As<T>(held) : Make();
        }
    }

    /// <summary>Forgets the fields: the next read makes new ones.</summary>
    public static void Reset() => DoorIndex.Put(ref World.Current.Shared, Index, null);

    static T Make() {
        var made = new T();
        DoorIndex.Put(ref World.Current.Shared, Index, made);
        return made;
    }
}

static class DoorIndex {
    /// <summary>Count of slot numbers given out. Each number is the same in all worlds, and never changes.</summary>
    static readonly StrongBox<int> SlotsGiven = new();

    internal static int Next() => Interlocked.Increment(ref SlotsGiven.Value) - 1;

    internal static void Put(ref object?[] slots, int index, object? value) {
        if (index >= slots.Length) Array.Resize(ref slots, Math.Max(index + 1, slots.Length * 2));
        slots[index] = value;
    }

    /// <summary>
    /// Clears the slots that hold a destroyed object. Reads are far more frequent, and so need not check for it.
    /// </summary>
    internal static void Close(object?[] doors, object gone) {
        foreach (ref object? held in doors.AsSpan()) if (held == gone) held = null;
    }
}
