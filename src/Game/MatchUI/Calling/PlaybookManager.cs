namespace OrvoFootball;

/// <summary>The screen on which a player calls his play: first a formation, then one of its plays, four to a page.</summary>
public sealed partial class PlaybookManager : Window {
    public const int numberOfFormationSlots = 3, playsPerPage = 4;

    sealed class Statics { public bool wasGameClockRunningBefore; }
    /// <summary>When a screen last opened. Both screens share it.</summary>
    static ref bool wasGameClockRunningBefore => ref Shared<Statics>.Value.wasGameClockRunningBefore;

    public Player player;
    public IReadOnlyList<FormationData> offPlaybook = [], defPlaybook = [];
    public TeamData teamData = null!;
    public bool onOffense = true;
    /// <summary>The first formation of each entry of the offence, where it stands in the book, how many belong to it and which is chosen.</summary>
    public readonly List<FormationData> baseFormationsList = [];
    public readonly List<int> baseFormIndexInPlaybook = [], subFormationCount = [], subFormationIndex = [];
    public int numOfBaseFormations_Off, numOfBaseFormations_Def;
    public int formationListStartIndex, baseFormationIndex, formationDisplayIndex, formationSlotIndex;
    /// <summary>Whose plays are listed.</summary>
    public FormationData? formation;
    public int page = 1, playsInFormation, pagesInFormation;
    public bool playFlipped;
    /// <summary>Open to change a play that is already called.</summary>
    public bool audible;
    public bool checkForStickInput = true, checkForButtonInput = true;
    readonly Wait inputDelay_WFS = Wait.RealSeconds(0.2f);

    public void Init(Player p) {
        player = p;
        var plays = Plays.self;
        (offPlaybook, defPlaybook, teamData) = p == Player.One
            ? (plays.offPlaybookP1, plays.defPlaybookP1, PersistentData.GetUserTeam())
            : (plays.offPlaybookP2, plays.defPlaybookP2, PersistentData.GetCompTeam());
    }

    public bool IsFormationSelectVisible() => formationSelectWindow_CG.IsOpen;
    public bool IsPlaySelectVisible() => playSelectWindow_CG.IsOpen;
    public void ShowFormationSelectWindow() => formationSelectWindow_CG.Open(0);
    public void HideFormationSelectWindow() => formationSelectWindow_CG.Close(0);
    public void ShowPlaySelectWindow() => playSelectWindow_CG.Open(0);
    public void HidePlaySelectWindow() => playSelectWindow_CG.Close(0);
    public void ShowFlipPlayButton() => flipPlayBtn_GO.IsShown = true;
    public void HideFlipPlayButton() => flipPlayBtn_GO.IsShown = false;
    public void ShowReturnToFormationButton() => returnToFormationBtn_GO.IsShown = true;
    public void HideReturnToFormationButton() => returnToFormationBtn_GO.IsShown = false;
    public void ShowSubstitutionButton() => subsBtn_GO.IsShown = true;
    public void HideSubstitutionButton() => subsBtn_GO.IsShown = false;

    public void SetToOffense() => (onOffense, formation) = (true, null);
    public void SetToDefense() => (onOffense, formation) = (false, null);
    public void ForceOffFormation(FormationType type) { }
    public void ForceDefFormation(FormationType type) { }
    public void ForceKickoffPlays() => formation = Plays.self.kickoffPlays;
    public void ForceKickReturnPlays() => formation = Plays.self.kickReturnPlays;

    public bool IsKickoffFormationShowing() => formation == Plays.self.kickoffPlays;
    public bool IsKickReturnFormationShowing() => formation == Plays.self.kickReturnPlays;
    /// <summary>It holds the plays of either side of a kickoff.</summary>
    public bool IsForKickoff => IsKickoffFormationShowing() || IsKickReturnFormationShowing();
    public FormationData? GetCurrentFormationData() => formation;
    public FormationData? GetActiveFormationInPlaybook() => formation;
    public IReadOnlyList<FormationData> GetOffensivePlaybook() => offPlaybook;
    public IReadOnlyList<FormationData> GetDefensivePlaybook() => defPlaybook;
    public bool IsAudible() => audible;
    public void SetAudible(bool isAudible) => audible = isAudible;
}
