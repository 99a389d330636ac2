namespace OrvoFootball;

/// <summary>An entry in the list of color schemes.</summary>
public sealed class ColorSchemeItem {
    readonly TeamColorsEditor editor;
    readonly Element selector_Btn, name_Txt;
    readonly Element[] swatches = new Element[3];
    ColorScheme scheme;

    internal ColorSchemeItem(Layout ui, TeamColorsEditor editor, int place) {
        this.editor = editor;
        ui.Button(out selector_Btn, "", SelectColorScheme)
            .At(48 + place % 2 * 600, 120 + place / 2 * 130).Sized(584, 118);
        var row = new Layout(selector_Btn);
        for (int i = 0; i < swatches.Length; i++) swatches[i] = row.Make("swatch").At(36 + i * 92, 23).Sized(84, 72);
        row.Text(out name_Txt, "", "t28").At(344, 0).Sized(216, 118);
    }

    internal void SetData(ColorScheme scheme) {
        this.scheme = scheme;
        name_Txt.Text = scheme.Name;
        swatches[0].Paint(scheme.Primary);
        swatches[1].Paint(scheme.Secondary);
        swatches[2].Paint(scheme.Alternate);
        ShowItem();
    }

    public void ShowItem() => selector_Btn.IsShown = true;
    public void HideItem() => selector_Btn.IsShown = false;
    public Color GetPrimaryColor() => scheme.Primary;
    public Color GetSecondaryColor() => scheme.Secondary;
    public Color GetAlternateColor() => scheme.Alternate;
    public Element GetButton() => selector_Btn;
    public void SelectColorScheme() => editor.SelectColorScheme(this);
}
