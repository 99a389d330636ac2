using System.Runtime.InteropServices;
using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// Helps the driver on a machine without a graphics card. There it keeps all textures in the system's heap, and clears
/// the memory of each before it is painted. Linux hands out this memory in pieces of four kilobytes, which for a
/// stadium takes longer than painting it.
/// </summary>
static partial class DriverMemory {
    const int TrimThresholdOption = -1, MapThresholdOption = -3, SpareBytes = 1 << 16;

    /// <summary>Whether large blocks of memory are taken from the heap, not from the system each time.</summary>
    static readonly bool usesHeap = OperatingSystem.IsLinux()
        && SetOption(MapThresholdOption, 256 << 20) != 0
        && SetOption(TrimThresholdOption, 256 << 20) != 0;

    /// <summary>
    /// Makes room in the heap for a texture of this many bytes. Call it before the driver makes it: then the system
    /// hands out the memory in large pieces.
    /// </summary>
    internal static unsafe void MakeRoomFor(long bytes) {
        if (!usesHeap || bytes < LargeMemory.LeastBytes) return;
        void* room = NativeMemory.Alloc((nuint)(bytes + SpareBytes));
        LargeMemory.UseLargePages(room, bytes + SpareBytes);
        NativeMemory.Free(room);
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
