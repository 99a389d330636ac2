namespace OrvoFootball;

/// <summary>The field: its measures and its two directions.</summary>
public partial class FieldManager : Component {
    public static FieldManager instance { get => Door<FieldManager>.Value; private set => Door<FieldManager>.Value = value; }

    /// <summary>From goal line to goal line.</summary>
    public const float FIELD_LENGTH = 48;
    /// <summary>From the middle of the field to its hash marks.</summary>
    public const float DEFAULT_HASH_OFFSET = 1.7f;
    /// <summary>Where a try begins.</summary>
    public static float DEFAULT_PAT_LOCATION => Game.OffenseGoingNorth ? 40.8f : FIELD_LENGTH - 40.8f;

    public bool offenseGoingNorth = true;

    protected override void Created() => instance = this;
}
