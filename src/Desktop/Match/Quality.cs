using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>What the player's choice of quality means for a match.</summary>
sealed class Quality {
    /// <summary>An index of <see cref="Display.Qualities"/>.</summary>
    internal int Level { get; private set; }

    internal void Follow(Display display) => Level = display.Quality;
}
