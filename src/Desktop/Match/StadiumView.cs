namespace OrvoFootball.Desktop;

/// <summary>Stands, boards and lamps. Stands are seen from within only: the camera may stand behind them.</summary>
sealed class StadiumView {
    internal void Draw(in ViewPoint from) { }
}
