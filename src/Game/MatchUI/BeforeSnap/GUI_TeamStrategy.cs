namespace OrvoFootball;

/// <summary>The view in which a user chooses a strategy for his side.</summary>
public sealed class GUI_TeamStrategy {
    readonly Element mainWindow_GO;
    Element strategyTitle_Txt = null!, strategyDescription_Txt = null!;
    TeamStrategyManager teamStrategyManager = new();
    bool isOffense;
    int currentStrategyIndex;
    IReadOnlyList<string> strategyNames = [], strategyDescriptions = [];

    public const float Height = 142;

    /// <param name="step">Called with 1 for the next strategy, and -1 for the one before.</param>
    /// <param name="acceptHint">The button or key that accepts the strategy.</param>
    public GUI_TeamStrategy(Layout ui, Action<int> step, Action accept, Hint acceptHint) {
        mainWindow_GO = ui.Place(new(0, 696 - Height), new(364, Height), card => {
            card.Box(new(Theme.White) { Underline = Theme.Blue, UnderlineHeight = 4 }, choice => {
                var name = choice.Text(out strategyTitle_Txt, "", "h22")
                    .At(40, 0).Sized(256, 44)
                    .Aligned(Align.Middle).Colored(Theme.Night);
                name.Pressed = accept;
                name.IsPointerOnly = true;
                name.Look = Theme.BareButton with { Lit = Theme.None };
                AddArrow(choice, Icon.Left, 0, () => step(-1));
                AddArrow(choice, Icon.Right, 296, () => step(1));
            }).At(14, 12).Sized(336, 44);
            card.Text(out strategyDescription_Txt, "", "body").At(14, 70).Wide(336);
            card.Text("No effect yet", "label").Colored(Theme.Dim).At(14, 108).Wide(336).Aligned(Align.End);
            var select = card.Row(inside => {
                inside.Hint(acceptHint);
                inside.Text("Select", "c17");
            }).Gap(10).Padded(6, 0).Items(Align.Start, Align.Middle).At(8, 100).High(34);
            select.Pressed = accept;
            select.IsPointerOnly = true;
        }).Hidden();

        static void AddArrow(Layout choice, Icon icon, float x, Action pressed) {
            var arrow = choice.Place(new(x, 0), new(40, 44),
                place => place.Icon(icon, 14).At(13, 15).Colored(Theme.Blue));
            arrow.Pressed = pressed;
            arrow.IsPointerOnly = true;
        }
    }

    public void Init(bool offensiveWindow) {
        isOffense = offensiveWindow;
        currentStrategyIndex = 0;
        teamStrategyManager = new();
        if (isOffense) {
            strategyNames = TeamStrategyManager.offensiveStrategyNames;
            strategyDescriptions = TeamStrategyManager.offensiveStrategyDescriptions;
        } else {
            strategyNames = TeamStrategyManager.defensiveStrategyNames;
            strategyDescriptions = TeamStrategyManager.defensiveStrategyDescriptions;
        }
        ShowStrategy();
    }

    public void ShowWindow() => mainWindow_GO.IsShown = true;
    public void HideWindow() => mainWindow_GO.IsShown = false;
    public void ToggleWindow() => mainWindow_GO.IsShown = !mainWindow_GO.IsShown;
    public bool IsVisible() => mainWindow_GO.IsShown;

    public void ShowNextStrategy() => StepStrategy(1);
    public void ShowPreviousStrategy() => StepStrategy(-1);

    void StepStrategy(int by) {
        currentStrategyIndex = (currentStrategyIndex + by + strategyNames.Count) % strategyNames.Count;
        ShowStrategy();
    }

    void ShowStrategy() {
        strategyTitle_Txt.Text = strategyNames[currentStrategyIndex];
        strategyDescription_Txt.Text = strategyDescriptions[currentStrategyIndex];
    }

    public void ApplyCurrentStrategy() {
        if (isOffense) teamStrategyManager.SetOffensiveStrategy(currentStrategyIndex);
        else teamStrategyManager.SetDefensiveStrategy(currentStrategyIndex);
        HideWindow();
        // The other user may still be choosing a coverage or a route.
        if (!GUI_PrePlayWindow.IsPlayChanging) MatchManager.instance.AllowSnap(0);
    }
}

/// <summary>The list of strategies. Choosing one has no effect in the match.</summary>
public sealed class TeamStrategyManager {
    public static readonly IReadOnlyList<string> offensiveStrategyNames =
        ["BALANCED", "AERIAL ASSAULT", "GROUND & POUND", "GUNSLINGER", "TRENCH WARFARE"];
    public static readonly IReadOnlyList<string> offensiveStrategyDescriptions = [
        "Focus on awareness and execution.",
        "Focus on catching and route running.",
        "Focus on tackle breaking and ball security.",
        "Focus on throwing accuracy and power.",
        "Focus on blocking and discipline.",
    ];
    public static readonly IReadOnlyList<string> defensiveStrategyNames =
        ["BALANCED", "DEFEND PASS", "DEFEND RUN", "BALL HAWK", "STRIP SACK"];
    public static readonly IReadOnlyList<string> defensiveStrategyDescriptions = [
        "Focus on discipline and awareness.",
        "Focus on man and zone coverage.",
        "Focus on tackling and hit power.",
        "Focus on interceptions.",
        "Focus on block breaking and fumbles.",
    ];

    public void Init() { }
    public void SetOffensiveStrategy(int index) { }
    public void SetDefensiveStrategy(int index) { }
}
