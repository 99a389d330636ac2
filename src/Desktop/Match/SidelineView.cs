namespace OrvoFootball.Desktop;

/// <summary>Officials, the chain crew, benches and those who stand there.</summary>
sealed class SidelineView {
    internal void Draw(in ViewPoint from) { }
}
