namespace OrvoFootball;

/// <summary>Pages side by side on a card, of which one is seen. They turn by themselves, and when the player wants it.</summary>
sealed class TurningCard {
    const float PageSeconds = 4;

    readonly Element strip, pips;
    readonly float width;
    readonly int count;
    float timer;

    internal int Page { get; private set; }

    /// <param name="pipsAt">Where the marks stand that tell which page is seen.</param>
    internal TurningCard(Layout card, Vector2 size, Vector2 pipsAt, int count, Action<Layout, int> build) {
        (width, this.count) = (size.X, count);
        Element made = null!;
        card.Place(default, size, view => view.Place(out made, default, new(count * size.X, size.Y), pages => {
            for (int i = 0; i < count; i++) pages.Place(new(i * size.X, 0), size, page => build(page, i));
        })).Clips = true;
        strip = made;
        card.Pips(out pips, count, 28, isOneLit: true).At(pipsAt.X, pipsAt.Y);
    }

    internal void Show(int page, bool atOnce = true) {
        (Page, timer) = (page, 0);
        strip.Move(new(-page * width, 0), atOnce ? 0 : Theme.WindowSeconds, realTime: true);
        pips.Value = page;
    }

    internal void Turn(int by) {
        UISoundManager.instance.PlayTabSwipe();
        Show((Page + by + count) % count, atOnce: false);
    }

    /// <summary>Turns as the player wants it who has the focus on the card.</summary>
    internal void Follow(UserManager users) {
        if (users.TriggerTurn((int)Player.One) is not 0 and var turn) Turn(turn);
    }

    /// <summary>Runs each frame while it is seen.</summary>
    internal void Frame() {
        timer += World.Current.Clock.Delta;
        if (timer > PageSeconds) Turn(1);
    }
}
