namespace OrvoFootball.Desktop;

/// <summary>Goal posts and their nets.</summary>
sealed class PostsView {
    internal void Draw(in ViewPoint from) { }
}
