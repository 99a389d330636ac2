using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

sealed class Mouse(Input input) {
    static readonly MouseButton[] Buttons = [MouseButton.Left, MouseButton.Right, MouseButton.Middle];

    readonly bool[] held = new bool[Buttons.Length];
    Vector2 last = new(-1);

    internal void Read() {
        // A window of another size puts something else under a mouse at rest. The player has not pointed at it.
        var at = Raylib.GetMousePosition();
        if (at != last || Raylib.IsMouseButtonDown(MouseButton.Left)) input.MovePointer(Fit.ToWindow.ToInterface(last = at));
        for (int i = 0; i < Buttons.Length; i++) {
            bool isDown = Raylib.IsMouseButtonDown(Buttons[i]);
            if (isDown == held[i]) continue;
            held[i] = isDown;
            if (isDown) input.Press(0, Keys.MouseLeft + i);
            else input.Release(0, Keys.MouseLeft + i);
        }
        if (Raylib.GetMouseWheelMove() is var notches and not 0) input.TurnWheel(notches);
    }
}
