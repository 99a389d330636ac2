namespace OrvoFootball;

public sealed partial class OnScreenKeyboard {
    const float KeyWidth = 80, KeyHeight = 56, Gap = 8, Inset = 40, Width = 872, CountWidth = 72, KeysTop = 168;
    static readonly string[] KeyRows = ["1234567890", "QWERTYUIOP", "ASDFGHJKL", "ZXCVBNM"];

    public Element inputText_Txt, selectOnOpen_Btn, space_Btn, backspace_Btn, cancel_Btn, accept_Btn;
    public readonly List<Element> keys = [];
    Element title_Txt, count_Txt, cursor;

    protected override void BuildLayout(Layout ui) {
        ui.Veil();
        ui.Box(Theme.Dialog, box => {
            box.Text(out title_Txt, "", "heading").At(Inset, 28).Wide(Width);
            // Leaves room for the cursor after the longest text.
            box.Text(out inputText_Txt, "", "n40").At(Inset, 91).Sized(Width - CountWidth - 16, 40);
            box.Text(out count_Txt, "", "t15")
                .At(Inset + Width - CountWidth, 91).Sized(CountWidth, 40)
                .Aligned(Align.End).Colored(Theme.Dim);
            box.Box(out cursor, Theme.Sky).At(Inset, 90).Sized(4, 40);
            box.Box(Theme.Blue).At(Inset, 140).Sized(Width, 4);

            for (int row = 0; row < KeyRows.Length; row++) {
                // Each row of letters begins half a key further in.
                float rowLeft = Math.Max(0, row - 1) * 44;
                for (int i = 0; i < KeyRows[row].Length; i++) {
                    string sign = KeyRows[row][i..(i + 1)];
                    float left = rowLeft + i * (KeyWidth + Gap);
                    keys.Add(BuildKey(box, out _, sign, () => Type(sign[0]), left, row, KeyWidth).Styled("h26"));
                }
            }
            BuildKey(box, out backspace_Btn, "Backspace", SendBackspace, left: 704, row: 3, width: 168);
            BuildKey(box, out cancel_Btn, "Cancel", Cancel, left: 0, row: 4, width: 212);
            BuildKey(box, out space_Btn, "Space", SendSpace, left: 220, row: 4, width: 344);
            BuildKey(box, out accept_Btn, "Accept", Accept, left: 572, row: 4, width: 300)
                .WithLook(Theme.Key with { Normal = Theme.MainButton.Normal });
        }).At(164, 104).Sized(952, 536);
        selectOnOpen_Btn = keys.First(k => k.Text == "G");
    }

    static Element BuildKey(Layout box, out Element element, string text, Action pressed, float left, int row,
        float width) =>
        box.Button(out element, text, pressed, text)
            .WithLook(Theme.Key).Aligned(Align.Middle).Inside(0).Styled("h20")
            .At(Inset + left, KeysTop + row * (KeyHeight + Gap)).Sized(width, KeyHeight);
}
