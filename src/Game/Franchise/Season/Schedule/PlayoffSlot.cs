namespace OrvoFootball;

/// <summary>A playoff game. Until its teams are known, it shows their seeds or "TBD".</summary>
public sealed class PlayoffSlot : GameSlot {
    const string Unknown = "TBD";
    const float NameWidth = 120;

    /// <summary>Whether the slot has room for the box score icon.</summary>
    readonly bool isWide;
    readonly Element homeTBD_Txt, awayTBD_Txt, homePlace, awayPlace;
    /// <summary>The round, from 1.</summary>
    public readonly int playoffRound;

    protected override string NoScore => "";

    internal PlayoffSlot(Layout ui, Vector2 position, Vector2 size, int round) {
        playoffRound = round;
        isWide = size.X > 200;
        box = ui.Make("game").At(position.X, position.Y).Sized(size.X, size.Y)
            .WithLook(Look with {
                Normal = Look.Normal with { TopLine = Theme.Blue },
                Off = Look.Off with { TopLine = Theme.Blue }
            });
        box.Pressed = SelectMatch;
        var on = new Layout(box);
        (homeLogo_Img, homePlace, homeName_Txt, homeTBD_Txt, homeScore_Txt) = BuildSide(on, size, top: 0, isWide);
        (awayLogo_Img, awayPlace, awayName_Txt, awayTBD_Txt, awayScore_Txt) =
            BuildSide(on, size, top: size.Y / 2, isWide);
        BuildIcons(on, out spectateIcon_GO, out viewGameSummaryIcon_GO,
            x: size.X - (isWide ? 88 : 32), y: size.Y / 2 - 10, size: 20);
    }

    static (Element Logo, Element Place, Element Name, Element Unknown, Element Score) BuildSide(
        Layout on, Vector2 size, float top, bool isWide) {
        float height = size.Y / 2;
        float mark = height - 12;
        on.Picture(out var logo, null).At(12, top + 6).Sized(mark, mark);
        on.Box(out var place, Theme.Dim.WithAlpha(0.25f)).At(14, top + 8).Sized(mark - 4, mark - 4);
        on.Text(out var name, "", "h22").At(mark + 24, top).Sized(NameWidth, height);
        on.Text(out var unknown, "", "h22").At(mark + 24, top).Sized(NameWidth, height).Colored(Theme.Dim);
        on.Text(out var score, "", isWide ? "h28" : "h22").At(size.X - 76, top).Sized(60, height).Aligned(Align.End);
        return (logo, place, name, unknown, score);
    }

    public void SetTeams(int hIndex, int aIndex, int tier) {
        homeIndex = hIndex;
        awayIndex = aIndex;
        this.tier = tier;
        if (hIndex == -1) HideHomeTeam();
        else ShowTeam(hIndex, homeLogo_Img, homePlace, homeName_Txt, homeTBD_Txt);
        if (aIndex == -1) HideAwayTeam();
        else ShowTeam(aIndex, awayLogo_Img, awayPlace, awayName_Txt, awayTBD_Txt);
    }

    static void ShowTeam(int index, Element logo, Element place, Element name, Element unknown) {
        var team = Franchise.GetTeamData(index);
        Show(logo, place, name, unknown, team.GetSmallLogo(), team.GetAbbreviation(), "");
    }

    static void Show(Element logo, Element place, Element name, Element unknown, Picture? picture, string text,
        string placeholder) {
        logo.Picture = picture;
        place.IsShown = picture is null;
        name.Text = text;
        name.Size = name.Size with { X = NameWidth };
        unknown.Text = placeholder;
    }

    public override void SetScores(int homeScore, int awayScore, int week) {
        base.SetScores(homeScore, awayScore, week);
        viewGameSummaryIcon_GO.IsShown &= isWide;
        FitBeside(homeScore_Txt, homeName_Txt);
        FitBeside(awayScore_Txt, awayName_Txt);
        DimIfBeaten(homeName_Txt, WasPlayed && homeScore <= awayScore);
        DimIfBeaten(awayName_Txt, WasPlayed && awayScore <= homeScore);
    }

