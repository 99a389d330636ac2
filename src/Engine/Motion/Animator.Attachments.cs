namespace OrvoFootball.Engine;

// Points that the body carries, such as the hand with the ball. The window shows them on the drawn body. The
// rules read them in each step, and must get the same without a window: for them, a separate body is posed, with
// as few joints as possible.
public sealed partial class Animator {
    readonly Pose carryPose;
    readonly Figure carryFigure;
    readonly Dictionary<string, Node> attached = [];
    /// <summary>
    /// The steps in which <see cref="carryPose"/> and all of <see cref="carryFigure"/> were last worked out.
    /// </summary>
    long carryPoseStep = -1, carryFigureStep = -1;

    /// <summary>
    /// A point that the body carries, such as "rightHandFinger", as a node to which others can be attached.
    /// </summary>
    public Node Attachment(string name) {
        if (attached.TryGetValue(name, out var node)) return node;
        var place = motions.Skeleton.Attachments.FirstOrDefault(a => a.Name == name)
            ?? throw new ArgumentException($"Nothing is attached at '{name}'.", nameof(name));
        return attached[name] = new Node { Name = name, Parent = Root, Follows = new Carried(this, place).At };
    }

    /// <summary>Keeps a point's place for the whole step, because attached nodes ask for it several times.</summary>
    sealed class Carried(Animator man, Attachment place) {
        long foundStep = -1;
        Bone found;

        public Bone At(float share) {
            if (share < 1) return Sized(man.Draw(share).At(place));
            if (foundStep != man.stepCount) {
                found = Sized(man.PlacePoint(place));
                foundStep = man.stepCount;
            }
            return found;
        }

        Bone Sized(Bone bone) => bone with { Position = bone.Position * man.Height };
    }

    Bone PlacePoint(Attachment place) {
        if (carryPoseStep != stepCount) MakePose(carryPose, 1);
        carryPoseStep = stepCount;
        if (carryFigureStep != stepCount) {
            float weight = HandsWeight(1);
            if (weight <= 0) {
                carryFigure.SetPose(carryPose, place.Joint);
                return carryFigure.At(place);
            }
            PoseFigure(carryFigure, carryPose, weight, 1);
            carryFigureStep = stepCount;
        }
        return carryFigure.At(place);
    }
}
