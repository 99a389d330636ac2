/*
 * Builds the warning box with its message and OK button, and lets SetMessage, which ShowWindow
 * calls for each message, stretch the box to fit the text.
 */
namespace OrvoFootball;

public partial class WarningWindowManager {
    const float MessageHeight = 120, BoxHeight = 256, BoxTop = 232, ButtonTop = 168, MostExtraHeight = 300;

    public Element message_Txt, ok_Btn;
    Element box;

    protected override void BuildLayout(Layout ui) {
        ui.Veil();
        ui.Box(out box, Theme.Dialog, box => {
            box.Text("!", "n64")
                .At(42, 36).Sized(64, 80)
                .Aligned(Align.Middle).Colored(Theme.Night)
                .On(new Plate(Theme.Warn) { IsSlanted = true });
            box.Text(out message_Txt, "")
                .At(144, 28).Wrapped(408).High(MessageHeight)
                .Aligned(Align.Start, Align.Middle);
            box.Button(out ok_Btn, "OK", ReturnToPreviousMenu)
                .At(304, ButtonTop).Sized(248, 56)
                .Aligned(Align.Middle).Styled("h24")
                .Hinted(Hint.Press, onlyWhenLit: true);
        }).At(348, BoxTop).Sized(584, BoxHeight);
    }

    /// <summary>Writes the message. The window grows with a long one.</summary>
    void SetMessage(string message) {
        // Gives the text its greatest height, 420, before its block is measured.
        message_Txt.High(MessageHeight + MostExtraHeight).Text = message;
        // A block 200 high gives 80 extra. A short message gives 0, which undoes the growth from a
        // longer one before.
        float extraHeight = Math.Clamp(message_Txt.Block.Size.Y - MessageHeight, 0, MostExtraHeight);
        message_Txt.High(MessageHeight + extraHeight);
        ok_Btn.At(ok_Btn.Position.X, ButtonTop + extraHeight);
        // Moving up by half the growth keeps the box's middle at 360: with 80 extra, top 192 and
        // height 336.
        box.At(box.Position.X, BoxTop - extraHeight / 2).High(BoxHeight + extraHeight);
    }
}
