namespace OrvoFootball;

public partial class OnScreenColorSelector {
    const float Inset = 28, Width = 664;

    public Element red_GO, green_GO, blue_GO, red_Bar, green_Bar, blue_Bar, customColor_Img, hexEditor_Btn, accept_Btn,
        primaryColor_Btn, secondaryColor_Btn, alternateColor_Btn, white_Btn, black_Btn, gray_Btn;
    Element title_Txt, hex_Txt, red_Txt, green_Txt, blue_Txt;
    public Element selectOnOpen_Btn => red_GO;

    protected override void BuildLayout(Layout ui) {
        ui.Veil();
        ui.Box(Theme.Dialog, box => {
            box.Text(out title_Txt, "", "heading").At(Inset, 24).Wide(Width);
            box.Box(out customColor_Img, new(Theme.Night), color =>
                color.Text(out hex_Txt, "", "t40").Sized(Width, 96).Aligned(Align.End).Inside(20))
                .At(Inset, 76).Sized(Width, 96);
            box.Place(new Vector2(Inset, 188), new(Width, 184), rows => {
                red_GO = AddChannelRow(rows, out red_Bar, out red_Txt, 0, "Red", Theme.Bad);
                green_GO = AddChannelRow(rows, out green_Bar, out green_Txt, 1, "Green", Theme.Good);
                blue_GO = AddChannelRow(rows, out blue_Bar, out blue_Txt, 2, "Blue", Theme.Sky);
            });
            box.Button(out hexEditor_Btn, "Type a hex code", OpenHexEditor)
                .At(Inset, 388).Sized(324, 52).Aligned(Align.Middle);
            box.Button(out accept_Btn, "Accept", AcceptColor)
                .At(Inset + 340, 388).Sized(324, 52).Aligned(Align.Middle).WithLook(Theme.MainButton);
            primaryColor_Btn = AddPresetSwatch(box, 0, "Primary", SelectPrimaryColor);
            secondaryColor_Btn = AddPresetSwatch(box, 1, "Secondary", SelectSecondaryColor);
            alternateColor_Btn = AddPresetSwatch(box, 2, "Alternate", SelectAlternateColor);
            white_Btn = AddPresetSwatch(box, 3, "White", SelectWhiteColor);
            black_Btn = AddPresetSwatch(box, 4, "Black", SelectBlackColor);
            gray_Btn = AddPresetSwatch(box, 5, "Gray", SelectGrayColor);
            white_Btn.PaintButton(Color.White);
            black_Btn.PaintButton(Color.Black);
            gray_Btn.PaintButton(gray);
        }).At(280, 56).Sized(720, 592);
    }

    Element AddChannelRow(Layout rows, out Element bar, out Element value, int place, string name, Color color) {
        var row = rows.GaugeOption(out bar, out value, name, least: 0, most: HighestChannelValue,
            _ => color, _ => SetColorDisplay(), hasArrows: true, height: 56, name: name);
        row.At(0, place * 64);
        // A mouse click on the row does not accept the color: it may have missed the bar.
        row.Pressed = () => {
            if (!World.Current.Interface.IsByPointer) AcceptColor();
        };
        return row;
    }

    /// <summary>Adds a color that is accepted with one press.</summary>
    static Element AddPresetSwatch(Layout box, int place, string name, Action take) {
        const float width = 92;
        float left = Inset + 12 + place * 111;
        var swatch = box.Make(name).At(left, 468).Sized(width, 56);
        var word = box.Text(name, "t15").At(left, 538).Wide(width).Aligned(Align.Middle).Colored(Theme.Soft);
        swatch.Pressed = word.Pressed = take;
        word.IsPointerOnly = true;
        return swatch;
    }
}
