namespace OrvoFootball;

public partial class PlayerFocusDisplay {
    public Element firstInitial_Txt = null!, lastName_Txt = null!, position_Txt = null!;
    Element nameTag = null!;

    protected override void BuildLayout(Layout ui) {
        Root.IsOverField = true;
        ui.Column(out nameTag, tag => {
            tag.Row(name => {
                name.Text(out firstInitial_Txt, "", "h28");
                name.Text(out lastName_Txt, "", "h28");
            }).Gap(8).Padded(18, 4).On(new Plate(Theme.Night.WithAlpha(0.86f)) { IsSlanted = true });
            tag.Text(out position_Txt, "", "c17").Inside(14).High(26).Colored(Theme.Night)
                .On(new Plate(Theme.White) { IsSlanted = true });
        }).Gap(0).Items(Align.Start, Align.Middle);
    }
}
