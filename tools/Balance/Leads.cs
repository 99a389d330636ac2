namespace OrvoFootball.Tools.Balance;

/// <summary>
/// Men who lead a run or pull for it: whether they are ahead of the runner at the line, and whom they block.
/// </summary>
static class Leads {
    public static void Report(int count, int seed, bool lists) {
        var runs = ManyGames.Run(Enumerable.Range(0, count), number => {
            var (play, probe) = Trenches.Watch(new(seed, number, Kind.Run), 0, new LeadProbe());
            return (Play: play, probe.Seen);
        }).Where(run => run.Seen.Count > 0).ToList();
        if (lists) {
            foreach (var (play, seen) in runs)
                Console.WriteLine($"{play.Situation.Number,4} {play.Offense} ({play.Concept}), {play.Yards:0.0} yards: "
                    + string.Join("; ", seen));
        }
        foreach (var leads in runs.SelectMany(run => run.Seen.Select(lead => (run.Play, Lead: lead)))
            .GroupBy(lead => (lead.Lead.Who, lead.Play.Concept))
            .OrderByDescending(leads => leads.Count())) {
            double Share(Func<LeadProbe.Note, bool> isMeant) =>
                100.0 * leads.Count(lead => isMeant(lead.Lead)) / leads.Count();
            Console.WriteLine($"{leads.Key.Who,-8}{leads.Key.Concept,-32}{leads.Count(),5}: "
                + $"leads {Share(lead => lead.Leads),3:0} %, "
                + $"blocks in time {Share(lead => lead.BlocksInTime),3:0} %, "
                + $"late {Share(lead => lead.Blocked is not null && lead.IsLate),3:0} %, "
                + $"one or the other {Share(lead => lead.Leads || lead.BlocksInTime),3:0} %; "
                + $"{leads.Average(lead => lead.Play.Yards):0.0} yards");
        }
    }
}

/// <summary>Watches the pulling linemen and lead blockers of a run.</summary>
sealed class LeadProbe : Component {
    /// <param name="Ahead">Yards to the side of the runner and ahead of him, as he reaches the line.</param>
    /// <param name="IsLate">Whether he blocked nobody until the runner was past the line.</param>
    public readonly record struct Note(string Who, Vector2? Ahead, Position? Blocked, bool IsLate) {
        public bool Leads => Ahead is { X: < 3, Y: > -0.5f and < 6 };
        public bool BlocksInTime => Blocked is not null && !IsLate;

        public override string ToString() {
            string where = Ahead is { } at ? $"{at.Y:0.0} ahead {at.X:0.0} aside" : "never there";
            return $"{Who} {where}, blocks {Blocked?.ToString() ?? "nobody"}";
        }
    }

    readonly List<PlayerAI> men = [];
    bool hasCrossed;

    public List<Note> Seen { get; } = [];

    protected override int Order => 904;

    protected override void FixedStep() {
        if (!Game.IsPlayActive) return;
        if (men.Count == 0) {
            foreach (var man in Game.OffensivePlayers) {
                if (!IsLeading(man)) continue;
                men.Add(man);
                string who = man.indexInFormation < Slots.LinemenCount ? "puller" : "lead";
                Seen.Add(new(who, Ahead: null, Blocked: null, IsLate: false));
            }
            // Any man in the list ends the search on a run that nobody leads.
            if (men.Count == 0) men.Add(Game.OffensivePlayers[Slots.Passer]);
        }
        if (Seen.Count == 0) return;
        bool crosses = !hasCrossed && PlayersManager.instance.ballHolderScript is { onOffense: true } carrier
            && FieldManager.IsBeyondLineOfScrimmage(carrier.trans.Position.Z + FieldManager.ONE_YARD_FORWARD);
        for (int i = 0; i < men.Count; i++) {
            if (Seen[i].Blocked is null && men[i] is { isEngagedInBlock: true, inBlockWith: { } other })
                Seen[i] = Seen[i] with { Blocked = other.playerPosition, IsLate = hasCrossed };
            if (!crosses) continue;
            var way = men[i].trans.Position - PlayersManager.instance.ballHolderScript!.trans.Position;
            Seen[i] = Seen[i] with {
                Ahead = new(MathF.Abs(way.X) / FieldManager.ONE_YARD,
                    way.Z * Game.OffensiveFieldDirection / FieldManager.ONE_YARD)
            };
        }
        hasCrossed |= crosses;
    }

    /// <summary>Whether he pulls for the run, or blocks for it from the backfield.</summary>
    static bool IsLeading(PlayerAI man) {
        if (man.offensiveAssignment != OffensiveAssignment.BlockNearBallHolder || man.IsQB()) return false;
        if (man.IsPullingLineman()) return true;
        float depth = MathF.Abs(man.trans.Position.Z - MatchManager.instance.ballOn);
        return man.indexInFormation > Slots.Passer
            && FieldManager.IsInTackleBox(man.trans.Position.X)
            && depth > 3 * FieldManager.ONE_YARD;
    }
}
