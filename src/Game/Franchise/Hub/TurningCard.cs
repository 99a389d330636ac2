namespace OrvoFootball;

/// <summary>
/// A card with several pages, of which one is visible. They turn by themselves, or when the user turns them.
/// </summary>
sealed class TurningCard {
    const float PageSeconds = 4;

    readonly Element strip, pips;
    readonly float pageWidth;
    readonly int pageCount;
    float timer;

    internal int Page { get; private set; }

    /// <param name="pipsAt">Position of the dots that show which page is visible.</param>
    internal TurningCard(Layout card, Vector2 size, Vector2 pipsAt, int pageCount, Action<Layout, int> build) {
        pageWidth = size.X;
        this.pageCount = pageCount;
        Element made = null!;
        card.Place(default, size, view => view.Place(out made, default, new(pageCount * size.X, size.Y), pages => {
            for (int i = 0; i < pageCount; i++) pages.Place(new(i * size.X, 0), size, page => build(page, i));
        })).ClipsChildren = true;
        strip = made;
        card.Pips(out pips, pageCount, 28, isOneLit: true).At(pipsAt.X, pipsAt.Y);
    }

    internal void Show(int page, bool atOnce = true) {
        Page = page;
        timer = 0;
        strip.Move(new(-page * pageWidth, 0), atOnce ? 0 : Theme.WindowSeconds, realTime: true);
        pips.Value = page;
    }

    internal void Turn(int by) {
        UISoundManager.instance.PlayTabSwipe();
        Show((Page + by + pageCount) % pageCount, atOnce: false);
    }

    /// <summary>Lets the user turn the pages while the card has the focus.</summary>
    internal void ReadInput(UserManager users) {
        if (users.TriggerTurn((int)Player.One) is not 0 and var turn) Turn(turn);
    }

    /// <summary>Runs each frame while the card is visible.</summary>
    internal void Frame() {
        timer += World.Current.Clock.Delta;
        if (timer > PageSeconds) Turn(1);
    }
}
