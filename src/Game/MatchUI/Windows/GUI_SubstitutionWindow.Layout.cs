namespace OrvoFootball;

public partial class GUI_SubstitutionWindow {
    Element teamLogo_Img, teamBackground_Img;
    readonly Element[] inPlayers = new Element[mostShown], outPlayers = new Element[mostShown];

    protected override void BuildLayout(Layout ui) => ui.Box(out teamBackground_Img, Theme.Dialog, notice => {
        notice.Picture(out teamLogo_Img, null).At(16, 16).Sized(64, 64);
        notice.Text("OUT", "label").At(96, 8);
        notice.Text("IN", "label").At(304, 8);
        for (int i = 0; i < mostShown; i++) {
            notice.Text(out outPlayers[i], "", "r16").At(96, 32 + i * 24).Wide(192);
            notice.Text(out inPlayers[i], "", "r16").At(304, 32 + i * 24).Wide(192);
        }
    }).At(48, 480).Sized(512, 112);
}
