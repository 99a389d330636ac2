namespace OrvoFootball.Tools.Balance;

/// <summary>Tells what each man does at some moments of a play: for the question why he stands there.</summary>
static class Tracer {
    const double Longest = 90, Every = 0.2;

    public static void Tell(Situation situation, double from, double until) {
        using var game = Scenes.Headless(situation.Seed);
        situation.Begin(game);
        if (!game.RunUntil(() => PlayManager.instance.playActive, Longest)) return;
        double snap = game.Clock.GameTime;
        game.RunFor(from);
        for (double now = from; now <= until; now += Every) {
            Console.WriteLine($"{game.Clock.GameTime - snap:0.00} s: ball {BallManager.instance.ballState}{(Game.IsTurnover ? ", turnover" : "")}"
                + (Game.IsPlayActive ? "" : ", over"));
            foreach (var man in Game.OffensivePlayers.Concat(Game.DefensivePlayers)) Console.WriteLine(Line(man));
            game.RunFor(Every);
        }
    }

    static string Line(PlayerAI man) {
        var (place, way) = (man.trans.Position, man.target - man.trans.Position);
        string order = man.onOffense ? $"{man.offensiveAssignment}" : $"{man.defensiveAssignment}";
        return $"{Name(man),3} {man.formationPosition,3} at {place.X,6:0.0} {place.Z,5:0.0}  goes {way.X,6:0.0} {way.Z,5:0.0}  "
            + $"{man.capCollider.Velocity.Length():0.0} a second  "
            + $"{man.anim.State,-26} {order,-20} blocks {Name(man.inBlockWith),3} after {Name(man.blockTarget),3}"
            + (man == PlayersManager.instance.ballHolderScript ? "  has the ball" : "");
    }

    internal static string Name(PlayerAI? man) => man is null ? "-" : $"{(man.onOffense ? 'o' : 'd')}{man.indexInFormation}";
}
