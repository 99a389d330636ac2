namespace OrvoFootball.Engine;

/// <summary>
/// Small slanted marks. Some are lit, such as the timeouts that are left, or only one, such as the current page.
/// </summary>
public sealed class Pips(bool isOneLit) : Control {
    internal override bool TakesPointer => false;

    internal override void Show() {
        for (int i = 0; i < Element.Children.Count; i++) {
            bool isLit = isOneLit ? i == (int)Element.Value : i < Element.Value;
            Element.Children[i].Filled(isLit ? Element.Color : Theme.NoPip);
        }
    }
}
