namespace OrvoFootball;

/// <summary>A team in short, for windows that let a user choose one: its name, its grades and its playbooks.</summary>
public sealed class TeamSummary {
    internal static readonly Color Dark = Theme.Bar.WithAlpha(0.72f);
    static readonly ButtonLook ArrowLook = Theme.TextButton with { Normal = new(Dark) { IsSlanted = true } };

    public Element teamCity_Txt = null!, teamName_Txt = null!, playbookSummary_Txt = null!;
    public Element OFF_Txt = null!, DEF_Txt = null!, SPC_Txt = null!;

    internal void BuildLayout(Layout ui) {
        ui.Text(out teamCity_Txt, "", "t22").At(0, 0).Sized(472, 28).Aligned(Align.Middle);
        ui.Text(out teamName_Txt, "", "h64").At(0, 22).Sized(472, 72).Aligned(Align.Middle);
        ui.Row(grades => {
            BuildGrade(grades, out OFF_Txt, "OFF");
            BuildGrade(grades, out DEF_Txt, "DEF");
            BuildGrade(grades, out SPC_Txt, "SPC");
        }).Gap(12).At(32, 98);
        ui.Text(out playbookSummary_Txt, "", "c17").At(0, 162).Sized(472, 24).Aligned(Align.Middle);
    }

    static void BuildGrade(Layout ui, out Element grade, string unit) {
        Element made = null!;
        ui.Row(box => {
            box.Text(unit, "c17").Colored(Theme.Soft);
            box.Text(out made, "", "h34", unit);
        }).Gap(12).Items(Align.Middle, Align.Middle).Sized(128, 52).On(new Plate(Dark) { IsSlanted = true });
        grade = made;
    }

    internal void Show(TeamData team) {
        int[] ratings = team.GetTeamRatings();
        OFF_Txt.Text = TeamData.GetAttributeGradeFromNumber(ratings[1]);
        DEF_Txt.Text = TeamData.GetAttributeGradeFromNumber(ratings[2]);
        SPC_Txt.Text = TeamData.GetAttributeGradeFromNumber(ratings[3]);
        teamCity_Txt.Text = team.GetCity();
        teamName_Txt.Text = team.GetName();
        ShowPlaybooks(team.GetOffensivePlaybook(), team.GetDefensivePlaybook());
    }

    /// <summary>Shows the playbooks that will be used. The user may have chosen others than the team's own.</summary>
    internal void ShowPlaybooks(string offense, string defense) =>
        playbookSummary_Txt.Text = $"OFF: {offense}  |  DEF: {defense}";

    /// <summary>An arrow to another team, for the mouse. Keys and controllers do not need it.</summary>
    internal static Element Arrow(Layout ui, Icon icon, Action pressed) {
        var arrow = ui.Button("", pressed).WithLook(ArrowLook).Sized(52, 72);
        arrow.IsPointerOnly = true;
        new Layout(arrow).Icon(icon, 28).At(12, 22);
        return arrow;
    }
}
