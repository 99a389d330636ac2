using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

sealed class Mouse(Input input) : IDisposable {
    static readonly MouseButton[] Buttons = [MouseButton.Left, MouseButton.Right, MouseButton.Middle];

    readonly MousePresses presses = new();
    readonly bool[] held = new bool[Buttons.Length], isOverdue = new bool[Buttons.Length];
    /// <summary>
    /// Presses of each button that the system has reported and the library has not; below 0 if the library was first.
    /// </summary>
    readonly int[] unseenPresses = new int[Buttons.Length];
    Vector2 lastPixel = new(-1);

    /// <param name="at">Where the pointer is, as a point of the interface.</param>
    /// <param name="onField">The same as a point of the field's view.</param>
    internal void Read(Vector2 at, Vector2 onField) {
        // When the window changes size, something else lies under a mouse at rest. The user has not pointed at it.
        var pixel = Raylib.GetMousePosition();
        if (pixel != lastPixel || Raylib.IsMouseButtonDown(MouseButton.Left)) input.MovePointer(at, onField);
        lastPixel = pixel;
        presses.Count(unseenPresses);
        for (int i = 0; i < Buttons.Length; i++) {
            bool isDown = Raylib.IsMouseButtonDown(Buttons[i]);
            if (isDown != held[i]) {
                held[i] = isDown;
                if (isDown) input.Press(0, Keys.MouseLeft + i);
                else input.Release(0, Keys.MouseLeft + i);
                unseenPresses[i] = isDown ? unseenPresses[i] - 1 : Math.Max(0, unseenPresses[i]);
            } else if (!isDown && isOverdue[i]) {
                Tap(i, at, onField);
            }
            // Until the next reading, the library may still report the press itself.
            isOverdue[i] = unseenPresses[i] > 0;
        }
        if (Raylib.GetMouseWheelMove() is var notches and not 0) input.TurnWheel(notches);
    }

    /// <summary>Passes on a click that was over before the library looked, as on a touch pad.</summary>
    void Tap(int button, Vector2 at, Vector2 onField) {
        unseenPresses[button]--;
        input.MovePointer(at, onField);
        input.Press(0, Keys.MouseLeft + button);
        input.Release(0, Keys.MouseLeft + button);
    }

    public void Dispose() => presses.Dispose();
}
