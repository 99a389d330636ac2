using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>
/// All bodies of a game. They push each other apart and report who touches whom, in the order in which they were added.
/// </summary>
public sealed class Bodies {
    /// <summary>
    /// Bodies up to this far apart still touch, in units, because the last step has pushed them apart.
    /// </summary>
    const float ContactMargin = 0.01f;
    /// <summary>
    /// Longest push in a step, in units, for each of two equally heavy bodies, if one of them
    /// is off and only gives way.
    /// </summary>
    const float MostGiveWayPerStep = 0.016f;
    /// <summary>
    /// How far a body can be pushed in a step, in units, even by several others. More would look like a jump; the rest
    /// follows in the next steps.
    /// </summary>
    const float MostPushPerStep = 0.3f;

    struct Disc {
        public Body Body;
        public Vector2 Place;
        public float Radius, Height, Weight;
        public bool IsOn, IsPushed;
    }

    readonly record struct Contact(long Pair, Body A, Body B);

    readonly List<Body> bodies = [];
    readonly HashSet<(Body, Body)> ignored = [];
    Disc[] discs = [];
    int discCount;
    List<Contact> contacts = [], lastContacts = [];
    readonly World world;
    int nextNumber;

    internal Bodies(World world) => this.world = world;

    public Body Add(Node node, float radius) {
        var body = new Body(node, radius, nextNumber++);
        bodies.Add(body);
        return body;
    }

    /// <summary>The body on a node; null if there is none.</summary>
    public Body? Of(Node node) => bodies.Find(body => body.Node == node);

    /// <summary>Lets two bodies pass through each other, or makes them collide again.</summary>
    public void Ignore(Body a, Body b, bool ignore) {
        var pair = a.Number < b.Number ? (a, b) : (b, a);
        if (ignore) ignored.Add(pair);
        else ignored.Remove(pair);
    }

    /// <summary>Lets all bodies collide again.</summary>
    public void IgnoreNone() => ignored.Clear();

    /// <summary>
    /// The nearest body that a ray hits, seen from above. Bodies in which the ray begins don't count.
    /// </summary>
    public Body? Ray(Vector3 from, Vector3 direction, float length) {
        var fromAbove = new Vector2(direction.X, direction.Z);
        float levelShare = fromAbove.Length() / MathF.Max(direction.Length(), 1e-6f);
        if (levelShare < 1e-6f) return null;
        fromAbove = Vector2.Normalize(fromAbove);
        float nearest = length * levelShare;
        Body? hit = null;
        foreach (var body in bodies) {
            if (!Collides(body)) continue;
            var to = GroundPosition(body.Node.Position) - new Vector2(from.X, from.Z);
            float along = Vector2.Dot(to, fromAbove);
            float inside = body.Radius * body.Radius - (to.LengthSquared() - along * along);
            if (along <= 0 || inside <= 0 || to.LengthSquared() <= body.Radius * body.Radius) continue;
            float distance = along - MathF.Sqrt(inside);
            if (distance > nearest) continue;
            nearest = distance;
            hit = body;
        }
        return hit;
    }

    static bool Collides(Body body) => body.IsOn && body.Node.IsActiveInTree;
    static Vector2 GroundPosition(Vector3 place) => new(place.X, place.Z);

    internal void BeginStep(long step) {
        for (int i = bodies.Count - 1; i >= 0; i--) {
            if (bodies[i].Node.IsDestroyed) bodies.RemoveAt(i);
            else bodies[i].Node.BeginStep(step);
        }
    }

    internal void Step(long step) {
        GatherDiscs();
        (contacts, lastContacts) = (lastContacts, contacts);
        contacts.Clear();

        var discs = this.discs.AsSpan(0, discCount);
        for (int i = 0; i < discs.Length; i++) {
            for (int j = i + 1; j < discs.Length; j++) {
                float reach = discs[i].Radius + discs[j].Radius + ContactMargin;
                var way = discs[j].Place - discs[i].Place;
                if (way.LengthSquared() < reach * reach)
                    Collide(ref discs[i], ref discs[j], way, reach - ContactMargin);
            }
        }

        foreach (ref var disc in discs) if (disc.IsPushed) Push(disc);
        foreach (var body in bodies) body.Velocity = body.Node.MovementIn(step) / World.StepSeconds;
        Report();
    }

    static void Push(in Disc disc) {
        var from = GroundPosition(disc.Body.Node.Position);
        var way = disc.Place - from;
        float length = way.Length();
        var place = length > MostPushPerStep ? from + way * (MostPushPerStep / length) : disc.Place;
        disc.Body.Node.Position = new(place.X, disc.Height, place.Y);
    }

    /// <summary>
    /// Copies the active bodies into one array. It is faster to search, and searching takes most of the time of a step.
    /// </summary>
    void GatherDiscs() {
        if (discs.Length < bodies.Count) discs = new Disc[bodies.Count * 2];
        discCount = 0;
        foreach (var body in bodies) {
            if (!Collides(body) && !(body.GivesWay && body.Node.IsActiveInTree)) continue;
            var place = body.Node.Position;
            discs[discCount++] = new() {
                Body = body,
                Place = GroundPosition(place),
                Height = place.Y,
                Radius = body.Radius,
                Weight = body.Weight,
                IsOn = body.IsOn,
            };
        }
    }

    void Collide(ref Disc a, ref Disc b, Vector2 way, float apart) {
        if (ignored.Count > 0 && ignored.Contains((a.Body, b.Body))) return;
        bool areOn = a.IsOn && b.IsOn;
        if (areOn) contacts.Add(new((long)a.Body.Number << 32 | (uint)b.Body.Number, a.Body, b.Body));
        float distance = way.Length();
        if (distance >= apart) return;
        // Two bodies on the same spot are pushed apart across the field.
        var direction = distance > 1e-5f ? way / distance : Vector2.UnitX;
        var push = direction * MathF.Min((apart - distance) / 2, areOn ? apart : MostGiveWayPerStep);
        // The heavier body gives way less.
        float share = 2 * a.Weight / (a.Weight + b.Weight);
        a.Place -= push * (2 - share);
        b.Place += push * share;
        a.IsPushed = b.IsPushed = true;
    }

    /// <summary>
    /// Reports all contacts. Both lists are in the order of the bodies, so one pass through the
    /// old one finds the new ones.
    /// </summary>
    void Report() {
        int old = 0;
        foreach (var (pair, a, b) in contacts) {
            while (old < lastContacts.Count && lastContacts[old].Pair < pair) old++;
            bool isNew = old >= lastContacts.Count || lastContacts[old].Pair != pair;
            Report(a, b, isNew);
            Report(b, a, isNew);
        }
    }

    void Report(Body body, Body other, bool isNew) {
        try {
            if (isNew) body.Touched?.Invoke(other);
            body.Touching?.Invoke(other);
        } catch (Exception failure) when (!world.Host.FailuresEndTheRun) {
            world.LogFailure(body, failure);
        }
    }
}
