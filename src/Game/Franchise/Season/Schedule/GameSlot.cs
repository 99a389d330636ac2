namespace OrvoFootball;

/// <summary>
/// A button for a game of the league. It opens the box score of a finished game, or starts one of this week to watch.
/// </summary>
public abstract class GameSlot {
    static readonly Plate background = new(Color.FromBytes(18, 30, 45, 242)) { Shadow = Theme.CardShadow };
    internal static readonly ButtonLook Look = Theme.Button with {
        Normal = background,
        Off = background,
        Own = new(Theme.Blue.WithAlpha(0.6f)) { FillTo = Theme.Night, IsSideways = true, FillEnd = 0.6f },
    };

    protected static FranchiseManager Franchise => FranchiseManager.self;

    protected Element box = null!;
    protected Element homeLogo_Img = null!, awayLogo_Img = null!;
    protected Element homeName_Txt = null!, awayName_Txt = null!;
    protected Element homeScore_Txt = null!, awayScore_Txt = null!;
    protected Element spectateIcon_GO = null!, viewGameSummaryIcon_GO = null!;
    public int homeIndex, awayIndex, tier;
    /// <summary>Whether the game has a box score.</summary>
    public bool WasPlayed { get; private set; }

    public Element Element => box;
    public bool CanBeWatched => spectateIcon_GO.IsShown;

    /// <summary>Text in place of the score if the game was not played.</summary>
    protected abstract string NoScore { get; }

    /// <summary>
    /// Shows the result. Two scores of 0 mean that the game was not played, because no game ends 0-0.
    /// </summary>
    public virtual void SetScores(int homeScore, int awayScore, int week) {
        WasPlayed = homeScore != 0 || awayScore != 0;
        homeScore_Txt.Text = WasPlayed ? $"{homeScore}" : NoScore;
        awayScore_Txt.Text = WasPlayed ? $"{awayScore}" : NoScore;
        DimIfBeaten(homeScore_Txt, homeScore <= awayScore);
        DimIfBeaten(awayScore_Txt, awayScore <= homeScore);
        int user = Franchise.franchiseData.UserTeamIndex;
        bool isUsers = homeIndex == user || awayIndex == user;
        box.Mark = isUsers ? Mark.Own : Mark.None;
        viewGameSummaryIcon_GO.IsShown = WasPlayed;
        spectateIcon_GO.IsShown = !WasPlayed
            && week == Franchise.franchiseData.currentWeek
            && !isUsers
            && homeIndex >= 0
            && awayIndex >= 0;
    }

    /// <summary>
    /// Dims the losing team's text, even on the blue background of the user's games, where other text is white.
    /// </summary>
    protected static void DimIfBeaten(Element text, bool isBeaten) {
        text.Color = isBeaten ? Theme.Soft.WithAlpha(0.8f) : Theme.White;
        text.LitColor = isBeaten ? Theme.OnWhite(Theme.Soft) : null;
    }

    protected void HideIcons() {
        spectateIcon_GO.IsShown = false;
        viewGameSummaryIcon_GO.IsShown = false;
        WasPlayed = false;
        box.Mark = Mark.None;
    }

    protected static void BuildIcons(Layout on, out Element spectate, out Element summary, float x, float y,
        float size) {
        on.Symbol(out spectate, CareerPictures.Icon("spectate"), size).At(x, y).Colored(Theme.Sky);
        on.Symbol(out summary, CareerPictures.Icon("box_score"), size).At(x, y).Colored(Theme.Sky);
    }
}