    /// <summary>Makes a wide name narrower if a score of three digits would run into it.</summary>
    static void FitBeside(Element score, Element name) {
        const float gap = 8;
        float scoreLeft = score.Position.X + score.Size.X - score.TextWidth;
        name.Size = name.Size with { X = Math.Min(NameWidth, scoreLeft - gap - name.Position.X) };
    }

    public void HideHomeTeam(string placeholder = Unknown) {
        Show(homeLogo_Img, homePlace, homeName_Txt, homeTBD_Txt, null, "", placeholder);
        homeScore_Txt.Text = "";
    }

    public void HideAwayTeam(string placeholder = Unknown) {
        Show(awayLogo_Img, awayPlace, awayName_Txt, awayTBD_Txt, null, "", placeholder);
        awayScore_Txt.Text = "";
    }

    public void SetSeedText(int tier, int homeSeed, int awaySeed) {
        var tierLogo = Franchise.GetTierLogo(tier);
        Show(homeLogo_Img, homePlace, homeName_Txt, homeTBD_Txt, tierLogo, $"SEED {homeSeed}", "");
        Show(awayLogo_Img, awayPlace, awayName_Txt, awayTBD_Txt, tierLogo, $"SEED {awaySeed}", "");
        homeScore_Txt.Text = "";
        awayScore_Txt.Text = "";
        if (awaySeed == -1) HideAwayTeam();
    }

    /// <summary>
    /// Shows the seeds that will meet here, as far as they are known. Tier 1 has eight seeds, the tiers below four.
    /// </summary>
    public void SetDefaultPlayoffDisplay_Tier(int slotIndex, int tier) {
        this.tier = tier;
        ClearTeams();
        switch (slotIndex) {
            case 0 when tier == 1: SetSeedText(tier, homeSeed: 1, awaySeed: 8); break;
            case 0: SetSeedText(tier, homeSeed: 1, awaySeed: 4); break;
            case 1 when tier == 1: SetSeedText(tier, homeSeed: 4, awaySeed: 5); break;
            case 1: SetSeedText(tier, homeSeed: 2, awaySeed: 3); break;
            case 2: SetSeedText(tier, homeSeed: 2, awaySeed: 7); break;
            case 3: SetSeedText(tier, homeSeed: 3, awaySeed: 6); break;
            case 6 when tier != 1:
                // The champion plays the last team of the tier above, to take its place.
                int lastSeed = Franchise.franchiseData.NumberOfTeamsPerConference;
                SetSeedText(tier - 1, homeSeed: lastSeed, awaySeed: -1);
                break;
            default:
                HideHomeTeam();
                HideAwayTeam();
                break;
        }
    }

    /// <summary>
    /// Shows the seeds that will meet here in a league with conferences. Each top seed has a first-round bye.
    /// </summary>
    public void SetDefaultPlayoffDisplay_NFL(int slotIndex) {
        ClearTeams();
        var (home, away) = slotIndex switch {
            0 or 3 => ("#4", "#5"),
            1 or 4 => ("#3", "#6"),
            2 or 5 => ("#2", "#7"),
            6 or 8 => ("#1", Unknown),
            _ => (Unknown, Unknown),
        };
        HideHomeTeam(home);
        HideAwayTeam(away);
    }

    void ClearTeams() {
        HideIcons();
        homeIndex = -1;
        awayIndex = -1;
        DimIfBeaten(homeName_Txt, false);
        DimIfBeaten(awayName_Txt, false);
    }

    public void SelectMatch() {
        var window = Franchise.franchiseScheduleManager;
        if (CanBeWatched) {
            window.HideWindow();
            Franchise.WatchMatch(homeIndex, awayIndex, tier, playoffRound);
        } else if (WasPlayed) window.ShowGameSummary_Playoff(playoffRound, homeIndex, awayIndex);
    }
}
