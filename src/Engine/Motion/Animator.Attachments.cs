namespace OrvoFootball.Engine;

/// <summary>
/// Points that the body carries, such as a hand with the ball. The rules read them in each step, so they are posed apart from what
/// a window draws, to be the same without one, and no more of the body is posed than the point hangs on.
/// </summary>
public sealed partial class Animator {
    readonly Pose held;
    readonly Figure body;
    readonly Dictionary<string, Node> attached = [];
    /// <summary>The steps in which <see cref="held"/> and all of <see cref="body"/> were found last.</summary>
    long shaped = -1, placed = -1;

    /// <summary>A point that the body carries, such as "rightHandFinger": a node that other nodes can hang on.</summary>
    public Node Attachment(string name) {
        if (attached.TryGetValue(name, out var node)) return node;
        var place = motions.Skeleton.Attachments.FirstOrDefault(a => a.Name == name)
            ?? throw new ArgumentException($"Nothing is attached at '{name}'.", nameof(name));
        return attached[name] = new Node { Name = name, Parent = Root, Follows = new Carried(this, place).At };
    }

    /// <summary>Remembers where a point is: a node that hangs on it asks several times in a step.</summary>
    sealed class Carried(Animator man, Attachment place) {
        long asked = -1;
        Bone found;

        public Bone At(float share) {
            if (share < 1) return Sized(man.Draw(share).At(place));
            if (asked != man.steps) (asked, found) = (man.steps, Sized(man.Find(place)));
            return found;
        }

        Bone Sized(Bone bone) => bone with { Position = bone.Position * man.Height };
    }

    Bone Find(Attachment place) {
        if (shaped != steps) Shape(held, 1);
        shaped = steps;
        if (placed != steps) {
            float weight = HandsWeight(1);
            if (weight <= 0) {
                body.Take(held, place.Joint);
                return body.At(place);
            }
            Place(body, held, weight, 1);
            placed = steps;
        }
        return body.At(place);
    }
}
