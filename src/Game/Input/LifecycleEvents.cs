namespace OrvoFootball;

/// <summary>Lets a scene add calls for when a node is created and when it is started.</summary>
public sealed class LifecycleEvents : Component {
    public readonly List<Action> onCreated = [], onStarted = [];

    protected override void Created() => onCreated.ForEach(call => call());
    protected override void Started() => onStarted.ForEach(call => call());
}
