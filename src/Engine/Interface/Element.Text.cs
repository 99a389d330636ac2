using System.Numerics;

namespace OrvoFootball.Engine;

// The text of an element, with an icon before it and a hint after it.
public sealed partial class Element {
    const float LeadGap = 8, TailGap = 8;

    TextBlock? block;
    Element? leadIcon, tailHint;

    public string Text { get; set => Set(ref field, value); } = "";
    public TextStyle Style { get; set => Set(ref field, value); } = Theme.Style("body");
    /// <summary>Alignment of the text from left to right, and from top to bottom.</summary>
    public Align Align { get; set => Set(ref field, value); }
    public Align VerticalAlign { get; set => Set(ref field, value); } = Align.Middle;
    /// <summary>Whether the text wraps at the element's width.</summary>
    public bool Wraps { get; set => Set(ref field, value); }
    /// <summary>
    /// Index of the line at the top of the box, for a text that the user writes, since such a text may be longer than
    /// its box. Color codes in it are shown as typed. Null for all other texts.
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

    /// <summary>Width of the text, taken from the font file: the same with and without a window.</summary>
    public float TextWidth => Block.Size.X;

    /// <summary>The text, with the position of each letter.</summary>
    public TextBlock Block => block ??= MakeBlock();

    TextBlock MakeBlock() {
        float width = hasAutoWidth ? 0 : Math.Max(1, size.X - 2 * Inset - LeadRoom - TailRoom);
        float height = hasAutoHeight ? 0 : size.Y;
        return new(Text, Style, width, height, Align, VerticalAlign, Wraps, FirstLine);
    }

    float LeadRoom => leadIcon is null ? 0 : leadIcon.Size.X + LeadGap;
    /// <summary>
    /// Width kept free for the hint after the text. If the hint shows only with the focus, a centered text
    /// makes room for it only then.
    /// </summary>
    float TailRoom {
        get {
            if (tailHint is not { Size.X: > 0 }) return 0;
            bool isHintSeen = !tailHint.ShowsOnlyWhenLit || IsLit || Mark == Mark.Forced;
            return isHintSeen || Align != Align.Middle ? tailHint.Size.X + TailGap : 0;
        }
    }
    /// <summary>Left edge of the space for the text, after the icon if there is one.</summary>
    public float TextLeft => Inset + LeadRoom;

    /// <summary>
    /// Places the icon before the text, and the hint after it or, if the text is not centered, at
    /// the element's right end.
    /// </summary>
    void PlaceIconAndHint() {
        if (leadIcon is null && tailHint is null) return;
        block = null;
        float room = Size.X - 2 * Inset - LeadRoom - TailRoom;
        float start = Align == Align.Middle ? (room - TextWidth) / 2 : 0;
        leadIcon?.At(Inset + start, (Size.Y - leadIcon.Size.Y) / 2);
        if (tailHint is null) return;
        float hintLeft = Align == Align.Middle
            ? TextLeft + start + TextWidth + TailGap
            : Size.X - Inset - tailHint.Size.X;
        tailHint.At(hintLeft, (Size.Y - tailHint.Size.Y) / 2);
    }

    Vector2 ContentSize {
        get {
            if (Arrangement is not null) return size;
            if (Text == "") return new(0, Style.Line);
            return Block.Size + new Vector2(2 * Inset + LeadRoom + TailRoom, 0);
        }
    }

    void Set<T>(ref T field, T value) {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        block = null;
        PlaceIconAndHint();
        if (hasAutoWidth || hasAutoHeight) Parent?.Arrange();
    }

    void SizeChanged() {
        block = null;
        Control?.Show();
        Arrange();
        Parent?.Arrange();
    }
}
