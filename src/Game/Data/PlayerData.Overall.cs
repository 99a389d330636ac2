using System.Globalization;

namespace OrvoFootball;

// A player's overall rating.
public sealed partial class PlayerData {
    /// <summary>Which ratings count at a position, and how much, in the order in which they are added.</summary>
    static readonly IReadOnlyDictionary<Position, (int Attribute, float Weight)[]> OverallWeights = ReadWeights(
        "QB: THA .4, THP .3, AWR .165, SPD .077, FIT .055, AGI .033",
        "RB: SPD .22, TLB .22, AWR .165, BLK .165, CAT .11, FUM .077, FIT .055, AGI .055, END .033",
        "FB: BLK .27, AWR .22, TLB .165, SPD .11, CAT .11, FUM .077, FIT .055, AGI .055, END .033",
        "WR SLT: SPD .22, CAT .22, AWR .22, BLK .12, END .077, FIT .077, AGI .066, FUM .055, TLB .055",
        "TE: BLK .3, CAT .27, AWR .22, SPD .11, END .055, FIT .055, AGI .022, TLB .022, FUM .011",
        "OL LT LG C RG RT: BLK .55, AWR .27, AGI .088, FIT .055, SPD .055, END .022",
        "K: KAC .5, KPW .37, AWR .13",
        "P: KPW .52, KAC .33, AWR .15",
        "KR: SPD .55, AWR .25, CAT .1, TLB .05, FUM .05",
        "PR: SPD .55, CAT .25, AWR .01, TLB .05, FUM .05",
        "GUN: SPD .275, AWR .22, COV .22, TKL .11, AGI .077, FIT .055, END .055, BLB .055, HTP .033",
        "DL DT NT DE: AWR .27, TKL .27, BLB .22, HTP .11, SPD .088, AGI .077, FIT .033, END .022",
        "LB OLB ILB MLB: AWR .22, TKL .22, COV .165, SPD .132, BLB .11, HTP .11, AGI .077, FIT .033, END .033",
        "CB FS SS DB: AWR .27, COV .27, SPD .165, TKL .11, AGI .077, FIT .055, END .055, BLB .055, HTP .033",
        "BLK: BLK .44, AWR .275, SPD .11, END .055, FIT .055, AGI .022");

    static Dictionary<Position, (int, float)[]> ReadWeights(params string[] rows) {
        var weights = new Dictionary<Position, (int, float)[]>();
        foreach (string row in rows) {
            string[] sides = row.Split(": ");
            (int, float)[] list = [.. sides[1].Split(", ").Select(ReadWeight)];
            foreach (string position in sides[0].Split(' ')) weights[Enum.Parse<Position>(position)] = list;
        }
        return weights;

        static (int, float) ReadWeight(string text) {
            string[] parts = text.Split(' ');
            return (TeamData.AttributeIndexOf(parts[0]), float.Parse(parts[1], CultureInfo.InvariantCulture));
        }
    }

    public int GetOverall() => GetOverall(PlayerPosition);

    /// <summary>How good he is, or would be, at that position: 1 to 99.</summary>
    public int GetOverall(Position position) {
        if (!OverallWeights.TryGetValue(position, out var weights)) {
            World.Current.Log.Warning($"Unknown position specified: {position}");
            return 1;
        }
        float sum = 0;
        foreach (var (attribute, weight) in weights) sum += GetAttributeByIndex(attribute) * weight;
        return Math.Clamp((int)MathF.Round(Math.Min(sum, 99)), 1, 99);
    }

    /// <summary>Sets the scouts' estimate of his overall rating: exact once they know everything about him.</summary>
    public void CalculateEstimatedOverallRating() {
        int spread = 20 - ScoutPercentage / 5;
        int overall = GetOverall();
        EstimatedOverall = Math.Clamp(World.Current.Dice.Int(overall - spread, overall + spread), 0, 99);
    }
}
