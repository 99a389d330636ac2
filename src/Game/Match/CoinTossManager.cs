namespace OrvoFootball;

/// <summary>The toss before the match and before overtime: the guests call, the winner kicks off or receives.</summary>
public sealed partial class CoinTossManager : Window {
    /// <summary>Whether the guests call heads.</summary>
    public bool selectedHeads;
    public bool awayTeamWonToss;
    /// <summary>Whether the coin spins: then no further call counts.</summary>
    public bool coinTossStarted;

    public void Init() { }
    public void StartCoinToss() { }
    public void SelectHeads() { }
    public void SelectTails() { }

    public void SelectKickoff_AwayTeam() { }
    public void SelectKickReturn_AwayTeam() { }
    public void SelectKickoff_HomeTeam() { }
    public void SelectKickReturn_HomeTeam() { }
}
