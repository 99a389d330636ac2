using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>What a window sees of a body beyond what the rules know of it: feet stay where they stand, and men don't pass through each other.</summary>
public sealed partial class Animator {
    readonly Figure figure;
    readonly Foot[] feet;
    /// <summary>Where the parts of his trunk are in the world that others can run into, before anybody pushes him.</summary>
    readonly Vector3[] trunk;
    /// <summary>How far others push him aside in the picture.</summary>
    Vector3 push;
    (long Step, float Share) posed = (-1, 0), drawn = (-1, 0);

    /// <summary>The body as it is drawn now, between the last two fixed steps.</summary>
    public Figure Figure() => Draw(world.Clock.StepShare);

    internal Figure Draw(float share) {
        if (drawn == (steps, share)) return figure;
        PoseTrunk(share);
        drawn = posed;
        var (place, turn) = Root.At(world.Clock, share);
        // Not all at once, or he would twitch where many meet.
        push += (Push(share) - push) * 0.5f;
        if (push.LengthSquared() > 1e-6f) figure.Move(Vector3.Transform(push, Quaternion.Inverse(turn)) / Height);
        Stand(place, turn);
        return figure;
    }

    /// <summary>Where a foot stays behind, he sinks over it, unless he is on his knees already.</summary>
    void Stand(Vector3 place, Quaternion turn) {
        const float deepest = 0.1f, knee = 0.08f;
        float room = deepest, deep = 0;
        foreach (var foot in feet) room = Math.Clamp(foot.KneeHeight(figure) - knee, 0, room);
        foreach (var foot in feet) {
            // A man who lies stands on nothing.
            foot.Hold(figure, place, turn, Height, room / deepest, shown.Lies < 0.2f, !Array.Exists(feet, other => other.IsStepping));
            deep = MathF.Max(deep, foot.Missing(figure));
        }
        if (deep > 0) figure.Lift(-MathF.Min(deep, room));
        foreach (var foot in feet) foot.Put(figure);
    }

    void PoseTrunk(float share) {
        if (posed == (steps, share)) return;
        posed = (steps, share);
        Shape(shown, share);
        Place(figure, shown, HandsWeight(share), share);
        var (place, turn) = Root.At(world.Clock, share);
        var parts = motions.Skeleton.Trunk;
        for (int i = 0; i < parts.Length; i++) trunk[i] = place + Vector3.Transform(figure.Bones[parts[i].Joint].At(parts[i].Place) * Height, turn);
    }

    /// <summary>How far he gives way to those who are in the same place: each of two men half of what it takes until they touch.</summary>
    Vector3 Push(float share) {
        const float near = 0.9f, most = 0.22f;
        var all = Vector3.Zero;
        foreach (var other in world.Animators.All) {
            var way = Root.Position - other.Root.Position;
            if (way.LengthSquared() > near * near || other == this || !other.Root.IsActiveInTree) continue;
            other.PoseTrunk(share);
            all += Push(other, way);
        }
        float length = all.Length();
        return length > most ? all * (most / length) : all;
    }

    Vector3 Push(Animator other, Vector3 way) {
        var parts = motions.Skeleton.Trunk;
        way += trunk[0] - other.trunk[0];
        way.Y = 0;
        if (way.LengthSquared() < 1e-4f) return default;
        way = Vector3.Normalize(way);
        float deepest = 0;
        for (int i = 0; i < parts.Length; i++) {
            for (int j = 0; j < parts.Length; j++) {
                var apart = trunk[i] - other.trunk[j];
                float along = Vector3.Dot(apart, way), reach = parts[i].Radius * Height + parts[j].Radius * other.Height;
                float rest = reach * reach - (apart.LengthSquared() - along * along);
                if (rest > 0) deepest = MathF.Max(deepest, MathF.Sqrt(rest) - along);
            }
        }
        return way * (deepest / 2);
    }
}
