namespace OrvoFootball.Engine;

/// <summary>A text that the player types. The line at its end shows where the next letter goes.</summary>
public sealed class Entry(int mostLetters, Func<char, bool>? accepts) : Control {
    readonly Element cursor = new("cursor") { Plate = new(Theme.Sky), Size = new(2, 24), IsShown = false };

    internal Entry Build(Element on) {
        on.Add(cursor);
        on.Focused += isHere => {
            cursor.IsShown = isHere;
            Follow();
        };
        On(on);
        return this;
    }

    void Follow() => cursor.At(Element.Inset + (Element.Text == "" ? 0 : Element.TextWidth) + 3, (Element.Size.Y - cursor.Size.Y) / 2);

    internal override bool TakesLetters => true;

    internal override void Type(Input input) {
        string before = Element.Text;
        if (input.WentDown(0, Keys.Backspace) && before != "") Element.Text = before[..^1];
        foreach (char letter in input.Typed) {
            if (!char.IsControl(letter) && Element.Text.Length < mostLetters && accepts?.Invoke(letter) != false) Element.Text += letter;
        }
        if (Element.Text == before) return;
        Follow();
        Element.Changed?.Invoke(Element.Text.Length);
    }
}
