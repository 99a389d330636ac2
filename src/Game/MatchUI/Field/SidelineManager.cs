namespace OrvoFootball;

/// <summary>
/// Players of one team who wait beside the field, picked from all positions. The window hides those who are playing.
/// </summary>
public sealed class SidelineManager : Component {
    const int MostPlayers = 22;

    public SidelinePlayer[] players = [];
    public TeamData teamData = null!;
    public bool isUserTeam;

    public void Init(TeamData t, bool isUser) {
        teamData = t;
        isUserTeam = isUser;
        int[] slots = [.. Enumerable.Range(0, t.MainRoster.GetPlayers().Count)
            .Where(slot => t.MainRoster.GetPlayer(slot) is not null)];
        int count = Math.Min(MostPlayers, slots.Length);
        foreach (var player in players) player.Destroy();
        players = [.. Enumerable.Range(0, count)
            .Select(i => AddBeside(new SidelinePlayer(slots[i * slots.Length / count])))];
    }
}

/// <summary>A player beside the field.</summary>
/// <param name="indexOnTeam">His roster slot.</param>
public sealed class SidelinePlayer(int indexOnTeam) : Bexa.CachedComponent {
    public int indexOnTeam { get; } = indexOnTeam;
}
