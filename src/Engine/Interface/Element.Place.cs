using System.Numerics;

namespace OrvoFootball.Engine;

// The place of an element on the screen, and whether it can be pressed there.
public sealed partial class Element {
    /// <summary>Converts a point of this element to a point of the screen.</summary>
    public Vector2 ToScreen(Vector2 point) {
        for (var e = this; e is not null; e = e.Parent) point = e.ToParent(point);
        return point;
    }

    public Vector2 Center => ToScreen(Size / 2);

    Vector2 ToParent(Vector2 point) {
        if (Scale == Vector2.One && Rotation == 0) return Position + point;
        var middle = Size / 2;
        var turn = Matrix3x2.CreateRotation(Rotation * MathF.PI / 180);
        return Position + middle + Vector2.Transform((point - middle) * Scale, turn);
    }

    /// <summary>Converts a point of the screen to a point of this element.</summary>
    public Vector2 FromScreen(Vector2 point) => FromParent(Parent?.FromScreen(point) ?? point);

    Vector2 FromParent(Vector2 point) {
        if (Scale == Vector2.One && Rotation == 0) return point - Position;
        if (Scale.X == 0 || Scale.Y == 0) return new(float.NaN);
        var middle = Size / 2;
        var turnBack = Matrix3x2.CreateRotation(-Rotation * MathF.PI / 180);
        return middle + Vector2.Transform(point - Position - middle, turnBack) / Scale;
    }

    /// <summary>Whether the element reacts to the pointer, or keeps the pointer from elements below.</summary>
    bool IsSolid => CanAct || BlocksPointer;
    internal bool CanAct => Pressed is not null || Control is { TakesPointer: true };
    internal bool IsDragged => Control is ScrollBar;
    /// <summary>
    /// Whether the element can have the focus itself. Keys and controllers still skip it if it is only for the pointer.
    /// </summary>
    internal bool TakesFocus => CanAct && Holder is null;
    /// <summary>
    /// Whether there are several elements in this one between which keys and controllers can choose. True for a window
    /// that steers itself.
    /// </summary>
    public bool HasChoice => Window.SteersItself || Neighbors.HasSeveral(this);

    /// <summary>
    /// The uppermost element that stops the pointer at a point of the parent: this one or one within it.
    /// </summary>
    internal Element? At(Vector2 point) {
        if (!IsShown || Alpha <= 0) return null;
        point = FromParent(point);
        var (from, to) = (-PointerMargin, Size + PointerMargin);
        bool isInside = point.X >= from.X && point.Y >= from.Y && point.X < to.X && point.Y < to.Y;
        if (ClipsChildren && !isInside) return null;
        for (int i = children.Count - 1; i >= 0; i--) if (children[i].At(point) is { } hit) return hit;
        return isInside && IsSolid ? this : null;
    }

    /// <summary>Whether the element lies at a point of the screen, even if something else covers it there.</summary>
    internal bool IsAt(Vector2 point) =>
        FromScreen(point) is { X: >= 0, Y: >= 0 } own && own.X < Size.X && own.Y < Size.Y;

    /// <summary>
    /// Whether the element and all elements around it are shown, switched on and take input. Something may still cover
    /// it: see <see cref="FindObstacle"/>.
    /// </summary>
    public bool IsWithinReach => IsShown && IsInteractable && TakesInput && Parent?.IsWithinReach != false;

    /// <summary>The reason why the user can't press the element now; null if he can.</summary>
    public string? FindObstacle() {
        Element top = this;
        Element seen = this;
        for (var e = this; e is not null; top = e, e = e.Parent) {
            if (!e.IsShown || e.Alpha <= 0) return $"'{Name}' cannot be pressed: {Describe(e)} is hidden.";
            if (!e.IsInteractable) return $"'{Name}' cannot be pressed: {Describe(e)} is switched off.";
            if (!e.TakesInput) return $"'{Name}' cannot be pressed: {Describe(e)} takes no input.";
            // An element that is scrolled out of view is within reach if its list is: the user can scroll to it.
            if (e.Control is ScrollArea area && !area.Shows(this)) seen = e;
        }
        if (seen != this) return seen.FindObstacle();

        var center = Center;
        var hit = top.At(center);
        bool isOnScreen = center.X >= 0 && center.Y >= 0 && center.X < Theme.Screen.X && center.Y < Theme.Screen.Y;
        if (hit is null || !isOnScreen)
            return $"'{Name}' cannot be pressed: it lies outside of what is seen, at {center.X:0}, {center.Y:0}.";
        if (hit.IsWithin(this) || hit.Holder == this) return null;
        return $"'{Name}' cannot be pressed: '{hit.Name}' covers it.";
    }

    string Describe(Element e) => e == this ? "it" : $"'{e.Name}', in which it lies,";

    /// <summary>Scrolls the lists around the element until it is in view.</summary>
    internal void Reveal() {
        for (var e = Parent; e is not null; e = e.Parent) (e.Control as ScrollArea)?.Reveal(this);
    }

    /// <summary>
    /// Presses the element as a click on its center would; throws an exception if it is hidden, off or covered.
    /// </summary>
    public void Press() {
        Reveal();
        string? reason = Pressed is null ? $"'{Name}' does nothing when it is pressed." : FindObstacle();
        if (reason is not null) throw new InvalidOperationException(reason);
        Pressed!();
    }
}
