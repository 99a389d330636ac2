using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

sealed class Mouse(Input input) {
    static readonly MouseButton[] Buttons = [MouseButton.Left, MouseButton.Right, MouseButton.Middle];

    readonly bool[] held = new bool[Buttons.Length];

    internal void Read() {
        input.MovePointer(Fit.ToWindow.ToInterface(Raylib.GetMousePosition()));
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
