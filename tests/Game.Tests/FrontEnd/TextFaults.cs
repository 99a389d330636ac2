namespace OrvoFootball.Tests;

/// <summary>Finds texts that a user would see as broken: too long for their place, or running into another.</summary>
static class TextFaults {
    readonly record struct Area(Vector2 From, Vector2 To) {
        internal bool Covers(Area other) =>
            From.X <= other.From.X && From.Y <= other.From.Y && To.X >= other.To.X && To.Y >= other.To.Y;
        internal bool Touches(Area other) =>
            From.X < other.To.X - 1 && other.From.X < To.X - 1 && From.Y < other.To.Y - 1 && other.From.Y < To.Y - 1;
        /// <summary>The part that remains visible when another area covers one end of this one.</summary>
        internal Area Beside(Area over) {
            bool coversHeight = over.From.Y <= From.Y && over.To.Y >= To.Y;
            bool overlaps = over.To.X > From.X && over.From.X < To.X;
            if (!coversHeight || !overlaps) return this;
            if (over.From.X <= From.X) return this with { From = From with { X = over.To.X } };
            return over.To.X >= To.X ? this with { To = To with { X = over.From.X } } : this;
        }
        internal Area Within(Area other) => new(Vector2.Max(From, other.From), Vector2.Min(To, other.To));
        internal bool IsEmpty => To.X <= From.X || To.Y <= From.Y;
    }

    /// <summary>
    /// Checks the whole screen. Where one text replaces another, both can be seen while they fade, so a fault only
    /// counts if it lasts longer.
    /// </summary>
    internal static IEnumerable<string> FindLasting(World game) {
        const float longestFadeSeconds = 0.25f;
        var faults = Find(game.Screen);
        if (faults.Count == 0) return faults;
        game.RunFor(longestFadeSeconds);
        return faults.Intersect(Find(game.Screen));
    }

    /// <summary>Checks all visible texts of an element, such as a window's root or the whole screen.</summary>
    internal static List<string> Find(Element root) {
        var faults = new List<string>();
        var texts = new List<(Element Element, Area Area)>();
        Look(root, new(Vector2.Zero, Theme.Screen));
        for (int i = 0; i < texts.Count; i++) {
            for (int k = i + 1; k < texts.Count; k++)
                if (texts[i].Area.Touches(texts[k].Area))
                    faults.Add($"{Describe(texts[i].Element)} runs into {Describe(texts[k].Element)}");
        }
        return faults;

        void Look(Element element, Area seen) {
            if (!element.IsShown || element.Alpha <= 0) return;
            var area = new Area(element.ToScreen(Vector2.Zero), element.ToScreen(element.Size));
            // Texts under an opaque plate or frosted glass are hidden on purpose.
            var plate = element.Look?.Normal ?? element.Plate;
            bool isOpaque = plate is { Fill.A: > 0.9f, IsSlanted: false }
                || element is { Picture: not null, BlocksPointer: true } or { IsFrosted: true };
            // The bottom bar doesn't count: in a tall window it is lower, and the texts that it hid are seen.
            if (isOpaque && !element.KeepsToEdge) {
                texts.RemoveAll(t => area.Covers(t.Area));
                for (int i = 0; i < texts.Count; i++) texts[i] = (texts[i].Element, texts[i].Area.Beside(area));
            }
            if (element.ClipsChildren) seen = seen.Within(InTallWindow(area));
            if (element.Text.Trim() != "") Note(element, seen);
            foreach (var child in element.Children) Look(child, seen);
        }

        // In a tall window, an area that ends at the bottom bar reaches farther down.
        static Area InTallWindow(Area area) {
            bool endsAtBar = MathF.Abs(area.To.Y - (Theme.Screen.Y - Theme.BottomBar)) < 1;
            return endsAtBar ? area with { To = area.To with { Y = Theme.Screen.Y } } : area;
        }

        void Note(Element element, Area seen) {
            var letters = element.Block.Letters;
            if (letters.Count == 0) return;
            var start = new Vector2(element.TextLeft, 0);
            float size = element.Block.Style.Size;
            float left = letters.Min(l => l.At.X);
            float top = letters.Min(l => l.At.Y) - 0.7f * size;
            float right = letters.Max(l =>
                l.At.X + element.Block.Style.Width(l.Character) * element.Block.Squeeze);
            float bottom = letters.Max(l => l.At.Y);
            var area = new Area(
                element.ToScreen(start + new Vector2(left, top)),
                element.ToScreen(start + new Vector2(right, bottom)));
            if (area.Within(seen).IsEmpty) return;
            // A text longer than the window it scrolls through is never visible as a whole.
            if (element.Parent is { ClipsChildren: true } window && element.TextWidth > window.Size.X) return;

            // A card that turns its page shows parts of two pages, but nothing beyond its edge.
            texts.Add((element, area.Within(seen)));
            bool isOnCard = seen.From.X > 0 || seen.To.X < Theme.Screen.X;
            if (element.Block.IsTooLong)
                faults.Add($"{Describe(element)} is too long for its place of {element.Size.X:0} x {element.Size.Y:0}");
            else if (!isOnCard && !new Area(Vector2.Zero, Theme.Screen).Covers(area))
                faults.Add($"{Describe(element)} leaves the screen");
        }
    }

    static string Describe(Element element) => $"'{element.Text}' ({element.Name})";
}
