using System.Numerics;
using System.Runtime.CompilerServices;

namespace OrvoFootball.Engine;

/// <summary>Makes the elements of a window. Each is set into its field and named after it.</summary>
public sealed class Layout(Element into) {
    public void Place(out Element field, Vector2 position, Vector2 size, Action<Layout> inside, [CallerArgumentExpression(nameof(field))] string name = "") {
        field = Make(name);
        field.Position = position;
        field.Size = size;
        inside(new Layout(field));
    }

    public void Row(out Element field, Action<Layout> inside, [CallerArgumentExpression(nameof(field))] string name = "") {
        field = Make(name);
        inside(new Layout(field));
    }

    public void Text(out Element field, string text, string style = "body", [CallerArgumentExpression(nameof(field))] string name = "") {
        field = Make(name);
        field.Text = text;
    }

    public void Button(out Element field, string text, Action pressed, [CallerArgumentExpression(nameof(field))] string name = "") {
        field = Make(name);
        field.Text = text;
        field.Pressed = pressed;
    }

    Element Make(string name) {
        var made = new Element(name[(name.LastIndexOf(' ') + 1)..]);
        into.Add(made);
        return made;
    }
}
