using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>
/// Tabs side by side, with a line that slides to the active one, and the strip of pages that slides with it.
/// </summary>
public sealed class Tabs : Control {
    readonly Element marker = new("marker") { Plate = new(Theme.Blue) { IsSlanted = true }, IsLoose = true };
    readonly List<Element> tabs = [];
    Tween? slide;

    internal override bool TakesPointer => false;

    /// <summary>
    /// The pages that the tabs switch between, side by side. Each is as wide as the element around the strip.
    /// </summary>
    public Element? Strip { get; set; }
    public int Active { get; private set; } = -1;

    internal void Add(Element tab) {
        tabs.Add(tab);
        tab.Color = Theme.Soft;
    }

    internal void Build(Element on) {
        on.Add(marker);
        On(on);
        if (tabs.Count > 0) Select(0, atOnce: true);
    }

    /// <summary>Keeps the line under its tab when the tabs change position or size.</summary>
    internal override void Show() {
        if (Active >= 0 && slide?.IsRunning != true) (marker.Position, marker.Size) = MarkerUnder(tabs[Active]);
    }

    static (Vector2, Vector2) MarkerUnder(Element tab) =>
        (tab.Position + new Vector2(0, tab.Size.Y - 2), new(tab.Size.X, 4));

    /// <summary>Marks a tab, and shows its page. The active tab can't be pressed.</summary>
    public void Select(int index, bool atOnce = false) {
        if (Active == index && !atOnce) return;
        Active = index;
        slide?.Stop();
        for (int i = 0; i < tabs.Count; i++) {
            tabs[i].TakesInput = i != index;
            tabs[i].Color = i == index ? Theme.White : Theme.Soft;
        }
        Vector2 from = marker.Position;
        Vector2 size = marker.Size;
        var (to, wanted) = MarkerUnder(tabs[index]);

        if (Strip is { } strip) {
            // Pages that slide away can still be seen, but not used.
            for (int i = 0; i < strip.Children.Count; i++) strip.Children[i].TakesInput = i == index;
            var place = new Vector2(-index * strip.Parent!.Size.X, strip.Position.Y);
            strip.Move(place, atOnce ? 0 : Theme.WindowSeconds, realTime: true);
        }

        void MoveMarker(float t) {
            marker.Position = Vector2.Lerp(from, to, t);
            marker.Size = Vector2.Lerp(size, wanted, t);
        }
        if (atOnce) MoveMarker(1);
        else slide = World.Current.Tween(Theme.WindowSeconds, MoveMarker, Ease.OutQuart, realTime: true);
    }
}
