using System.Runtime.InteropServices;
using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// Helps the driver on a machine without a graphics card. There it keeps all textures in the system's heap, and clears the memory of each before it is
/// painted. Linux hands out this memory in pieces of four kilobytes, which for a stadium takes longer than painting it.
/// </summary>
static partial class DriverMemory {
    const int TrimThreshold = -1, MapThreshold = -3, Slack = 1 << 16;

    /// <summary>Whether large blocks of memory are taken from the heap, not from the system each time.</summary>
    static readonly bool usesHeap = OperatingSystem.IsLinux() && SetOption(MapThreshold, 256 << 20) != 0 && SetOption(TrimThreshold, 256 << 20) != 0;

    /// <summary>
    /// Makes room in the heap for a texture of this many bytes. Call it before the driver makes it: then the system hands out the memory in large pieces.
    /// </summary>
    internal static unsafe void MakeRoomFor(long bytes) {
        if (!usesHeap || bytes < LargeMemory.LeastBytes) return;
        void* room = NativeMemory.Alloc((nuint)(bytes + Slack));
        LargeMemory.UseLargePages(room, bytes + Slack);
        NativeMemory.Free(room);
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
