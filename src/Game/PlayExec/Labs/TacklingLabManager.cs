namespace OrvoFootball;

/// <summary>A practice of tackles: one runner, one defender.</summary>
public sealed partial class TacklingLabManager : Window {
    public static TacklingLabManager instance { get => Door<TacklingLabManager>.Value; private set => Door<TacklingLabManager>.Value = value; }

    public PlayerAI runner, defender, qb;
    public bool offenseGoingNorth = true, isRunnerIdle;
    /// <summary>The tackle to practise; with none it is drawn as in a match.</summary>
    public TackleAnimation forceTackleAnimation;

    /// <summary>Whether the next two fields hold, and not the tackle's own values.</summary>
    public bool useLabValuesForTackles = true;
    /// <summary>Where the defender stands and how he is turned, in yards and degrees, seen from the runner.</summary>
    public Vector2 tacklePositionOffset = new(0.14f, 0.7f);
    public float tackleRotationOffset = 180;

    public int defenderStartX, defenderStartZ;
    /// <summary>Whether the runner is a quarterback in the shotgun.</summary>
    public bool doSackAnimations;
    public bool tackleMadeThisPlay;
    public float runnerPosition_X, runnerPosition_Z, defenderPosition_X, defenderPosition_Z;
    public int autoStartTimer;

    protected override void Created() {
        instance = this;
        PersistentData.inLabScene = true;
    }

    /// <summary>Ends the practice, or every match after it would stand still.</summary>
    protected override void Destroyed() => PersistentData.inLabScene = false;

    public void StartPlay() { }
    public void ResetPlay() { }
    public void SetGameSpeed() { }
    public void ChangeDefenderPosition() { }
    /// <summary>Places the defender, in yards.</summary>
    public void SetDefenderPosition(float xPos, float zPos) { }
    public void SetRunnerAction_Run() => isRunnerIdle = false;
    public void SetRunnerAction_Idle() => isRunnerIdle = true;

    /// <summary>Told when the two have touched.</summary>
    public void TackleMade() { }

    public void UpdateMetric1(string text) => metric1_Txt.Text = text;
    public void UpdateMetric2(string text) => metric2_Txt.Text = text;
    public void UpdateMetric3(string text) => metric3_Txt.Text = text;
    public void UpdateMetric4(string text) => metric4_Txt.Text = text;

    public void SetRedMarkerPosition(float x, float z) => SetRedMarkerPosition(x, 0, z);
    public void SetRedMarkerPosition(float x, float y, float z) => redMarker.Position = new(x, y, z);
    public void SetYellowMarkerPosition(float x, float z) => SetYellowMarkerPosition(x, 0, z);
    public void SetYellowMarkerPosition(float x, float y, float z) => yellowMarker.Position = new(x, y, z);
}
