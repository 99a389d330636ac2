namespace OrvoFootball;

/// <summary>Where a player chooses what his side pays most attention to.</summary>
public sealed class GUI_TeamStrategy {
    readonly Element mainWindow_GO;
    Element strategyTitle_Txt = null!, strategyDescription_Txt = null!;
    TeamStrategyManager teamStrategyManager = new();
    bool isOffense;
    int currentStrategyIndex;
    IReadOnlyList<string> strategyNames = [], strategyDescriptions = [];

    public GUI_TeamStrategy(Layout ui) => ui.Box(out mainWindow_GO, Theme.Card, card => {
        card.Text(out strategyTitle_Txt, "", "h24").At(16, 12).Wide(328);
        card.Text(out strategyDescription_Txt, "", "r16").At(16, 48).Wide(328);
    }).At(48, 160).Sized(360, 96).Hidden();

    public void Init(bool offensiveWindow) {
        (isOffense, currentStrategyIndex, teamStrategyManager) = (offensiveWindow, 0, new());
        (strategyNames, strategyDescriptions) = isOffense
            ? (TeamStrategyManager.offensiveStrategyNames, TeamStrategyManager.offensiveStrategyDescriptions)
            : (TeamStrategyManager.defensiveStrategyNames, TeamStrategyManager.defensiveStrategyDescriptions);
        ShowStrategy();
    }

    public void ShowWindow() => mainWindow_GO.IsShown = true;
    public void HideWindow() => mainWindow_GO.IsShown = false;
    public void ToggleWindow() => mainWindow_GO.IsShown = !mainWindow_GO.IsShown;
    public bool IsVisible() => mainWindow_GO.IsShown;

    public void ShowNextStrategy() => Step(1);
    public void ShowPreviousStrategy() => Step(-1);

    void Step(int by) {
        currentStrategyIndex = (currentStrategyIndex + by + strategyNames.Count) % strategyNames.Count;
        ShowStrategy();
    }

    void ShowStrategy() => (strategyTitle_Txt.Text, strategyDescription_Txt.Text) =
        (strategyNames[currentStrategyIndex], strategyDescriptions[currentStrategyIndex]);

    public void ApplyCurrentStrategy() {
        if (isOffense) teamStrategyManager.SetOffensiveStrategy(currentStrategyIndex);
        else teamStrategyManager.SetDefensiveStrategy(currentStrategyIndex);
        HideWindow();
        MatchManager.instance.AllowSnap(0);
    }
}

/// <summary>The strategies that there are. A choice changes nothing in the match.</summary>
public sealed class TeamStrategyManager {
    public static readonly IReadOnlyList<string> offensiveStrategyNames = ["BALANCED", "AERIAL ASSAULT", "GROUND & POUND", "GUNSLINGER", "TRENCH WARFARE"];
    public static readonly IReadOnlyList<string> offensiveStrategyDescriptions = [
        "Focus on awareness and execution.", "Focus on catching and route running.", "Focus on tackle breaking and ball security.",
        "Focus on throwing accuracy and power.", "Focus on blocking and discipline.",
    ];
    public static readonly IReadOnlyList<string> defensiveStrategyNames = ["BALANCED", "DEFEND PASS", "DEFEND RUN", "BALL HAWK", "STRIP SACK"];
    public static readonly IReadOnlyList<string> defensiveStrategyDescriptions = [
        "Focus on discipline and awareness.", "Focus on man and zone coverage.", "Focus on tackling and hit power.",
        "Focus on interceptions.", "Focus on block breaking and fumbles.",
    ];

    public void Init() { }
    public void SetOffensiveStrategy(int index) { }
    public void SetDefensiveStrategy(int index) { }
}
