namespace OrvoFootball.Engine;

/// <summary>All animators of a game, in the order in which they were made.</summary>
sealed class Animators {
    readonly List<Animator> all = [];

    int madeCount;

    public IReadOnlyList<Animator> All => all;

    /// <summary>
    /// Adds an animator, and returns its number. Numbers start again at 0 once all earlier animators are gone, so that a scene plays the same whatever came
    /// before it.
    /// </summary>
    public int Add(Animator animator) {
        if (all.TrueForAll(other => other.Root.IsDestroyed)) madeCount = 0;
        all.Add(animator);
        return madeCount++;
    }

    public void BeginStep(long step) {
        for (int i = all.Count - 1; i >= 0; i--) {
            if (all[i].Root.IsDestroyed) all.RemoveAt(i);
            else all[i].Root.NoteStep(step);
        }
    }

    /// <summary>Moves all bodies before the first event is raised, so that an event finds every body in its new place.</summary>
    public void Step() {
        for (int i = 0; i < all.Count; i++) all[i].Step();
        for (int i = 0; i < all.Count; i++) all[i].FireEvents();
    }

    public void EndStep() {
        for (int i = 0; i < all.Count; i++) all[i].Root.EndStep();
    }
}
