namespace OrvoFootball;

/// <summary>A week in the schedule of the user's team.</summary>
public sealed class TeamScheduleSlot {
    readonly Element row, week_Txt, opponentLogo_Img, atOrVs_Txt, opponentName_Txt, score_Txt, winOrLoss_Txt;
    public int week, opponentIndex;

    public Element Element => row;
    public bool WasPlayed => winOrLoss_Txt.Text != "";

    internal TeamScheduleSlot(Layout ui, Vector2 position) {
        row = ui.Make("week").At(position.X, position.Y).Sized(584, 56).WithLook(GameSlot.Look);
        row.Pressed = SelectSlot;
        var on = new Layout(row);
        on.Text(out week_Txt, "", "h22").At(20, 0).High(56).Colored(Theme.Dim);
        on.Picture(out opponentLogo_Img, null).At(64, 8).Sized(40, 40);
        on.Text(out atOrVs_Txt, "", "t15").At(120, 0).High(56).Colored(Theme.Dim);
        on.Text(out opponentName_Txt, "", "h22").At(152, 0).Sized(270, 56);
        on.Text(out score_Txt, "", "h22#").At(388, 0).Sized(120, 56).Aligned(Align.End).Colored(Theme.Soft);
        on.Text(out winOrLoss_Txt, "", "h28").At(510, 0).Sized(50, 56).Aligned(Align.End);
    }

    public void SetWeekText(int w) {
        week = w;
        week_Txt.Text = $"{w}";
        row.Mark = w == FranchiseManager.self.franchiseData.currentWeek ? Mark.Own : Mark.None;
    }

    public void SetOpponent(TeamData opponent, bool userIsHome) {
        opponentIndex = opponent.TeamIndex;
        opponentLogo_Img.Picture = opponent.GetTinyLogo();
        atOrVs_Txt.Text = userIsHome ? "VS" : "AT";
        opponentName_Txt.Text = opponent.GetCity();
    }

    public void SetScore(int userScore, int opponentScore) {
        bool hasWon = opponentScore < userScore;
        score_Txt.Text = $"{userScore}-{opponentScore}";
        winOrLoss_Txt.Text = hasWon ? "W" : "L";
        winOrLoss_Txt.Color = hasWon ? Theme.Good : Theme.Bad;
    }

    public void SetGameNotPlayed() {
        score_Txt.Text = "";
        winOrLoss_Txt.Text = "";
    }

    public void SelectSlot() {
        if (WasPlayed) FranchiseManager.self.franchiseScheduleManager.ShowUserGameSummary(opponentIndex, week);
    }
}
