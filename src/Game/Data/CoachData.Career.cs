namespace OrvoFootball;

// What he has behind him.
public sealed partial class CoachData {
    /// <summary>His seasons so far, all with the same record: the playoffs in every one or in none.</summary>
    public void SimulateCareer(int wins, int losses) {
        for (int season = 0; season < Experience; season++) {
            CareerWins += wins;
            CareerLosses += losses;
            if (wins < 11 || PlayoffAppearances >= 10) continue;
            PlayoffAppearances++;
            int playoffWins = World.Current.Dice.Int(0, 5);
            if (playoffWins == 4 && Championships < 4) Championships++;
            else PlayoffLosses++;
            PlayoffWins += playoffWins;
        }
    }
}
