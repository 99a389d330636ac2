namespace OrvoFootball;

/// <summary>The ball: where it is, who has it, how it flies.</summary>
public partial class BallManager : Component {
    public static BallManager instance { get => Door<BallManager>.Value; private set => Door<BallManager>.Value = value; }

    protected override void Created() => instance = this;
}
