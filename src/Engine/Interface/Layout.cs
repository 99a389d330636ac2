using System.Numerics;
using System.Runtime.CompilerServices;

namespace OrvoFootball.Engine;

/// <summary>
/// Makes the elements of a window. Most methods can store the element in a field, which also gives it its name. They
/// return it, too, so that size, position and look follow in the same line.
/// </summary>
public sealed partial class Layout(Element into) {
    /// <summary>The element to which new elements are added.</summary>
    public Element Into => into;

    public Element Place(out Element element, Vector2 position, Vector2 size, Action<Layout> inside,
        [CallerArgumentExpression(nameof(element))] string name = "") =>
        element = Fill(Make(name).At(position.X, position.Y).Sized(size.X, size.Y), inside);
    public Element Place(Vector2 position, Vector2 size, Action<Layout> inside) =>
        Place(out _, position, size, inside, "place");

    public Element Row(out Element element, Action<Layout> inside,
        [CallerArgumentExpression(nameof(element))] string name = "") =>
        element = Fill(Make(name), inside).Arranged(new(Flow.Row, Theme.Gutter));
    public Element Row(Action<Layout> inside) => Row(out _, inside, "row");

    public Element Column(out Element element, Action<Layout> inside,
        [CallerArgumentExpression(nameof(element))] string name = "") =>
        element = Fill(Make(name), inside).Arranged(new(Flow.Column, Theme.Gutter));
    public Element Column(Action<Layout> inside) => Column(out _, inside, "column");

    public Element Grid(out Element element, int columns, Action<Layout> inside,
        [CallerArgumentExpression(nameof(element))] string name = "") =>
        element = Fill(Make(name), inside).Arranged(new(Flow.Grid, Theme.Gutter, columns));
    public Element Grid(int columns, Action<Layout> inside) => Grid(out _, columns, inside, "grid");

    public Element Text(out Element element, string text, string style = "body",
        [CallerArgumentExpression(nameof(element))] string name = "") {
        element = Make(name);
        element.Style = Theme.Style(style);
        element.Text = text;
        return element;
    }
    public Element Text(string text, string style = "body") => Text(out _, text, style, "text");

    public Element Button(out Element element, string text, Action pressed,
        [CallerArgumentExpression(nameof(element))] string name = "") {
        Text(out element, text, "button", name);
        element.Pressed = pressed;
        return element.WithLook(Theme.Button).Inside(20).High(44);
    }
    public Element Button(string text, Action pressed) => Button(out _, text, pressed, text);

    public Element Picture(out Element element, Picture? picture,
        [CallerArgumentExpression(nameof(element))] string name = "") {
        element = Make(name);
        element.Picture = picture;
        return picture is null ? element : element.Sized(picture.Width, picture.Height);
    }
    public Element Picture(Picture? picture) => Picture(out _, picture, "picture");

    /// <summary>A white symbol. It takes the element's color, and turns dark on a lit plate, like text.</summary>
    public Element Symbol(out Element element, Picture? symbol, float size,
        [CallerArgumentExpression(nameof(element))] string name = "") {
        Picture(out element, symbol, name).Sized(size, size);
        element.IsSymbol = true;
        return element;
    }
    public Element Symbol(Picture? symbol, float size) => Symbol(out _, symbol, size, "symbol");

    /// <summary>A plate. <paramref name="inside"/> makes the elements on it.</summary>
    public Element Box(out Element element, Plate plate, Action<Layout>? inside = null,
        [CallerArgumentExpression(nameof(element))] string name = "") =>
        element = Fill(Make(name), inside ?? (_ => { })).On(plate);
    public Element Box(Plate plate, Action<Layout>? inside = null) => Box(out _, plate, inside, "box");

    static Element Fill(Element element, Action<Layout> inside) {
        inside(new Layout(element));
        return element;
    }

    /// <summary>An element with nothing on it.</summary>
    public Element Make(string name) {
        // For `out var title`, the compiler passes the name "var title": drop the type.
        bool hasType = name.StartsWith("var ", StringComparison.Ordinal)
            || name.StartsWith("Element ", StringComparison.Ordinal);
        var made = new Element(hasType ? name[(name.IndexOf(' ') + 1)..] : name);
        into.Add(made);
        return made;
    }
}
