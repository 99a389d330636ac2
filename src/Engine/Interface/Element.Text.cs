using System.Numerics;

namespace OrvoFootball.Engine;

public sealed partial class Element {
    TextBlock? block;

    public string Text { get; set => Set(ref field, value); } = "";
    public TextStyle Style { get; set => Set(ref field, value); } = Theme.Style("body");
    /// <summary>Where the text stands in the element's width, and in its height.</summary>
    public Align Align { get; set => Set(ref field, value); }
    public Align VerticalAlign { get; set => Set(ref field, value); } = Align.Middle;
    /// <summary>Goes on in a new line when the width is used up.</summary>
    public bool Wraps { get; set => Set(ref field, value); }
    /// <summary>Between the element's sides and its text.</summary>
    public float Inset { get; set => Set(ref field, value); }

    /// <summary>From the font's own widths, the same in every host.</summary>
    public float TextWidth => Block.Size.X;

    /// <summary>The text, letter by letter.</summary>
    public TextBlock Block => block ??= new(Text, Style,
        isWideByItself ? 0 : Math.Max(1, size.X - 2 * Inset), isHighByItself ? 0 : size.Y, Align, VerticalAlign, Wraps);

    Vector2 OwnSize => Arrangement is not null ? size : Text == "" ? new(0, Style.Line) : Block.Size + new Vector2(2 * Inset, 0);

    void Set<T>(ref T field, T value) {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        block = null;
        if (isWideByItself || isHighByItself) Parent?.Arrange();
    }

    void Resized() {
        block = null;
        Arrange();
        Parent?.Arrange();
    }
}
