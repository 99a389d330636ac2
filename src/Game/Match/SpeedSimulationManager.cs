namespace OrvoFootball;

/// <summary>Plays many matches in a row to balance the game.</summary>
public partial class SpeedSimulationManager : Component {
    public static SpeedSimulationManager instance { get => Door<SpeedSimulationManager>.Value; private set => Door<SpeedSimulationManager>.Value = value; }

    public bool IsRunning { get; set; }

    protected override void Created() => instance = this;
}
