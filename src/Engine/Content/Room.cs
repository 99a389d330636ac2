using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace OrvoFootball.Engine;

/// <summary>Room for large pictures.</summary>
public static unsafe partial class Room {
    /// <summary>From so many bytes on it matters how the system hands them out.</summary>
    public const int Large = 4 << 20;

    /// <summary>
    /// An array that whoever asks for it fills himself: before that it holds anything. Linux hands memory out in pieces of four kilobytes when they are first
    /// written to, and for a stadium that takes longer than painting it; here it may take pieces of two megabytes.
    /// </summary>
    public static T[] For<T>(int length) where T : unmanaged {
        var room = GC.AllocateUninitializedArray<T>(length);
        if ((long)length * sizeof(T) < Large || !OperatingSystem.IsLinux()) return room;
        fixed (T* first = room) Advise(first, (long)length * sizeof(T));
        return room;
    }

    /// <summary>Lets Linux hand out memory in large pieces that nobody has written to yet.</summary>
    public static void Advise(void* room, long bytes) {
        nint page = Environment.SystemPageSize, from = ((nint)room + page - 1) / page * page, to = (nint)((byte*)room + bytes) / page * page;
        // It is an offer: a system that does not know it hands out small pieces.
        _ = Advise(from, to - from, 14);
    }

    [LibraryImport("libc.so.6", EntryPoint = "madvise")]
    private static partial int Advise(nint from, nint length, int advice);
}
