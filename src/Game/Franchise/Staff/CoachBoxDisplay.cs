namespace OrvoFootball;

/// <summary>A position on the staff, with its coach, and how good he would be at the vacant position.</summary>
sealed class CoachBoxDisplay {
    static readonly ButtonLook look = Theme.Button with {
        Normal = new(Color.FromBytes(18, 30, 45, 242)) { Shadow = Theme.CardShadow }
    };

    readonly CoachPositions slot;
    readonly Element position_Txt, symbol, portrait_Img, firstName_Txt, lastName_Txt, info_Txt,
        ratingTitle_Txt, rating_Txt;

    internal Element Box { get; }

    internal CoachBoxDisplay(Layout box, CoachPositions slot, Action<CoachPositions> pressed) {
        this.slot = slot;
        Box = box.Into.WithLook(look);
        Box.Pressed = () => pressed(slot);
        box.Text(out position_Txt, CoachingStaffManager.NameOf(slot), "t15").Inside(10).Sized(224, 26);
        box.Symbol(out symbol, CoachPortrait.SymbolOf(slot), 20).At(194, 3);
        box.Picture(out portrait_Img, null).At(0, 26).Sized(84, 84);
        box.Text(out firstName_Txt, "", "t15").High(20);
        box.Text(out lastName_Txt, "", "t18").High(24);
        box.Text(out info_Txt, "", "c14").Colored(Theme.Soft).High(20);
        box.Text(out ratingTitle_Txt, "", "c14").Colored(Theme.Soft).At(10, 116).Sized(150, 40);
        box.Text(out rating_Txt, "", "t28").At(132, 118).Sized(80, 32).Aligned(Align.End);
    }

    internal void SetCoachData(TeamData team, CoachPositions positionToBeFilled) {
        var coach = team.GetCoach((int)slot);
        var color = TeamColor.Of(team);
        // No one can be promoted from a vacant position.
        Box.IsInteractable = coach is not null;
        // The position's name keeps the team's color when the box is highlighted. If nobody holds the position, the name
        // is gray, which can't be read on most team colors.
        var plate = coach is null ? Theme.None : new Plate(color.Background);
        var ink = coach is null ? Theme.White : color.Ink;
        position_Txt.Colored(ink).On(plate).LitColor = ink;
        symbol.Color = ink;
        symbol.LitColor = ink;
        portrait_Img.On(color.PortraitBackground).Picture = null;
        portrait_Img.IsShown = coach is not null;
        float left = coach is null ? 10 : 94;
        float width = 224 - left - 6;
        firstName_Txt.At(left, 32).Wide(width).Text = coach?.FirstName ?? "NO COACH";
        lastName_Txt.At(left, 50).Wide(width).Text = coach?.LastName ?? "ASSIGNED";
        info_Txt.At(left, 78).Wide(width).Text = coach is null
            ? "AGE: -  /  EXP:  -"
            : $"AGE: {coach.Age}  |  EXP: {CoachingStaffManager.YearsText(coach.Experience)}";
        ratingTitle_Txt.Text = $"RATING AS\n{CoachingStaffManager.NameOf(positionToBeFilled)}";
        rating_Txt.Text = coach is null
            ? "-"
            : TeamData.GetAttributeGradeFromNumber(coach.GetOverall(positionToBeFilled));
    }

    internal void ShowFace(TeamData team) {
        if (team.GetCoach((int)slot) is { } coach) portrait_Img.Picture = CoachPortrait.Load(coach);
    }
}
