namespace OrvoFootball;

/// <summary>A logo that can be chosen in the logo editor.</summary>
public sealed class CustomLogoItem {
    public const float Width = 224, Height = 168;
    const float LogoSize = 136;

    readonly LogoEditor editor;
    readonly Element select_Btn, logo_Img;
    /// <summary>The logo's index in its category.</summary>
    public int logoIndex;

    internal CustomLogoItem(Layout ui, LogoEditor editor) {
        this.editor = editor;
        ui.Button(out select_Btn, "", SelectLogo).Sized(Width, Height).WithLook(Look);
        new Layout(select_Btn).Picture(out logo_Img, null)
            .At((Width - LogoSize) / 2, (Height - LogoSize) / 2).Sized(LogoSize, LogoSize);
    }

    static readonly ButtonLook Look = Theme.Button with { Normal = new(Theme.White.WithAlpha(0.08f)) };

    public void SetData(Picture image, int index) {
        logo_Img.Picture = image;
        logoIndex = index;
        ShowItem();
    }

    public void ShowItem() => select_Btn.IsShown = true;
    public void HideItem() => select_Btn.IsShown = false;
    public Element GetButton() => select_Btn;
    public void SelectLogo() => editor.SelectLogo(logoIndex);
}
