namespace OrvoFootball;

/// <summary>A coach's portrait, name, position and overall rating.</summary>
sealed class PlayerDisplay_CoachRating {
    readonly Element portrait_Img, name_Txt, position_Txt, overall_Txt;

    internal PlayerDisplay_CoachRating(Layout card) {
        card.Picture(out portrait_Img, null).At(20, 20).Sized(120, 120);
        card.Text(out name_Txt, "", "t28").At(156, 24).Wrapped(212).High(64);
        card.Text(out position_Txt, "", "t15").Colored(Theme.Soft).At(156, 94);
        card.Badge(out overall_Txt, "", 0).At(156, 116);
    }

    internal void SetCoachData(CoachData coach, TeamData team) {
        portrait_Img.On(TeamColor.Of(team).PortraitBackground).Picture = CoachPortrait.Load(coach);
        name_Txt.Text = $"{coach.FirstName}\n{coach.LastName}";
        position_Txt.Text = Common.EnumToString($"{coach.CoachPosition}");
        overall_Txt.Grade(coach.GetOverall());
    }
}
