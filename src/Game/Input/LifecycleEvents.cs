namespace OrvoFootball;

/// <summary>Lets a scene add calls that run when its node is created, and when it starts.</summary>
public sealed class LifecycleEvents : Component {
    public readonly List<Action> onCreated = [], onStarted = [];

    protected override void Created() => onCreated.ForEach(call => call());
    protected override void Started() => onStarted.ForEach(call => call());
}
