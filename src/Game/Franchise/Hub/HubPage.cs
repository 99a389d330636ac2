using System.Runtime.CompilerServices;

namespace OrvoFootball;

/// <summary>A page of the hub: cards that sum up the franchise, and open its windows.</summary>
public abstract class HubPage {
    /// <summary>Tops and heights of the two rows of cards, in screen coordinates.</summary>
    protected const float Top = 136, LowerTop = 392, UpperHeight = 240, LowerHeight = 256;
    static readonly (Hint, string)[] legend = [BottomBarManager.Page, BottomBarManager.Choose, BottomBarManager.Open];
    static readonly (Hint, string)[] turningLegend = [
        BottomBarManager.Page,
        BottomBarManager.Choose,
        (BottomBarManager.Teams, "Flip the card"),
        BottomBarManager.Open,
    ];

    protected static FranchiseManager Franchise => FranchiseManager.self;
    protected static SGD_FranchiseData League => Franchise.franchiseData;
    protected static TeamData UserTeam => Franchise.userTeamData;

    /// <summary>The element that has the focus when the page is shown.</summary>
    public abstract Element? FirstFocus { get; }
    /// <summary>Whether the focus goes back to this card after its window has closed.</summary>
    internal virtual bool ReturnsTo(Element card) => true;
    public virtual int Legend => BottomBarManager.NumberOf(legend);
    /// <summary>The legend while the focus is on a card with pages.</summary>
    protected static int TurningLegend => BottomBarManager.NumberOf(turningLegend);

    protected internal abstract void BuildLayout(Layout ui);

    /// <summary>Updates all cards. The hub calls it when the page is shown after something has changed.</summary>
    public abstract void SetAllCards();

    /// <summary>Runs each frame while the page is visible and no window covers it.</summary>
    public virtual void Frame() { }

    /// <summary>Builds a card that opens a window.</summary>
    protected static Element BuildCard(Layout ui, out Element element, string caption, Vector2 at, Vector2 size,
        Action pressed, Action<Layout> inside, [CallerArgumentExpression(nameof(element))] string name = "") {
        ui.Card(out element, caption, _ => { }, name).At(at.X, at.Y).Sized(size.X, size.Y)
            .WithLook(Theme.CardButton).Pressed = pressed;
        inside(new Layout(element));
        return element;
    }

    /// <summary>Builds a card that shows a single number.</summary>
    protected static void BuildNumberCard(Layout ui, out Element element, out Element number, string caption,
        string what, float left, float width, Action pressed, float top = LowerTop, float height = LowerHeight,
        [CallerArgumentExpression(nameof(element))] string name = "") {
        Element numberText = null!;
        BuildCard(ui, out element, caption, new(left, top), new(width, height), pressed, card => {
            card.Text(out numberText, "", "n96").At(0, height / 2 - 52).Wide(width).Aligned(Align.Middle);
            card.Text(what, "t15").At(0, height / 2 + 60).Wide(width).Aligned(Align.Middle).Colored(Theme.Soft);
        }, name);
        number = numberText;
    }
}
