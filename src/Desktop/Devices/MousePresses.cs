using System.Runtime.InteropServices;

namespace OrvoFootball.Desktop;

/// <summary>
/// Counts presses of the left, right and middle mouse button as the system reports them: no press is too short for it.
/// </summary>
sealed unsafe partial class MousePresses : IDisposable {
    const int Left = 0, Right = 1, Middle = 2;

    readonly nint screen;
    readonly int extension;
    readonly uint[] countedBefore = new uint[3];

    internal MousePresses() {
        if (OperatingSystem.IsLinux()) (screen, extension) = Listen();
        else Count(new int[3]);
    }

    /// <summary>Adds the presses since the last call, wherever on the screen they were.</summary>
    internal void Count(int[] presses) {
        if (screen != 0) CountOnLinux(presses);
        else if (OperatingSystem.IsWindows()) CountOnWindows(presses);
        else if (OperatingSystem.IsMacOS()) CountOnMac(presses);
    }

    public void Dispose() {
        if (screen != 0) XCloseDisplay(screen);
    }

    // ---- Linux: presses as the device reports them, which every program may hear

    const int GenericEvent = 35, RawButtonPress = 15, AllMasterDevices = 1;

    [StructLayout(LayoutKind.Sequential)]
    struct EventMask {
        internal int Device, Length;
        internal byte* Mask;
    }

    /// <summary>An event of an extension of the X server. Its data is fetched and freed separately.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    struct Event {
        internal int Type;
        internal nuint Serial;
        internal int IsSent;
        internal nint Screen;
        internal int Extension, Kind;
        internal uint Cookie;
        internal RawPress* Data;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct RawPress {
        internal int Type;
        internal nuint Serial;
        internal int IsSent;
        internal nint Screen;
        internal int Extension, Kind;
        internal nuint Time;
        internal int Device, Source, Button;
    }

    static (nint Screen, int Extension) Listen() {
        nint screen = XOpenDisplay(null);
        if (screen == 0) return default;
        int major = 2, minor = 2;
        if (XQueryExtension(screen, "XInputExtension", out int extension, out _, out _) == 0
            || XIQueryVersion(screen, ref major, ref minor) != 0) {
            XCloseDisplay(screen);
            return default;
        }
        uint wanted = 1 << RawButtonPress;
        var mask = new EventMask { Device = AllMasterDevices, Length = sizeof(uint), Mask = (byte*)&wanted };
        XISelectEvents(screen, XDefaultRootWindow(screen), &mask, 1);
        XFlush(screen);
        return (screen, extension);
    }

    void CountOnLinux(int[] presses) {
        while (XPending(screen) > 0) {
            Event e;
            XNextEvent(screen, &e);
            if (e.Type != GenericEvent || e.Extension != extension || XGetEventData(screen, &e) == 0) continue;
            // The system reports the wheel as buttons, too.
            int button = e.Kind == RawButtonPress ? e.Data->Button : 0;
            if (button == 1) presses[Left]++;
            else if (button == 2) presses[Middle]++;
            else if (button == 3) presses[Right]++;
            XFreeEventData(screen, &e);
        }
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint screen);

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint screen);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint screen, string name, out int extension, out int events,
        out int errors);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint screen);

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint screen);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint screen, Event* e);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetEventData(nint screen, Event* e);

    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint screen, Event* e);

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint screen, ref int major, ref int minor);

    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint screen, nint window, EventMask* masks, int count);

    // ---- Windows: whether a button went down since the last call

    const int ButtonsAreSwapped = 23;

    static void CountOnWindows(int[] presses) {
        bool isSwapped = GetSystemMetrics(ButtonsAreSwapped) != 0;
        const int leftKey = 1, rightKey = 2, middleKey = 4;
        if (WentDown(leftKey)) presses[isSwapped ? Right : Left]++;
        if (WentDown(rightKey)) presses[isSwapped ? Left : Right]++;
        if (WentDown(middleKey)) presses[Middle]++;

        static bool WentDown(int key) => (GetAsyncKeyState(key) & 1) != 0;
    }

    [LibraryImport("user32")]
    private static partial short GetAsyncKeyState(int key);

    [LibraryImport("user32")]
    private static partial int GetSystemMetrics(int which);

    // ---- macOS: how many presses there have been since the system started

    static readonly uint[] ButtonDownEvents = [1, 3, 25];

    void CountOnMac(int[] presses) {
        for (int i = 0; i < ButtonDownEvents.Length; i++) {
            uint total = CGEventSourceCounterForEventType(0, ButtonDownEvents[i]);
            presses[i] += (int)(total - countedBefore[i]);
            countedBefore[i] = total;
        }
    }

    [LibraryImport("/System/Library/Frameworks/ApplicationServices.framework/ApplicationServices")]
    private static partial uint CGEventSourceCounterForEventType(int source, uint type);
}
