using System.Numerics;

namespace OrvoFootball.Engine;

public sealed partial class Element {
    const float LeadGap = 8, TailGap = 8;

    TextBlock? block;
    Element? lead, tail;

    public string Text { get; set => Set(ref field, value); } = "";
    public TextStyle Style { get; set => Set(ref field, value); } = Theme.Style("body");
    /// <summary>Where the text stands in the element's width, and in its height.</summary>
    public Align Align { get; set => Set(ref field, value); }
    public Align VerticalAlign { get; set => Set(ref field, value); } = Align.Middle;
    /// <summary>Whether the text goes on in a new line when the width is used up.</summary>
    public bool Wraps { get; set => Set(ref field, value); }
    /// <summary>
    /// Of a text that the player writes: the line that stands at the top of its box, which may be too small for all. Whatever he writes is shown
    /// as it is. None for other texts.
    /// </summary>
    public int? FirstLine {
        get;
        set {
            Set(ref field, value);
            Control?.Show();
        }
    }
    /// <summary>The room between the element's sides and its text.</summary>
    public float Inset { get; set => Set(ref field, value); }

    /// <summary>How wide the text is by the font's own widths: the same in every host.</summary>
    public float TextWidth => Block.Size.X;

    /// <summary>The text, letter by letter.</summary>
    public TextBlock Block => block ??= new(Text, Style,
        isWideByItself ? 0 : Math.Max(1, size.X - 2 * Inset - LeadRoom - TailRoom), isHighByItself ? 0 : size.Y, Align, VerticalAlign, Wraps, FirstLine);

    float LeadRoom => lead is null ? 0 : lead.Size.X + LeadGap;
    /// <summary>The room of what stands after the text. What is seen only with the focus moves a text from the middle only then.</summary>
    float TailRoom => tail is { Size.X: > 0 } && (Align != Align.Middle || !tail.IsOnlyLit || IsLit || Mark == Mark.Forced) ? tail.Size.X + TailGap : 0;
    /// <summary>Where the text's own room begins.</summary>
    public float TextLeft => Inset + LeadRoom;

    /// <summary>Places what stands before and after the text: beside it, or at the element's end when the text stands at its beginning.</summary>
    void PlaceCompanions() {
        if (lead is null && tail is null) return;
        block = null;
        float room = Size.X - 2 * Inset - LeadRoom - TailRoom, start = Align == Align.Middle ? (room - TextWidth) / 2 : 0;
        lead?.At(Inset + start, (Size.Y - lead.Size.Y) / 2);
        tail?.At(Align == Align.Middle ? TextLeft + start + TextWidth + TailGap : Size.X - Inset - tail.Size.X, (Size.Y - tail.Size.Y) / 2);
    }

    Vector2 OwnSize => Arrangement is not null ? size : Text == "" ? new(0, Style.Line) : Block.Size + new Vector2(2 * Inset + LeadRoom + TailRoom, 0);

    void Set<T>(ref T field, T value) {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        block = null;
        PlaceCompanions();
        if (isWideByItself || isHighByItself) Parent?.Arrange();
    }

    void Resized() {
        block = null;
        Control?.Show();
        Arrange();
        Parent?.Arrange();
    }
}
