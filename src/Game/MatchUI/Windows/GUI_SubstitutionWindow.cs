namespace OrvoFootball;

/// <summary>A notice of one team: who went out to rest, and who came in for him.</summary>
public sealed partial class GUI_SubstitutionWindow : Window {
    const int mostShown = 3;

    public bool isHomeTeam;
    /// <summary>Each substitution stands at the same place of both.</summary>
    public readonly List<PlayerData> inPlayersList = [], outPlayersList = [];

    public void Init(TeamData team, bool homeTeam) => isHomeTeam = homeTeam;
    public void ClearPlayerList() { }
    public void AddPlayersToLists(PlayerData playerIn, PlayerData playerOut) { }
    public void CheckForDisplay() { }
}
