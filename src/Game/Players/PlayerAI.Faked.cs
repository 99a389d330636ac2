namespace OrvoFootball;

/// <summary>What a user's side step or spin does to those who are about to tackle him: they run on, a moment too long.</summary>
public partial class PlayerAI {
    /// <summary>From how near he falls for it, and for how long nobody does who has just fallen for one.</summary>
    const float fakeReach = 2.2f, wary = 2;

    double fakedUntil = double.NegativeInfinity;

    bool IsFaked => World.Current.Clock.GameTime < fakedUntil;

    /// <summary>An agile runner wins more time, and from an attentive defender less. Nobody falls for a step towards him.</summary>
    /// <param name="side">To where he steps: 1 is his right, and 0 neither.</param>
    public void FakeTacklers(int side) {
        const float even = 0.42f, perPoint = 0.004f;
        double now = World.Current.Clock.GameTime;
        foreach (var man in Side.Opponent.Men) {
            var way = man.trans.Position - trans.Position;
            if (man.isEngagedInBlock || man.isTackling || now < man.fakedUntil + wary) continue;
            if (way.Length() > fakeReach || Vector3.Dot(way, trans.Forward) < 0 || side * Vector3.Dot(way, trans.Right) > 0) continue;
            man.fakedUntil = now + Math.Clamp(even + perPoint * (agility - man.awareness), 0.2f, 0.6f);
            man.SetTarget(man.trans.Position + 3 * man.trans.Forward);
        }
    }
}
