using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace OrvoFootball.Engine;

/// <summary>Memory for large pictures.</summary>
public static unsafe partial class LargeMemory {
    /// <summary>Smallest size, in bytes, at which larger memory pages save time.</summary>
    public const int LeastBytes = 4 << 20;

    /// <summary>
    /// An array that is not cleared: the caller must fill all of it. Linux hands out memory in pages of 4 KB when they
    /// are first written to, and for a stadium that takes longer than painting it. Here it may use pages of 2 MB.
    /// </summary>
    public static T[] NewArray<T>(int length) where T : unmanaged {
        var array = GC.AllocateUninitializedArray<T>(length);
        if ((long)length * sizeof(T) < LeastBytes || !OperatingSystem.IsLinux()) return array;
        fixed (T* first = array) UseLargePages(first, (long)length * sizeof(T));
        return array;
    }

    /// <summary>Lets Linux use pages of 2 MB for memory that nobody has written to yet.</summary>
    public static void UseLargePages(void* memory, long bytes) {
        nint page = Environment.SystemPageSize;
        nint from = ((nint)memory + page - 1) / page * page;
        nint to = (nint)((byte*)memory + bytes) / page * page;
        // 14 asks for huge pages. A system without them ignores it.
        _ = Advise(from, to - from, 14);
    }

    [LibraryImport("libc.so.6", EntryPoint = "madvise")]
    private static partial int Advise(nint from, nint length, int advice);
}
