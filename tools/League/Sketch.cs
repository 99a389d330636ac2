using System.Globalization;

namespace OrvoFootball.Tools.League;

/// <summary>
/// A player before his rating is decided: his body, his age, and his strengths and weaknesses within his role.
/// </summary>
sealed class Sketch {
    /// <summary>An attribute below this does not matter for the role, and does not change with his rating.</summary>
    const float LeastRelevant = 55;

    static readonly string[] Names = [.. TeamData.attributeAbbreviations];

    /// <summary>Lowest rating of a kicker or punter. Kicking is his only job, so he must be decent at it.</summary>
    public const int LeastKicker = 65;

    /// <summary>
    /// Higher values would give runners 6 yards a run, and the same passer would lead the league year after year.
    /// </summary>
    const int BestTackleBreaking = 88, BestPotentialOfYoungPasser = 94;

    readonly float[] shape = new float[Names.Length];
    readonly float[] growth = new float[Names.Length];
    readonly Position ratedPosition;
    readonly int roomToGrow;

    public PlayerData Player { get; }
    public int Overall { get; private set; }

    public Sketch(Row role, Row? build, int age, int roomToGrow, Dice dice) {
        this.roomToGrow = roomToGrow;
        ratedPosition = Enum.Parse<Position>(role["rated"]);
        var changes = build?.Words("changes").Select(Change.Parse)
            .ToDictionary(change => change.Name, change => change.Amount) ?? [];
        for (int i = 0; i < shape.Length; i++) {
            string name = Names[i];
            float usual = role.Int(name);
            growth[i] = usual < LeastRelevant ? 0 : GrowthOf(name);
            float spread = name is "SPD" or "HTP" or "KPW" ? 2.5f : 3.5f;
            if (usual < LeastRelevant) spread = 5;
            shape[i] = dice.Around(usual + changes.GetValueOrDefault(name), spread);
            if (name == "AWR") shape[i] += Math.Clamp((age - 26) * 0.7f, -5, 6);
            if (name == "SPD") shape[i] -= Math.Max(0, age - 29) * 0.6f;
        }

        var (height, heightSpread) = ParseSpread(role["height"]);
        var (weight, weightSpread) = ParseSpread(role["weight"]);
        float tall = dice.Around(height + (build?.Float("height") ?? 0), heightSpread);
        tall = Math.Clamp(tall, height - 3.5f, height + 3.5f);
        float heavy = dice.Around(weight + (build?.Float("weight") ?? 0) + (tall - height) * 4, weightSpread * 0.7f);
        Player = new PlayerData {
            PlayerPosition = Enum.Parse<Position>(role["position"]),
            Age = age,
            Height = (int)MathF.Round(tall),
            Weight = (int)MathF.Round(heavy),
            Discipline = (int)Math.Clamp(dice.Around(76, 9), 50, 99),
        };
    }

    /// <summary>
    /// How much an attribute grows with the player's rating. Inborn ones, such as speed, differ less than learned ones.
    /// </summary>
    static float GrowthOf(string name) => name switch {
        "SPD" => 0.25f,
        "CAT" => 0.35f,
        "HTP" or "KPW" => 0.4f,
        "TLB" or "TKL" => 0.8f,
        "AWR" => 0.85f,
        _ => 1,
    };

    static (float Middle, float Spread) ParseSpread(string text) {
        if (text.Split('±') is not [var middle, var spread]) throw new FormatException(text);
        return (float.Parse(middle, CultureInfo.InvariantCulture), float.Parse(spread, CultureInfo.InvariantCulture));
    }

    /// <summary>Raises or lowers the attributes that his role needs until he has this overall rating.</summary>
    public void Become(int overall) {
        Overall = Math.Clamp(overall, ratedPosition is Position.K or Position.P ? LeastKicker : 45, 99);
        float level = -45;
        do {
            level += 0.25f;
            SetRatings(level);
        } while (Player.GetOverall(ratedPosition) < Overall && level < 60);
        bool isYoungPasser = ratedPosition == Position.QB && Player.Age < 27;
        int mostPotential = isYoungPasser ? BestPotentialOfYoungPasser : 99;
        Player.Potential = Math.Clamp(Player.GetOverall() + roomToGrow, 55, mostPotential);
    }

    void SetRatings(float level) {
        int At(string name) {
            int i = Array.IndexOf(Names, name);
            return (int)Math.Clamp(MathF.Round(shape[i] + growth[i] * level), 5, 99);
        }
        Player.Speed = At("SPD");
        Player.TackleBreaking = Math.Min(At("TLB"), BestTackleBreaking);
        Player.Fumbling = At("FUM");
        Player.Catching = At("CAT");
        Player.Blocking = At("BLK");
        Player.ThrowAccuracy = At("THA");
        Player.ThrowPower = At("THP");
        Player.KickAccuracy = At("KAC");
        Player.KickPower = At("KPW");
        Player.BlockBreaking = At("BLB");
        Player.Tackling = At("TKL");
        Player.Fitness = At("FIT");
        Player.Awareness = At("AWR");
        Player.Coverage = At("COV");
        Player.HitPower = At("HTP");
        Player.Endurance = At("END");
        Player.Agility = At("AGI");
    }
}
