namespace OrvoFootball;

/// <summary>
/// Lets the user set which plays the computer calls for the team: for each down and distance, how often it runs or
/// passes, and how it defends. The window can only be left while the weights of each group add up to 100.
/// </summary>
public sealed partial class PlaySelectionEditor : EditorWindow {
    const int FullWeight = 100, Downs = 4, LastDown = 2 * Downs - 1;
    const string MustAddUp =
        "ALL SECTION WEIGHT VALUES MUST ADD UP TO 100. PLEASE MAKE ADJUSTMENTS TO THE SECTIONS WITH NUMBERS IN RED "
        + "OR GREEN BEFORE LEAVING THIS SCREEN.";
    static readonly string[] downs = ["1ST", "2ND", "3RD", "4TH"];
    static readonly string[] distances = ["CLOSE (0-3", "SHORT (4-7", "MEDIUM (8-11", "LONG (12+"];
    static int LastDistance => distances.Length - 1;
    static readonly (Hint, string)[] legend = [
        (BottomBarManager.Teams, "Down"),
        (Hint.Page, "Distance"),
        (Hint.ChooseUpDown, "Line"),
        (Hint.Choose, "Change"),
    ];

    /// <summary>0 to 3 are the offense's downs, 4 to 7 the defense's.</summary>
    public int downIndex;
    public int distanceIndex;

    protected override TeamPart Part => TeamPart.PlayCalling;
    public override int Legend => BottomBarManager.NumberOf(legend);
    public override Element? FirstFocus => ShownGroups[0].Lines[0].Row;

    bool IsDefense => downIndex >= Downs;
    IReadOnlyList<WeightGroup> ShownGroups => IsDefense ? defense : offense;

    public override void ShowWindow(TeamData team) {
        downIndex = 0;
        distanceIndex = 0;
        base.ShowWindow(team);
        tint.On(new TeamColor(team.GetSecondaryColor(), default).Glow(0.16f));
        teamLogo_Img.Picture = team.GetMediumLogo();
        SetCategoryDisplay();
    }

    public string BuildKey() => TeamPlayCalling.BuildKey(downIndex % Downs, distanceIndex);

    void SetCategoryDisplay() {
        string down = downs[downIndex % Downs];
        string distance = distances[distanceIndex];
        title_Txt.Text = $"{down} AND {distance} YARDS)";
        downSwitch.Text = $"{(IsDefense ? "DEFENSE" : "OFFENSE")} {down} DOWN";
        downSwitch.ShowEnds(isFirst: downIndex == 0, isLast: downIndex == LastDown);
        distanceSwitch.Text = $"{distance})";
        distanceSwitch.ShowEnds(isFirst: distanceIndex == 0, isLast: distanceIndex == LastDistance);
        offensiveList.IsShown = !IsDefense;
        defensiveList.IsShown = IsDefense;
        help_Txt.Text = IsDefense ? DefenseHelp : OffenseHelp;
        foreach (var group in ShownGroups) {
            foreach (var line in group.Lines)
                line.Value = selectedTeamData.PlayCalling.LoadValue(BuildKey() + line.Name);
            group.Refresh();
        }
        MoveFocus();
    }

    /// <summary>Stores a change at once, even if its group does not add up to 100 yet.</summary>
    void ChangeWeight(WeightGroup group, WeightLine line, int weight) {
        if (line.Value == weight) return;
        line.Value = weight;
        selectedTeamData.PlayCalling.SetValue(BuildKey() + line.Name, weight);
        group.Refresh();
        SaveTeamData();
    }

    // ---- going to another down or distance

    public void SetNextDown() => Step(downsBy: 1);
    public void SetPreviousDown() => Step(downsBy: -1);
    public void SetNextDistance() => Step(distancesBy: 1);
    public void SetPreviousDistance() => Step(distancesBy: -1);

    void Step(int downsBy = 0, int distancesBy = 0) {
        if (!CheckWeights()) return;
        int nextDown = Math.Clamp(downIndex + downsBy, 0, LastDown);
        int nextDistance = Math.Clamp(distanceIndex + distancesBy, 0, LastDistance);
        if ((nextDown, nextDistance) == (downIndex, distanceIndex)) return;
        Sounds.PlayTabSwipe();
        downIndex = nextDown;
        distanceIndex = nextDistance;
        SetCategoryDisplay();
    }

    /// <summary>Whether all groups add up to 100. If not, a warning says so.</summary>
    bool CheckWeights() {
        if (ShownGroups.All(group => group.Total == FullWeight)) return true;
        WarningWindowManager.instance.ShowWindow(MustAddUp);
        return false;
    }

    public override void ReturnToPreviousMenu() {
        if (CheckWeights()) base.ReturnToPreviousMenu();
    }

    protected override void Frame() {
        if (!IsInUse) return;
        distanceSwitch.ReadButtons();
        downSwitch.ReadButtons();
    }
}
