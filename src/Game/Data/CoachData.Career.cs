namespace OrvoFootball;

// A coach's past.
public sealed partial class CoachData {
    const int GamesInSeason = 16;

    /// <summary>
    /// Makes up his past seasons from his rating, all with the same record: he was in the playoffs each year (at most
    /// ten times), or never. A coach rated <paramref name="winless"/> would never have won.
    /// </summary>
    public void SimulateCareer(int overall, int winless) {
        int wins = (int)MathF.Round((overall - winless) / 100f * GamesInSeason);
        for (int season = 0; season < Experience; season++) {
            CareerWins += wins;
            CareerLosses += GamesInSeason - wins;
            if (wins < 11 || PlayoffAppearances >= 10) continue;
            PlayoffAppearances++;
            int playoffWins = World.Current.Dice.Int(0, 5);
            if (playoffWins == 4 && Championships < 4) Championships++;
            else PlayoffLosses++;
            PlayoffWins += playoffWins;
        }
    }
}
