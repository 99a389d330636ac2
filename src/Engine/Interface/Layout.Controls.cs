using System.Numerics;
using System.Runtime.CompilerServices;

namespace OrvoFootball.Engine;

// Elements that a user changes, chooses from or types into.
public sealed partial class Layout {
    const float OptionHeight = 48;

    public Element Slider(out Element element, float least, float most, Action<float> changed, float step = 1,
        [CallerArgumentExpression(nameof(element))] string name = "") {
        element = Make(name).Sized(180, 24);
        new Slider(least, most, step).Build(element);
        element.Value = least;
        element.Changed = changed;
        return element;
    }

    /// <param name="flip">Called by a press. It has to set the toggle's value, 0 or 1.</param>
    public Element Toggle(out Element element, Action flip, string off = "OFF", string on = "ON",
        [CallerArgumentExpression(nameof(element))] string name = "") {
        element = Make(name).Sized(112, 28);
        return new Toggle(flip).Build(element, element, off, on);
    }

    /// <summary>A text between two arrows.</summary>
    public Element Stepper(out Element element, string text, Action previous, Action next,
        [CallerArgumentExpression(nameof(element))] string name = "") {
        element = Make(name).WithLook(Theme.Stepper).Sized(128, 36).Aligned(Align.Middle);
        element.Style = Theme.Style("legend");
        element.Text = text;
        new Stepper(previous, next, inset: 8).Build(element, element, Theme.White, Theme.ArrowPlate);
        element.Pressed = next;
        return element;
    }

    // ---- rows of options: a label, what it changes, and the value

    public Element SliderOption(out Element slider, out Element value, string label, float least, float most,
        Action<float> changed, float step = 1,
        [CallerArgumentExpression(nameof(slider))] string name = "",
        [CallerArgumentExpression(nameof(value))] string valueName = "",
        float height = OptionHeight) {
        var row = MakeOptionRow(label, height);
        var ui = new Layout(row);
        float width = row.Size.X;
        float left = width * 0.4388f;
        float number = width - 92;
        // In a narrow row the slider must end before the number, with room for its knob.
        float sliderWidth = MathF.Min(left, number - 6 - left);
        ui.Slider(out slider, least, most, changed, step, name).At(left, (height - 24) / 2).Sized(sliderWidth, 24);
        ui.Text(out value, "", "value", valueName).At(number, 0).Sized(72, height).Aligned(Align.End);
        return HoldFocusFor(row, slider);
    }

    /// <summary>A value as a gauge that can be dragged, with its number.</summary>
    /// <param name="color">Color of the gauge for each value.</param>
    /// <param name="hasArrows">Whether arrows beside the number change it by single steps, for a gauge on which these
    /// are hard to hit with the mouse.</param>
    /// <param name="gaugeLeft">Left edge of the gauge.</param>
    /// <param name="numberWidth">The room for the number, with its arrows.</param>
    public Element GaugeOption(out Element gauge, out Element value, string label, float least, float most,
        Func<float, Color> color, Action<float> changed,
        bool hasArrows = false, float gaugeLeft = 130, float numberWidth = 116, float height = OptionHeight,
        [CallerArgumentExpression(nameof(gauge))] string name = "",
        [CallerArgumentExpression(nameof(value))] string valueName = "") {
        const float rightMargin = 18;
        var row = MakeOptionRow(label, height);
        var ui = new Layout(row);
        float numberLeft = row.Size.X - rightMargin - numberWidth;
        var made = gauge = ui.Make(name).At(gaugeLeft, (height - 24) / 2).Sized(numberLeft - 20 - gaugeLeft, 24);
        new Slider(least, most, 1, color).Build(made);
        made.Value = least;
        made.Changed = changed;
        ui.Text(out value, "", "value", valueName).At(numberLeft, 0).Sized(numberWidth, height)
            .Aligned(hasArrows ? Align.Middle : Align.Start);
        if (hasArrows) {
            var stepper = new Stepper(() => made.Value--, () => made.Value++, inset: -2, isNumber: true);
            stepper.Build(value, row, Theme.Sky);
            void ShowEnds() => stepper.ShowEnds(made.Value <= least, made.Value >= most);
            ShowEnds();
            made.Changed += _ => ShowEnds();
        }
        return HoldFocusFor(row, made);
    }

