using Orvo;

namespace OrvoFootball;

// The playbooks, and the choice of each side.
public partial class Plays {
    public readonly IReadOnlyList<FormationData>
        playbook_AirRaid, playbook_PowerRun, playbook_WestCoast, playbook_Pistol, playbook_Singleback,
        playbook_AllOffPlays, playbook_ThreeFour, playbook_FourThree, playbook_AllDefPlays;

    /// <summary>The playbooks that a team can choose. "ALL" works too, but is not offered.</summary>
    public readonly IReadOnlyList<string> offensivePlaybookNames =
        ["AIR RAID", "POWER RUN", "WEST COAST", "PISTOL", "SINGLEBACK"];
    public readonly IReadOnlyList<string> defensivePlaybookNames = ["THREE FOUR", "FOUR THREE"];
    public readonly List<CustomPlaybook> customOffensivePlaybooks = [], customDefensivePlaybooks = [];

    /// <summary>
    /// The playbooks of the current match, empty until one is set up. P2 is the other side, also the computer's.
    /// </summary>
    public IReadOnlyList<FormationData> offPlaybookP1 { get; private set; } = [];
    public IReadOnlyList<FormationData> offPlaybookP2 { get; private set; } = [];
    public IReadOnlyList<FormationData> defPlaybookP1 { get; private set; } = [];
    public IReadOnlyList<FormationData> defPlaybookP2 { get; private set; } = [];

    public void SetOffensivePlaybookP1(string playbook) {
        offPlaybookP1 = OffensivePlaybook(playbook, player: 1);
        SetPlayCategories_Offense(isPlayerOne: true);
    }

    public void SetOffensivePlaybookP2(string playbook) {
        offPlaybookP2 = OffensivePlaybook(playbook, player: 2);
        SetPlayCategories_Offense(isPlayerOne: false);
    }

    public void SetDefensivePlaybookP1(string playbook) {
        defPlaybookP1 = DefensivePlaybook(playbook, player: 1);
        SetPlayCategories_Defense(isPlayerOne: true);
    }

    public void SetDefensivePlaybookP2(string playbook) {
        defPlaybookP2 = DefensivePlaybook(playbook, player: 2);
        SetPlayCategories_Defense(isPlayerOne: false);
    }

    public int GetOffensivePlaybookIndex(string playbook) => IndexOf(playbook, offensivePlaybookNames, "Offensive");
    public int GetDefensivePlaybookIndex(string playbook) => IndexOf(playbook, defensivePlaybookNames, "Defensive");

    IReadOnlyList<FormationData> OffensivePlaybook(string name, int player) => name switch {
        "AIR RAID" => playbook_AirRaid,
        "POWER RUN" => playbook_PowerRun,
        "WEST COAST" => playbook_WestCoast,
        "PISTOL" => playbook_Pistol,
        "SINGLEBACK" => playbook_Singleback,
        "ALL" => playbook_AllOffPlays,
        _ => FindCustom(name, customOffensivePlaybooks) ?? UseAllPlays(name, "Offensive", player, playbook_AllOffPlays),
    };

    IReadOnlyList<FormationData> DefensivePlaybook(string name, int player) => name switch {
        "THREE FOUR" => playbook_ThreeFour,
        "FOUR THREE" => playbook_FourThree,
        "ALL" => playbook_AllDefPlays,
        _ => FindCustom(name, customDefensivePlaybooks) ?? UseAllPlays(name, "Defensive", player, playbook_AllDefPlays),
    };

    /// <summary>The last custom playbook with that name, in upper or lower case.</summary>
    static List<FormationData>? FindCustom(string name, List<CustomPlaybook> playbooks) =>
        playbooks.FindLast(p => p.Name.Equals(name, StringComparison.OrdinalIgnoreCase))?.Playbook;

    static IReadOnlyList<FormationData> UseAllPlays(string name, string side, int player,
        IReadOnlyList<FormationData> all) {
        World.Current.Log.Warning(
            $"No {side} Playbook Found For Player {player} With Name: {name}. Setting default playbook.");
        return all;
    }

    static int IndexOf(string name, IReadOnlyList<string> names, string side) {
        for (int i = 0; i < names.Count; i++)
            if (names[i].Equals(name, StringComparison.OrdinalIgnoreCase)) return i;
        World.Current.Log.Warning($"{side} playbook: {name} not found in master list. Returning 0");
        return 0;
    }
}
