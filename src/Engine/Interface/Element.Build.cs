namespace OrvoFootball.Engine;

// Short methods for building a layout. Each returns the element.
public sealed partial class Element {
    /// <summary>The element's share of the room that is left in a row or column.</summary>
    public float ShareOfRoom { get; private set; }
    public Arrangement? Arrangement { get; private set; }
    /// <summary>
    /// Whether the element keeps its own position, even if its parent places the other children in line.
    /// </summary>
    public bool IsLoose { get; init; }

    public Element At(float x, float y) { Position = new(x, y); return this; }
    public Element Sized(float width, float height) { Size = new(width, height); return this; }
    public Element Wide(float width) {
        size.X = width;
        hasAutoWidth = false;
        SizeChanged();
        return this;
    }
    public Element High(float height) {
        size.Y = height;
        hasAutoHeight = false;
        SizeChanged();
        return this;
    }
    /// <summary>Changes the color of the plate.</summary>
    public Element Filled(Color color) { Plate = (Plate ?? Theme.None) with { Fill = color }; return this; }
    /// <summary>Makes the element as large as its contents again.</summary>
    internal Element FitContents() {
        hasAutoWidth = hasAutoHeight = true;
        SizeChanged();
        return this;
    }
    public Element Share(float share = 1) {
        ShareOfRoom = share;
        Parent?.Arrange();
        return this;
    }
    public Element Colored(Color color) { Color = color; return this; }
    public Element Styled(string style) { Style = Theme.Style(style); return this; }
    public Element On(Plate plate) { Plate = plate; return this; }
    public Element WithLook(ButtonLook look) { Look = look; return this; }
    public Element Aligned(Align align, Align vertical = Align.Middle) {
        Align = align;
        VerticalAlign = vertical;
        return this;
    }
    public Element Wrapped(float width) {
        Wraps = true;
        VerticalAlign = Align.Start;
        return Wide(width);
    }
    public Element Inside(float inset) { Inset = inset; return this; }
    /// <summary>Puts a drawn shape before the text.</summary>
    public Element Iconed(Icon icon, float size = 20) {
        leadIcon = new Element("icon") { Icon = icon, Size = new(size), IsLoose = true };
        Add(leadIcon);
        PlaceIconAndHint();
        return this;
    }
    /// <summary>Shows the buttons that press the element, after its text.</summary>
    public Element Hinted(Hint hint, bool onlyWhenLit = false) {
        tailHint = new Element("hint") { IsLoose = true, ShowsOnlyWhenLit = onlyWhenLit };
        Add(tailHint);
        new Hints(hint).On(tailHint.Arranged(new(Flow.Row, 10)));
        PlaceIconAndHint();
        return this;
    }
    /// <summary>Puts the text on the color of a rating, from 1 (worst) to 5 (best). 0 has no color.</summary>
    public Element Rated(int rating) =>
        On(rating == 0 ? Theme.None : new Plate(Theme.Ratings[rating - 1]) { IsSlanted = true });
    /// <summary>Makes the element's picture cast a shadow.</summary>
    public Element WithShadow() { CastsShadow = true; return this; }
    public Element Hidden() { IsShown = false; return this; }

    // ---- for rows, columns and grids
    public Element Gap(float gap) => Arranged(Arrangement! with { Gap = gap });
    public Element Padded(float all) => Padded(all, all);
    public Element Padded(float sides, float ends) => Arranged(Arrangement! with { Padding = new(sides, ends) });
    /// <summary>Alignment of the children along the row or column, and across it.</summary>
    public Element Items(Align along, Align across) => Arranged(Arrangement! with { Along = along, Across = across });

    internal Element Arranged(Arrangement how) {
        Arrangement = how;
        IsList = true;
        Arrange();
        return this;
    }

    bool isArranging;

    /// <summary>Puts the children in their places. Called whenever one of them changes.</summary>
    void Arrange() {
        PlaceIconAndHint();
        if (isArranging) return;
        if (Arrangement is null) {
            // If the hint after the text has changed its width, the row around this element must be arranged again.
            if (tailHint is not null && (hasAutoWidth || hasAutoHeight)) Parent?.Arrange();
            return;
        }
        isArranging = true;
        var needed = Arrangement.Place(this, hasAutoWidth, hasAutoHeight);
        isArranging = false;
        bool isResized = needed != size && (hasAutoWidth || hasAutoHeight);
        if (isResized) size = needed;
        Control?.Show();
        if (isResized) Parent?.Arrange();
    }
}
