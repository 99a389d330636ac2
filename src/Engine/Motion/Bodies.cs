using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>All bodies of a game: they push each other apart and tell who touches whom, in the order in which they were added.</summary>
public sealed class Bodies {
    /// <summary>Bodies this far apart still touch: those that were pushed apart in the last step.</summary>
    const float Skin = 0.01f;

    readonly List<Body> bodies = [];
    readonly HashSet<(Body, Body)> ignored = [];
    Vector2[] places = [];
    List<(Body A, Body B)> contacts = [], before = [];
    readonly World world;
    int given;

    internal Bodies(World world) => this.world = world;

    public Body Add(Node node, float radius) {
        var body = new Body(node, radius, given++);
        bodies.Add(body);
        return body;
    }

    /// <summary>Two bodies that pass through each other, until they are told otherwise.</summary>
    public void Ignore(Body a, Body b, bool ignore) {
        var pair = a.Number < b.Number ? (a, b) : (b, a);
        if (ignore) ignored.Add(pair);
        else ignored.Remove(pair);
    }

    /// <summary>All bodies meet again.</summary>
    public void IgnoreNone() => ignored.Clear();

    /// <summary>The nearest body that a ray meets, seen from above; not those that it begins in.</summary>
    public Body? Ray(Vector3 from, Vector3 direction, float length) {
        var way = new Vector2(direction.X, direction.Z);
        float flat = way.Length() / MathF.Max(direction.Length(), 1e-6f);
        if (flat < 1e-6f) return null;
        way = Vector2.Normalize(way);
        float nearest = length * flat;
        Body? hit = null;
        foreach (var body in bodies) {
            if (!IsThere(body)) continue;
            var to = Flat(body.Node.Position) - new Vector2(from.X, from.Z);
            float along = Vector2.Dot(to, way), inside = body.Radius * body.Radius - (to.LengthSquared() - along * along);
            if (along <= 0 || inside <= 0 || to.LengthSquared() <= body.Radius * body.Radius) continue;
            float distance = along - MathF.Sqrt(inside);
            if (distance > nearest) continue;
            (nearest, hit) = (distance, body);
        }
        return hit;
    }

    static bool IsThere(Body body) => body.IsOn && body.Node.IsActiveInTree;
    static Vector2 Flat(Vector3 place) => new(place.X, place.Z);

    internal void BeginStep(long step) {
        for (int i = bodies.Count - 1; i >= 0; i--) {
            if (bodies[i].Node.IsDestroyed) bodies.RemoveAt(i);
            else bodies[i].Node.NoteStep(step);
        }
    }

    internal void Step(long step) {
        if (places.Length < bodies.Count) places = new Vector2[bodies.Count];
        for (int i = 0; i < bodies.Count; i++) places[i] = Flat(bodies[i].Node.Position);
        (contacts, before) = (before, contacts);
        contacts.Clear();
        for (int i = 0; i < bodies.Count; i++) {
            if (!IsThere(bodies[i])) continue;
            for (int j = i + 1; j < bodies.Count; j++) {
                float reach = bodies[i].Radius + bodies[j].Radius + Skin;
                var way = places[j] - places[i];
                if (way.LengthSquared() < reach * reach && IsThere(bodies[j])) Meet(i, j, way, reach - Skin);
            }
        }
        foreach (var body in bodies) body.Velocity = body.Node.StepWay(step) / World.StepSeconds;
        Tell();
    }

    void Meet(int i, int j, Vector2 way, float apart) {
        if (ignored.Contains((bodies[i], bodies[j]))) return;
        contacts.Add((bodies[i], bodies[j]));
        float distance = way.Length();
        if (distance >= apart) return;
        // Two on the same spot part across the field.
        var push = (distance > 1e-5f ? way / distance : Vector2.UnitX) * ((apart - distance) / 2);
        Push(i, -push);
        Push(j, push);
    }

    void Push(int i, Vector2 way) {
        places[i] += way;
        bodies[i].Node.Position += new Vector3(way.X, 0, way.Y);
    }

    /// <summary>Both lists are in the order of the bodies, so one walk through the old one finds what is new.</summary>
    void Tell() {
        int old = 0;
        foreach (var (a, b) in contacts) {
            while (old < before.Count && (before[old].A.Number, before[old].B.Number).CompareTo((a.Number, b.Number)) < 0) old++;
            bool isNew = old >= before.Count || before[old] != (a, b);
            Tell(a, b, isNew);
            Tell(b, a, isNew);
        }
    }

    void Tell(Body body, Body other, bool isNew) {
        try {
            if (isNew) body.Touched?.Invoke(other);
            body.Touching?.Invoke(other);
        } catch (Exception failure) when (!world.Host.FailuresEndTheRun) {
            world.Failed(body, failure);
        }
    }
}
