namespace OrvoFootball;

/// <summary>
/// A card with several pages, of which one is visible. They turn by themselves, or when the user turns them.
/// </summary>
sealed class TurningCard {
    const float PageSeconds = 4;
    /// <summary>Space around the dots in which a click turns the page, too: they are small.</summary>
    const float ClickMargin = 6;

    readonly Element strip, pips;
    internal readonly Element NextPage;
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
        const float pipWidth = 28, pipHeight = 6, pipGap = 8;
        card.Pips(out pips, pageCount, pipWidth, pipHeight, isOneLit: true).Gap(pipGap).At(pipsAt.X, pipsAt.Y);
        float pipsWidth = pageCount * (pipWidth + pipGap) - pipGap;
        NextPage = card.Make("nextPage").At(pipsAt.X - ClickMargin, pipsAt.Y - ClickMargin)
            .Sized(pipsWidth + 2 * ClickMargin, pipHeight + 2 * ClickMargin);
        NextPage.IsPointerOnly = true;
        NextPage.Pressed = () => Turn(1);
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
