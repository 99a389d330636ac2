using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Keeps the window and what the game wants of it in step, whoever of the two changes.</summary>
sealed class WindowState {
    static readonly (int Width, int Height)[] Common = [(1280, 720), (1366, 768), (1600, 900), (1920, 1080), (2560, 1440), (3840, 2160)];

    readonly Display display;
    (int Width, int Height) size;
    bool isFullScreen, isCursorVisible = true;

    internal WindowState(Display display) {
        this.display = display;
        int monitor = Raylib.GetCurrentMonitor();
        (int Width, int Height) whole = (Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        display.Resolutions = [.. Common.Where(c => c.Width <= whole.Width && c.Height <= whole.Height).Append(whole).Distinct().Order()];
        size = (Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        // The game has asked for its size already, without knowing the screen.
        display.Fit(display.Resolution);
    }

    internal void Follow() {
        if (display.IsCursorVisible != isCursorVisible) {
            isCursorVisible = display.IsCursorVisible;
            if (isCursorVisible) Raylib.ShowCursor();
            else Raylib.HideCursor();
        }
        if (display.IsFullScreen != isFullScreen) {
            isFullScreen = display.IsFullScreen;
            Raylib.ToggleBorderlessWindowed();
            // The window comes back in its old size; the player may have chosen another since.
            if (!isFullScreen) size = default;
        }
        if (isFullScreen) return;
        if (Raylib.IsWindowResized() && size != default) {
            display.Resolution = size = (Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        } else if (display.Resolution != size) {
            size = display.Resolution;
            Raylib.SetWindowSize(size.Width, size.Height);
            int monitor = Raylib.GetCurrentMonitor();
            var middle = Raylib.GetMonitorPosition(monitor) + (new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor)) - new Vector2(size.Width, size.Height)) / 2;
            Raylib.SetWindowPosition((int)middle.X, (int)middle.Y);
        }
    }
}
