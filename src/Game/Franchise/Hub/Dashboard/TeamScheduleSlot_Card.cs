/*
 * Draws one row of the schedule: week, opponent and, once the game is played, the score with a W
 * or L. Show fills the row and clears its result, so SetResult has to be called after it.
 */
namespace OrvoFootball;

/// <summary>A week of the user's schedule.</summary>
sealed class TeamScheduleSlot_Card {
    internal const float Height = 38;
    const float Width = 384;

    readonly Element activeIndicator, week_Txt, logo, opponent_Txt, score_Txt, winOrLoss_Txt;

    internal TeamScheduleSlot_Card(Layout card, float top) {
        card.Box(out activeIndicator, Theme.EvenRow.Own).At(0, top).Sized(Width, Height);
        card.Text(out week_Txt, "", "c18").At(20, top).Sized(56, Height);
        // A logo of 28 in a row of 38 leaves 5 above and below.
        card.Picture(out logo, null).At(76, top + 5).Sized(28, 28);
        card.Text(out opponent_Txt, "", "c18").At(116, top).Sized(120, Height);
        card.Text(out score_Txt, "", "c18#").At(236, top).Sized(84, Height).Aligned(Align.End).Colored(Theme.Soft);
        card.Text(out winOrLoss_Txt, "", "h20").At(324, top).Sized(40, Height).Aligned(Align.End);
    }

    internal void Show(int week, TeamData opponent, bool isAtHome, bool isNow) {
        week_Txt.Text = $"WK {week}";
        logo.Picture = opponent.GetSmallLogo();
        opponent_Txt.Text = $"{(isAtHome ? "VS" : "AT")} {opponent.GetAbbreviation()}";
        activeIndicator.IsShown = isNow;
        week_Txt.Color = isNow ? Theme.White : Theme.Soft;
        opponent_Txt.Style = Theme.Style(isNow ? "h18" : "c18");
        // A row may have held another game before, whose score must not stay beside the new
        // opponent.
        SetGameNotPlayed();
    }

    internal void SetGameNotPlayed() {
        score_Txt.Text = "";
        winOrLoss_Txt.Text = "";
    }

    /// <summary>
    /// The user's points come first, wherever the game was played: 24 and 17 give "24-17" and a W,
    /// 17 and 24 give "17-24" and an L.
    /// </summary>
    internal void SetResult(int users, int opponents) {
        bool hasWon = opponents < users;
        score_Txt.Text = $"{users}-{opponents}";
        winOrLoss_Txt.Text = hasWon ? "W" : "L";
        winOrLoss_Txt.Color = hasWon ? Theme.Good : Theme.Bad;
    }
}
