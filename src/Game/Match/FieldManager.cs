namespace OrvoFootball;

/// <summary>The field: its measures, its two directions, and what is put on it.</summary>
public partial class FieldManager : Component {
    public static FieldManager instance {
        get => Door<FieldManager>.Value;
        private set => Door<FieldManager>.Value = value;
    }

    sealed class Statics {
        public float hashOffset, tempBallPos;
    }

    /// <summary>Whether the team that had the ball at the snap attacks the northern goal.</summary>
    public bool offenseGoingNorth = true;

    protected override void Created() {
        instance = this;
        // 0 means not looked up yet: each home team has hash marks of its own.
        HASH_OFFSET = 0;
    }

    protected override void Started() {
        // A match that starts from a scenario already has its line to gain.
        if (!PersistentData.inLabScene && !PersistentData.startedFromGameScene) SetFirstDownAndFirstDownLine();
    }
}
