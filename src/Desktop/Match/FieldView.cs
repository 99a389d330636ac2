namespace OrvoFootball.Desktop;

/// <summary>The grass with its lines, numbers, end zones and logo.</summary>
sealed class FieldView {
    internal void Draw(in ViewPoint from) { }
}
