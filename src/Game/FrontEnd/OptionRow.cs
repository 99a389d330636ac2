using System.Globalization;

namespace OrvoFootball;

/// <summary>One line of an options page: its label, what it shows, and what happens when it is changed.</summary>
public abstract class OptionRow(string label) {
    public string Label => label;
    /// <summary>The explanation that is shown beside the page while the line has the focus.</summary>
    public string Help { get; init; } = "";
    /// <summary>Whether the value is fixed: the line shows it and takes no input.</summary>
    public bool IsFixed { get; init; }
    /// <summary>Whether the setting stays when its page is reset.</summary>
    public bool StaysOnReset { get; init; }
    /// <summary>Whether there is something to choose just now.</summary>
    public Func<bool> HasChoice { get; init; } = () => true;
    /// <summary>Whether the line is hidden during a match.</summary>
    public bool IsOnlyInTitle { get; init; }
    /// <summary>Whether the line destroys something when pressed. No page opens with the focus on it.</summary>
    public bool DestroysSomething { get; init; }
    public Element Element { get; private set; } = null!;

    public void Build(Layout ui) {
        Element = Make(ui);
        Element.IsInteractable = !IsFixed;
    }

    /// <summary>Shows the setting's value, and whether it can be changed.</summary>
    public void Refresh() {
        Element.IsInteractable = !IsFixed && HasChoice();
        Show();
    }

    protected abstract Element Make(Layout ui);

    /// <summary>Shows the setting's value.</summary>
    public virtual void Show() { }

    /// <summary>Shows the new value and plays a sound, after the user has changed something.</summary>
    protected void ShowChange() {
        Show();
        UISoundManager.instance.PlayButtonToggle();
    }
}

/// <summary>A number on a slider.</summary>
public sealed class SliderRow(string label, OptionRange range, float step, Func<float> get, Action<float> set)
    : OptionRow(label) {
    Element slider = null!, value = null!;

    public string Format { get; init; } = "n0";
    /// <summary>A factor for display: with 100, a share of 0.5 is shown as 50.</summary>
    public float DisplayFactor { get; init; } = 1;

    protected override Element Make(Layout ui) =>
        ui.SliderOption(out slider, out value, Label, range.Least, range.Most, Change, step, Label, "value");

    public override void Show() {
        slider.Value = get();
        value.Text = (slider.Value * DisplayFactor).ToString(Format, CultureInfo.InvariantCulture);
    }

    void Change(float to) {
        bool isNew = to != get();
        set(to);
        if (isNew) ShowChange();
    }
}

/// <summary>A setting with two values, such as ON and OFF.</summary>
public sealed class ToggleRow(string label, Func<bool> get, Action<bool> set) : OptionRow(label) {
    Element toggle = null!;

    public string Off { get; init; } = "OFF";
    public string On { get; init; } = "ON";
    /// <summary>A shortcut that does the same anywhere in the game.</summary>
    public Hint? Keys { get; init; }

    protected override Element Make(Layout ui) {
        var row = ui.ToggleOption(out toggle, Label, Flip, Off, On, Label);
        if (Keys is not null) new Layout(row).Hint(Keys).At(toggle.Position.X - 136, 11);
        return row;
    }

    public override void Show() => toggle.Value = get() ? 1 : 0;

    void Flip() {
        set(!get());
        ShowChange();
    }
}

/// <summary>A setting whose values are stepped through, and do not wrap around.</summary>
/// <param name="canStep">Whether there is a value before (-1) or after (1) the chosen one.</param>
public sealed class StepperRow(string label, Func<string> text, Func<int, bool> canStep, Action<int> step)
    : OptionRow(label) {
    Element value = null!;

    protected override Element Make(Layout ui) =>
        ui.StepperOption(out value, Label, () => Step(-1), () => Step(1), Label);

    public override void Show() {
        value.Text = text();
        value.ShowEnds(isFirst: !canStep(-1), isLast: !canStep(1));
    }

    void Step(int by) {
        step(by);
        ShowChange();
    }
}

/// <summary>A line that is a button.</summary>
public sealed class ActionRow(string label, Action act) : OptionRow(label) {
    protected override Element Make(Layout ui) => ui.Button(out _, Label, act, Label).Sized(ui.Into.Size.X, 48);
}
