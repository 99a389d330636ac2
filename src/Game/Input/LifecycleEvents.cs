namespace OrvoFootball;

/// <summary>Lets a scene give calls for two moments in the life of a node.</summary>
public sealed class LifecycleEvents : Component {
    public readonly List<Action> onCreated = [], onStarted = [];

    protected override void Created() => onCreated.ForEach(call => call());
    protected override void Started() => onStarted.ForEach(call => call());
}
