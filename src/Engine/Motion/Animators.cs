namespace OrvoFootball.Engine;

/// <summary>All animators of a game, in the order in which they were made.</summary>
sealed class Animators {
    readonly List<Animator> animators = [];

    int madeCount;

    public IReadOnlyList<Animator> All => animators;

    /// <summary>
    /// Adds an animator, and returns its number. Numbers start again at 0 once all earlier animators are gone, so that
    /// a scene plays the same whatever came before it.
    /// </summary>
    public int Add(Animator animator) {
        if (animators.TrueForAll(other => other.Root.IsDestroyed)) madeCount = 0;
        animators.Add(animator);
        return madeCount++;
    }

    public void BeginStep(long step) {
        for (int i = animators.Count - 1; i >= 0; i--) {
            if (animators[i].Root.IsDestroyed) animators.RemoveAt(i);
            else animators[i].Root.BeginStep(step);
        }
    }

    /// <summary>
    /// Moves all bodies before the first event is raised, so that an event finds every body in its new place.
    /// </summary>
    public void Step() {
        for (int i = 0; i < animators.Count; i++) animators[i].Step();
        for (int i = 0; i < animators.Count; i++) animators[i].FireEvents();
    }

    public void EndStep() {
        for (int i = 0; i < animators.Count; i++) animators[i].Root.EndStep();
    }
}
