namespace OrvoFootball;

public partial class TeamDetailsEditor {
    public Element city_Btn, name_Btn, abbreviation_Btn, accept_Btn;
    Element background, teamLogo_Img, city_Txt, name_Txt, abbreviation_Txt;

    protected override void BuildLayout(Layout ui) {
        ui.Stage();
        ui.Head(out _, "Team details");
        ui.TeamCard(out background, new(48, 136), new(584, 512), card =>
            card.Picture(out teamLogo_Img, null).At(122, 82).Sized(340, 340).WithShadow());
        city_Btn = BuildEntry(ui, out city_Txt, 0, "City", SelectEdit_City);
        name_Btn = BuildEntry(ui, out name_Txt, 1, "Name", SelectEdit_Name);
        abbreviation_Btn = BuildEntry(ui, out abbreviation_Txt, 2, "Abbreviation", SelectEdit_Abbreviation);
        ui.Button(out accept_Btn, "Accept", ReturnToPreviousMenu)
            .At(648, 592).Sized(584, 56).WithLook(Theme.MainButton).Styled("h24").Aligned(Align.Middle);
    }

    static Element BuildEntry(Layout ui, out Element value, int place, string label, Action edit) {
        var entry = ui.Button(label, edit)
            .At(648, 136 + place * 120).Sized(584, 104).Inside(24).Hinted(Hint.Press, onlyWhenLit: true);
        entry.Text = "";
        var inside = new Layout(entry);
        inside.Text(label, "t15").At(24, 14).Colored(Theme.Dim);
        inside.Text(out value, "", "t40", label).At(24, 40).Wide(490);
        return entry;
    }
}
