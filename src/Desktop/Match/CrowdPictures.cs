namespace OrvoFootball.Desktop;

/// <summary>The people in the stands, in the colors of both teams.</summary>
sealed class CrowdPictures {
    internal void Draw(in ViewPoint from) { }
}