    public Element ToggleOption(out Element toggle, string label, Action flip, string off = "OFF", string on = "ON",
        [CallerArgumentExpression(nameof(toggle))] string name = "", float height = OptionHeight) {
        var row = MakeOptionRow(label, height);
        toggle = new Layout(row).Make(name).At(row.Size.X - 188, (height - 32) / 2).Sized(168, 32);
        new Toggle(flip).Build(toggle, row, off, on);
        row.Pressed = flip;
        return HoldFocusFor(row, toggle);
    }

    public Element StepperOption(out Element value, string label, Action previous, Action next,
        [CallerArgumentExpression(nameof(value))] string name = "", float height = OptionHeight, bool hurries = false,
        bool isNumber = false) {
        var row = MakeOptionRow(label, height);
        value = new Layout(row).Make(name).At(row.Size.X - 284, 0).Sized(264, height).Aligned(Align.Middle);
        value.Style = Theme.Style("h20");
        new Stepper(previous, next, inset: -2, hurries, isNumber).Build(value, row, Theme.Sky);
        row.Pressed = next;
        return HoldFocusFor(row, value);
    }

    Element MakeOptionRow(string label, float height) {
        var row = Make(label).Sized(Into.Size.X > 0 ? Into.Size.X : 784, height).WithLook(Theme.Option).Inside(20);
        row.Style = Theme.Style("button");
        row.Text = label;
        return row;
    }

    /// <summary>
    /// Gives the row the focus in place of an element in it. The user's steps still change that element.
    /// </summary>
    static Element HoldFocusFor(Element row, Element held) {
        held.Holder = row;
        row.Control = held.Control;
        return row;
    }

    // ---- texts, tabs, lists

    public Element Entry(out Element element, string text, int mostLetters = 32, Func<char, bool>? accepts = null,
        [CallerArgumentExpression(nameof(element))] string name = "") {
        Text(out element, text, "entry", name).Sized(384, 44).Inside(16).WithLook(Theme.Entry);
        new Entry(mostLetters, accepts, hasLines: false).Build(element);
        return element;
    }

    /// <summary>An entry for a text of many lines, which scrolls when it is full.</summary>
    public Element LongEntry(out Element element, string text, Vector2 size, int mostLetters,
        [CallerArgumentExpression(nameof(element))] string name = "") {
        Text(out element, text, "body", name).Wrapped(size.X).High(size.Y).Inside(16).WithLook(Theme.LongEntry);
        new Entry(mostLetters, null, hasLines: true).Build(element);
        return element;
    }

    /// <summary>Makes a row of tabs; <paramref name="inside"/> adds them, each with <see cref="Tab"/>.</summary>
    public Element Tabs(out Tabs tabs, Action<Layout> inside) {
        var made = tabs = new Tabs();
        var row = Make("tabs");
        inside(new Layout(row) { tabs = made });
        row.Arranged(new(Flow.Row, 32));
        made.Build(row);
        return row;
    }

    Tabs? tabs;

    public Element Tab(out Element element, string text, Action pressed,
        [CallerArgumentExpression(nameof(element))] string name = "") {
        Text(out element, text, "tab", name).WithLook(Theme.Tab).High(40);
        // Keys and controllers switch tabs with two buttons of their own.
        element.IsPointerOnly = true;
        element.Pressed = pressed;
        element.LitColor = Theme.Night;
        (tabs ?? throw new InvalidOperationException($"The tab '{text}' is made outside of tabs.")).Add(element);
        return element;
    }

    /// <summary>A long column that scrolls. Its size is that of the visible part.</summary>
    public Element Scroll(out Element element, Vector2 size, Action<Layout> inside, float gap = 7,
        [CallerArgumentExpression(nameof(element))] string name = "") {
        element = Make(name).Sized(size.X, size.Y);
        // Leaves room for the line under the last row when it has the focus.
        var view = new Element("view") { Size = size + new Vector2(0, 4), ClipsChildren = true };
        var content = new Element("content") { Size = size with { Y = 0 } };
        element.Add(view);
        view.Add(content);
        inside(new Layout(content));
        content.FitContents().Wide(size.X).Arranged(new(Flow.Column, gap));
        element.Value = 1;
        return new ScrollArea(element, content).Element;
    }

    /// <summary>Makes a table with these columns. <see cref="Engine.Table{T}.Show"/> fills the rows.</summary>
    /// <param name="build">Makes the rest of a row, such as pictures below its cells, and returns the function that
    /// shows an item there.</param>
    public Element Table<T>(out Table<T> table, float width, float rowHeight, int shown,
        IReadOnlyList<Column<T>> columns, Func<Layout, Action<T>>? build = null) {
        table = new(Make("table").Sized(width, 0), columns, rowHeight, shown, build);
        return table.Element;
    }
}
