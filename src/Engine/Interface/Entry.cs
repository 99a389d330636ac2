using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>A text that the user types, on one line or several, with a cursor.</summary>
public sealed class Entry(int mostLetters, Func<char, bool>? accepts, bool hasLines) : Control {
    readonly Element cursor = new("cursor") { Plate = new(Theme.Sky), IsShown = false };
    ScrollBar? scrollBar;
    /// <summary>The number of letters before the cursor.</summary>
    int cursorIndex;
    /// <summary>Whether the focus is leaving the text. Steering then does not move the cursor.</summary>
    bool isLeaving;
    /// <summary>Part of a line that the wheel has turned and the text has not scrolled yet.</summary>
    float unscrolledLines;

    internal Entry Build(Element on) {
        on.FirstLine = 0;
        on.Add(cursor.Sized(2, on.Style.Line - 4));
        void ScrollTo(float position) => on.FirstLine = (int)MathF.Round(position * HiddenLines);
        if (hasLines) scrollBar = new(on, x: on.Size.X - 12, y: 8, height: on.Size.Y - 16, ScrollTo);
        on.Focused += isHere => {
            cursorIndex = on.Text.Length;
            if (isHere) ShowCursor();
            cursor.IsShown = isHere;
        };
        On(on);
        return this;
    }

    int HiddenLines => Element.Block.LineCount - Element.Block.SeenLines;

    /// <summary>Brings the cursor to its letter, and its line into view.</summary>
    void ShowCursor() {
        cursorIndex = Math.Min(cursorIndex, Element.Text.Length);
        int line = Element.Block.LineOf(cursorIndex);
        if (hasLines) {
            int least = Math.Max(0, line + 1 - Element.Block.SeenLines);
            int most = Math.Min(line, HiddenLines);
            Element.FirstLine = Math.Clamp(Element.FirstLine ?? 0, least, most);
        }
        Show();
    }

    internal override void Show() {
        var block = Element.Block;
        var place = block.PlaceOf(Math.Min(cursorIndex, Element.Text.Length));
        cursor.At(Element.TextLeft + place.X, place.Y + 2);
        cursor.Alpha = place.Y >= 0 && place.Y + block.Style.Line <= Element.Size.Y ? 1 : 0;
        float scrolled = HiddenLines > 0 ? (float)(Element.FirstLine ?? 0) / HiddenLines : 0;
        scrollBar?.Show((float)block.SeenLines / block.LineCount, scrolled);
    }

    internal override bool TakesLetters => true;
    internal override bool Hurries => true;

    internal override void Type(Input input) {
        cursorIndex = Math.Min(cursorIndex, Element.Text.Length);
        if (input.WentDown(0, Keys.Backspace) && cursorIndex > 0) Replace(--cursorIndex, 1, "");
        if (input.WentDown(0, Keys.Delete) && cursorIndex < Element.Text.Length) Replace(cursorIndex, 1, "");
        foreach (char letter in input.Typed)
            if (!char.IsControl(letter) && accepts?.Invoke(letter) != false) Insert(letter);
        var block = Element.Block;
        if (input.WentDown(0, Keys.Home)) MoveTo(block.StartOf(block.LineOf(cursorIndex)));
        if (input.WentDown(0, Keys.End)) MoveTo(block.EndOf(block.LineOf(cursorIndex)));
        bool isEnter = input.WentDown(0, Keys.Return) || input.WentDown(0, Keys.KeypadEnter);
        if (isEnter && hasLines) Insert('\n');
        else if (isEnter || input.WentDown(0, Keys.Tab))
            Leave(isBack: input.IsHeld(0, Keys.LeftShift) || input.IsHeld(0, Keys.RightShift));
    }

    void Insert(char letter) {
        if (Element.Text.Length < mostLetters) Replace(cursorIndex++, 0, $"{letter}");
    }

    void Replace(int from, int count, string by) {
        Element.Text = Element.Text.Remove(from, count).Insert(from, by);
        ShowCursor();
        Element.Changed?.Invoke(Element.Text.Length);
    }

    void Leave(bool isBack) {
        isLeaving = true;
        World.Current.Interface.Move(isBack ? -Vector2.UnitY : Vector2.UnitY);
        isLeaving = false;
    }

    /// <summary>Moves the cursor. If there is no more text that way, the focus moves on to the next element.</summary>
    internal override bool Steer(Vector2 direction) {
        var block = Element.Block;
        int line = block.LineOf(cursorIndex) + (int)direction.Y;
        if (isLeaving || line < 0 || line >= block.LineCount) return false;
        if (direction.Y == 0) return MoveTo(cursorIndex + (int)direction.X);
        return MoveTo(block.LetterAt(block.PlaceOf(cursorIndex) + direction * block.Style.Line));
    }

    bool MoveTo(int letter) {
        if (letter < 0 || letter > Element.Text.Length) return false;
        cursorIndex = letter;
        ShowCursor();
        return true;
    }

    internal override void Point(Vector2 at, bool isFirst) =>
        MoveTo(Element.Block.LetterAt(at - new Vector2(Element.TextLeft, 0)));

    internal override bool TurnWheel(float notches) {
        if (HiddenLines <= 0) return false;
        unscrolledLines -= notches;
        int whole = (int)unscrolledLines;
        unscrolledLines -= whole;
        Element.FirstLine = Math.Clamp((Element.FirstLine ?? 0) + whole, 0, HiddenLines);
        return true;
    }
}
