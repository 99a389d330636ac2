using System.Runtime.InteropServices;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// Counts presses of the left, right and middle mouse button in the game's window as the system reports them: no press
/// is too short for it.
/// </summary>
sealed unsafe partial class MousePresses : IDisposable {
    const int Left = 0, Right = 1, Middle = 2;

    /// <summary>Presses of each button since the last call of <see cref="Count"/>.</summary>
    readonly int[] newPresses = new int[3];
    readonly WindowMessages messages;

    internal MousePresses() {
        if (OperatingSystem.IsLinux()) ListenOnLinux();
        messages = new(CountOnWindows);
        // On macOS, the first count has all presses since the system started.
        Count(new int[3]);
    }

    /// <summary>Adds the presses since the last call.</summary>
    internal void Count(int[] presses) {
        if (OperatingSystem.IsMacOS()) CountOnMac();
        for (int i = 0; i < newPresses.Length; i++) presses[i] += newPresses[i];
        Array.Clear(newPresses);
    }

    public void Dispose() {
        messages.Dispose();
        if (reader is null) return;
        XESetWireToEvent(screen, ButtonPress, libraryReader);
        GC.KeepAlive(reader);
    }

    // ---- Linux: presses on their way from the X server to the library

    const int ButtonPress = 4;

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate int Reader(nint screen, nint to, byte* sent);

    nint screen, libraryReader;
    /// <summary>
    /// Turns what the X server has sent into an event. It must not be collected before <see cref="Dispose"/> has
    /// restored the library's reader.
    /// </summary>
    Reader? reader;

    void ListenOnLinux() {
        screen = glXGetCurrentDisplay();
        if (screen == 0) return;
        reader = ReadPress;
        libraryReader = XESetWireToEvent(screen, ButtonPress, Marshal.GetFunctionPointerForDelegate(reader));
    }

    int ReadPress(nint from, nint to, byte* sent) {
        // The second byte is the button. The wheel has buttons, too, from 4 on.
        if (sent[1] == 1) newPresses[Left]++;
        else if (sent[1] == 2) newPresses[Middle]++;
        else if (sent[1] == 3) newPresses[Right]++;
        return ((delegate* unmanaged[Cdecl]<nint, nint, byte*, int>)libraryReader)(from, to, sent);
    }

    [LibraryImport("libGL.so.1")]
    private static partial nint glXGetCurrentDisplay();

    [LibraryImport("libX11.so.6")]
    private static partial nint XESetWireToEvent(nint screen, int kind, nint reader);

    // ---- Windows: messages to the window

    const uint LeftDown = 0x201, RightDown = 0x204, MiddleDown = 0x207;

    void CountOnWindows(uint message, nint _) {
        if (message == LeftDown) newPresses[Left]++;
        else if (message == RightDown) newPresses[Right]++;
        else if (message == MiddleDown) newPresses[Middle]++;
    }

    // ---- macOS: how many presses there have been since the system started, wherever on the screen

    static readonly uint[] ButtonDownEvents = [1, 3, 25];

    readonly uint[] countedBefore = new uint[3];

    void CountOnMac() {
        bool isInWindow = Raylib.IsCursorOnScreen() && Raylib.IsWindowFocused();
        for (int i = 0; i < ButtonDownEvents.Length; i++) {
            uint total = CGEventSourceCounterForEventType(0, ButtonDownEvents[i]);
            if (isInWindow) newPresses[i] += (int)(total - countedBefore[i]);
            countedBefore[i] = total;
        }
    }

    [LibraryImport("/System/Library/Frameworks/ApplicationServices.framework/ApplicationServices")]
    private static partial uint CGEventSourceCounterForEventType(int source, uint type);
}
