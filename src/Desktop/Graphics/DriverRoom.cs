using System.Runtime.InteropServices;
using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// Where there is no graphics card, the driver keeps all pictures in the system's own heap, and clears the room of each before it is painted. Linux hands
/// that out in pieces of four kilobytes, which for a stadium takes longer than painting it.
/// </summary>
static partial class DriverRoom {
    const int KeptAtTheEnd = -1, OwnPiecesFrom = -3, Slack = 1 << 16;

    /// <summary>Whether large room is taken from the heap, and not from the system each time.</summary>
    static readonly bool isHeap = OperatingSystem.IsLinux() && Change(OwnPiecesFrom, 256 << 20) != 0 && Change(KeptAtTheEnd, 256 << 20) != 0;

    /// <summary>Before the driver makes a picture of so many bytes: the heap has room for it then, which the system hands out in large pieces.</summary>
    internal static unsafe void Offer(long bytes) {
        if (!isHeap || bytes < Room.Large) return;
        void* room = NativeMemory.Alloc((nuint)(bytes + Slack));
        Room.Advise(room, bytes + Slack);
        NativeMemory.Free(room);
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int Change(int what, int value);
}
