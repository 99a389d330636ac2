using Bexa;

namespace OrvoFootball;

// Positions and ratings, in the orders in which they are shown and counted.
public sealed partial class TeamData {
    /// <summary>The ratings' abbreviations, by their index.</summary>
    public static readonly IReadOnlyList<string> attributeAbbreviations = [
        "SPD", "TLB", "FUM", "CAT", "BLK", "THA", "THP", "KAC", "KPW",
        "BLB", "TKL", "FIT", "AWR", "COV", "HTP", "END", "AGI",
    ];

    public static readonly IReadOnlyList<Position> ALL_GENERIC_POSITIONS = [
        Position.QB, Position.RB, Position.WR, Position.TE, Position.OL,
        Position.DL, Position.LB, Position.DB, Position.K, Position.P,
    ];
    public static readonly IReadOnlyList<Position> ALL_DEPTH_CHART_POSITIONS =
        [.. ALL_GENERIC_POSITIONS, Position.KR, Position.PR];
    public static readonly IReadOnlyList<Position> LIST_OF_OFFENSIVE_POSITIONS =
        [Position.QB, Position.WR, Position.OL, Position.TE, Position.RB, Position.FB];
    public static readonly IReadOnlyList<Position> LIST_OF_DEFENSIVE_POSITIONS =
        [Position.DL, Position.LB, Position.DB];
    public static readonly IReadOnlyList<Position> LIST_OF_ST_POSITIONS = [Position.P, Position.K];

    internal static int AttributeIndexOf(string abbreviation) {
        for (int i = 0; i < attributeAbbreviations.Count; i++)
            if (attributeAbbreviations[i] == abbreviation) return i;
        throw new ArgumentException(abbreviation);
    }

    /// <summary>All ratings, those that matter most at a position first.</summary>
    static readonly Dictionary<Position, int[]> AttributeOrders = ReadOrders(
        "QB: THA THP AWR SPD FIT AGI TLB FUM CAT BLK KAC KPW BLB TKL COV HTP END",
        "RB: SPD TLB AWR BLK CAT FUM FIT AGI END THA THP KAC KPW BLB TKL COV HTP",
        "FB: BLK AWR TLB SPD CAT FUM FIT AGI END THA THP KAC KPW BLB TKL COV HTP",
        "WR SLT: SPD CAT AWR BLK END FIT AGI FUM TLB THA THP KAC KPW BLB TKL COV HTP",
        "TE: BLK CAT AWR SPD END FIT AGI TLB FUM THA THP KAC KPW BLB TKL COV HTP",
        "OL LT LG C RG RT: BLK AWR AGI FIT SPD END TLB FUM CAT THA THP KAC KPW BLB TKL COV HTP",
        "K: KAC KPW AWR SPD TLB FUM CAT BLK THA THP BLB TKL FIT COV HTP END AGI",
        "P: KPW KAC AWR SPD TLB FUM CAT BLK THA THP BLB TKL FIT COV HTP END AGI",
        "KR: SPD AWR CAT TLB FUM FIT AGI END BLK THA THP KAC KPW BLB TKL COV HTP",
        "PR: SPD CAT AWR TLB FUM FIT AGI END BLK THA THP KAC KPW BLB TKL COV HTP",
        "GUN: SPD AWR COV TKL AGI FIT END BLB HTP TLB FUM CAT BLK THA THP KAC KPW",
        "DL DT NT DE: AWR TKL BLB HTP SPD AGI FIT END TLB FUM CAT BLK THA THP KAC KPW COV",
        "LB OLB ILB MLB: AWR TKL COV SPD BLB HTP AGI FIT END TLB FUM CAT BLK THA THP KAC KPW",
        "CB FS SS DB: AWR COV SPD TKL AGI FIT END BLB HTP TLB FUM CAT BLK THA THP KAC KPW",
        "BLK: BLK AWR SPD END FIT AGI TLB FUM CAT THA THP KAC KPW BLB TKL COV HTP");

    static Dictionary<Position, int[]> ReadOrders(params string[] rows) {
        var orders = new Dictionary<Position, int[]>();
        foreach (string row in rows) {
            string[] sides = row.Split(": ");
            int[] order = [.. sides[1].Split(' ').Select(AttributeIndexOf)];
            foreach (string position in sides[0].Split(' ')) orders[Enum.Parse<Position>(position)] = order;
        }
        return orders;
    }

    public static int[]? GetAttributeOrder(Position position) {
        if (AttributeOrders.TryGetValue(position, out int[]? order)) return [.. order];
        World.Current.Log.Warning($"Position not found for position: {position}");
        return null;
    }

    public static Position GetPositionFromString(string text) {
        foreach (var position in ALL_GENERIC_POSITIONS)
            if (text.IsEqual(position.ToString())) return position;
        World.Current.Log.Warning("Found unknown position: " + text);
        return Position.QB;
    }
}
