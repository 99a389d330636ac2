namespace Wendrix;

/// <summary>The state of a ragdoll, as far as a recording needs it.</summary>
public interface IRagdollController {
    /// <summary>0 while the ragdoll is active.</summary>
    int mode { get; }
    /// <summary>How closely the man follows the ragdoll, from 0 to 1.</summary>
    float mappingWeight { get; }
}

/// <summary>Records the movement of one node, and moves the node's copy in the same way.</summary>
public sealed class ROVU_Slave : Component {
    /// <summary>The node's position and rotation in the world, frame by frame.</summary>
    public sealed class Frames {
        public readonly List<Vector3> position = [];
        public readonly List<Quaternion> rotation = [];
    }

    public ROVU_Master? master;
    /// <summary>The ragdoll's node, recorded instead of the man's own while the ragdoll moves him.</summary>
    public Node? slaveOverride;
    public IRagdollController? ragdollController;
    public Frames rec = new();
    /// <summary>The finished takes.</summary>
    public readonly List<Frames> savedRec = [];
    public Node? clone;
    Tween? tween;

    public void AssignMaster(ROVU_Master m) {
        Unsubscribe();
        master = m;
        Subscribe();
    }

    protected override void Enabled() => Subscribe();
    protected override void Disabled() => Unsubscribe();

    void Subscribe() {
        if (master is null) return;
        master.RecordFrameEvent += ragdollController is null ? RecordFrame : RecordFrameSpecial;
        master.PlayFrameEvent += PlayFrame;
    }

    void Unsubscribe() {
        if (master is null) return;
        master.RecordFrameEvent -= RecordFrame;
        master.RecordFrameEvent -= RecordFrameSpecial;
        master.PlayFrameEvent -= PlayFrame;
    }

    public void RecordFrame() => Record(Node);
    public void RecordFrameSpecial() =>
        Record(ragdollController is { mode: 0, mappingWeight: >= 0.5f } ? slaveOverride ?? Node : Node);

    void Record(Node node) {
        rec.position.Add(node.Position);
        rec.rotation.Add(node.Rotation);
    }

    public void SaveLastRecording() {
        savedRec.Add(rec);
        rec = new();
    }

    /// <summary>Puts the copy where the node was when the take began.</summary>
    internal void Show(Node copy, int take) {
        clone = copy;
        copy.Position = savedRec[take].position[0];
        copy.Rotation = savedRec[take].rotation[0];
    }

    internal void Stop() => tween?.Stop();

    /// <summary>Starts moving the copy to the next frame, or to the one before.</summary>
    public void PlayFrame() {
        var engine = ROVU_Engine.instance;
        var take = savedRec[engine.replayIndex];
        int from = engine.frame;
        int to = from + (engine.IsForward ? 1 : -1);
        if (to < 0 || to >= take.position.Count) return;
        Stop();
        float seconds = engine.timeStep;
        float lead = engine.SecondsBeforeStep;
        tween = World.Current.Tween(seconds + lead, share => {
            float shareOfStep = share < 1 ? (share * (seconds + lead) - lead) / seconds : 1;
            clone!.Position = Vector3.Lerp(take.position[from], take.position[to], shareOfStep);
            clone.Rotation = Quaternion.Lerp(take.rotation[from], take.rotation[to], shareOfStep);
        }, Ease.Linear);
    }
}
