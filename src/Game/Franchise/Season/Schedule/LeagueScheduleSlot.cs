/*
 * Builds one button of the league schedule and handles a press on it. The constructor lays out its
 * elements in one of two sizes. SetTeams then stores and shows the teams, and the inherited
 * SetScores must follow it, since it reads the stored indices to set the mark, the icons and
 * WasPlayed. SelectMatch relies on that state to choose what a press does.
 */
namespace OrvoFootball;

/// <summary>A game in the league schedule: large with six games a week, small with sixteen.</summary>
public sealed class LeagueScheduleSlot : GameSlot {
    internal static readonly Vector2 LargeSize = new(584, 160), SmallSize = new(284, 117);

    protected override string NoScore => "-";

    internal LeagueScheduleSlot(Layout ui, Vector2 position, bool isLarge) {
        var size = isLarge ? LargeSize : SmallSize;
        box = ui.Make("game").At(position.X, position.Y).Sized(size.X, size.Y).WithLook(Look);
        box.Pressed = SelectMatch;
        var on = new Layout(box);
        // Either layout must create all the logos, names, scores and icons, because SetTeams and
        // SetScores use them without a null check.
        if (isLarge) BuildLarge(on);
        else BuildSmall(on);
    }

    void BuildLarge(Layout on) {
        on.Picture(out awayLogo_Img, null).At(24, 34).Sized(92, 92).WithShadow();
        on.Picture(out homeLogo_Img, null).At(468, 34).Sized(92, 92).WithShadow();
        // Long names take a second line above the first.
        on.Text(out awayName_Txt, "", "h22").At(136, 13).Wrapped(152).High(50).Aligned(Align.Start, Align.End);
        on.Text(out homeName_Txt, "", "h22").At(296, 13).Wrapped(152).High(50).Aligned(Align.End, Align.End);
        on.Text(out awayScore_Txt, "", "n64").At(136, 70).Sized(120, 64);
        on.Text(out homeScore_Txt, "", "n64").At(328, 70).Sized(120, 64).Aligned(Align.End);
        on.Text("AT", "h22").At(262, 66).Wide(60).Aligned(Align.Middle).Colored(Theme.Dim);
        BuildIcons(on, out spectateIcon_GO, out viewGameSummaryIcon_GO, 282, 104, 20);
    }

    /// <summary>
    /// Stacks the away team over the home team. Each home element sits 48 below its away
    /// counterpart, such as the logos at 14 and 62, so move them in pairs.
    /// </summary>
    void BuildSmall(Layout on) {
        on.Picture(out awayLogo_Img, null).At(16, 14).Sized(40, 40);
        on.Picture(out homeLogo_Img, null).At(16, 62).Sized(40, 40);
        on.Text(out awayName_Txt, "", "h19").At(68, 11).Wrapped(126).High(44).Aligned(Align.Start, Align.Middle);
        on.Text(out homeName_Txt, "", "h19").At(68, 59).Wrapped(126).High(44).Aligned(Align.Start, Align.Middle);
        on.Text(out awayScore_Txt, "", "h22").At(186, 20).Wide(40).Aligned(Align.End);
        on.Text(out homeScore_Txt, "", "h22").At(186, 68).Wide(40).Aligned(Align.End);
        BuildIcons(on, out spectateIcon_GO, out viewGameSummaryIcon_GO, 244, 48, 22);
    }

    public void SetTeams(int hIndex, int aIndex, int tier) {
        homeIndex = hIndex;
        awayIndex = aIndex;
        this.tier = tier;
        var home = Franchise.GetTeamData(hIndex);
        var away = Franchise.GetTeamData(aIndex);
        homeLogo_Img.Picture = home.GetSmallLogo();
        ShowCity(homeName_Txt, home);
        awayLogo_Img.Picture = away.GetSmallLogo();
        ShowCity(awayName_Txt, away);
    }

    /// <summary>
    /// Users can name a city with up to 25 letters. One that takes three lines would run into the other name, so its
    /// abbreviation shows.
    /// </summary>
    static void ShowCity(Element name, TeamData team) {
        name.Text = team.GetCity();
        // Can only be asked once the city is set, as it judges the text the element holds now.
        if (name.Block.IsTooLong) name.Text = team.GetAbbreviation();
    }

    public void SelectMatch() {
        var window = Franchise.franchiseScheduleManager;
        // At most one branch applies, since the watch icon shows only for games not played. A game
        // of a later week, or the user's own before it is played, does nothing when pressed.
        if (CanBeWatched) {
            window.HideWindow();
            Franchise.WatchMatch(homeIndex, awayIndex, tier, playoffRound: 0);
        } else if (WasPlayed) window.ShowGameSummary_RegularSeason(homeIndex, awayIndex);
    }
}
