namespace OrvoFootball;

/// <summary>
/// Labels buttons as on the user's type of controller, and shows the hints for the device that he uses.
/// </summary>
public sealed class ControllerButtonSwapper : Component {
    public static ControllerButtonSwapper instance {
        get => Door<ControllerButtonSwapper>.Value;
        private set => Door<ControllerButtonSwapper>.Value = value;
    }

    bool hadPad;

    protected override void Created() {
        if (instance is not null) {
            Node.Destroy();
            return;
        }
        instance = this;
    }

    protected override void Started() => ChangeToStyle(SavedGameManager.self.gameSettings.ControllerIconStyle);

    /// <summary>Chooses the family of controllers: 1 has letters on its buttons, 2 has shapes.</summary>
    public void ChangeToStyle(int style) => World.Current.Interface.HasSymbols = style == 2;

    protected override void Frame() {
        if (hadPad == World.Current.Interface.HasPad) return;
        hadPad = !hadPad;
        if (hadPad) ContollerButtonManager.EnableAll();
        else ContollerButtonManager.DisableAll();
    }
}
