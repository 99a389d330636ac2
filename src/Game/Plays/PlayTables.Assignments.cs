namespace OrvoFootball;

// Reads diagrams and assignments.
partial class PlayTables {
    /// <summary>
    /// A row reads: rgd_out5  25@0  10@90  Arrow. Each segment has its length and, after the @, its angle.
    /// </summary>
    static RouteGraphicData ReadDiagram(string[] row) {
        int[] segments = new int[6];
        int valueCount = 0;
        var end = LineEndType.Blank;
        var blitz = BlitzType.None;
        foreach (string word in row.AsSpan(1)) {
            int at = word.IndexOf('@');
            if (at > 0) {
                segments[valueCount++] = WholeNumber(word[..at]);
                segments[valueCount++] = WholeNumber(word[(at + 1)..]);
            } else if (IsNameOf<LineEndType>(word)) {
                end = Value<LineEndType>(word);
            } else if (IsNameOf<ZoneType>(word)) {
                return new RouteGraphicData(Value<ZoneType>(word));
            } else {
                blitz = Value<BlitzType>(word);
            }
        }
        return new RouteGraphicData(segments[0], segments[1], segments[2], segments[3], segments[4], segments[5], end) {
            blitzType = blitz
        };
    }

    /// <summary>
    /// A row reads: out5  PassRoute  rgd_out5  0,4,0  -30,5,0. Points of a route have x, z and a change of speed.
    /// </summary>
    RouteData ReadAssignment(string[] row) {
        int code = IsNameOf<OffensiveAssignment>(row[1])
            ? (int)Value<OffensiveAssignment>(row[1])
            : (int)Value<DefensiveAssignment>(row[1]);
        var route = new List<float> { code };
        ZoneCoveragePrecedence[] precedences = [ZoneCoveragePrecedence.None, ZoneCoveragePrecedence.None];
        int precedenceCount = 0;
        foreach (string word in row.AsSpan(3)) {
            if (char.IsAsciiLetter(word[0])) precedences[precedenceCount++] = Value<ZoneCoveragePrecedence>(word);
            else foreach (string number in word.Split(',')) route.Add(Number(number));
        }
        if (precedenceCount == 1) throw new FormatException("a zone has two precedences");
        if (precedenceCount > 0 && route.Count != RouteData.ZoneValues)
            throw new FormatException("a zone has four corners and a home spot");
        if (precedenceCount == 0 && route.Count % 3 != 1) throw new FormatException("a point has three numbers");
        return new RouteData(Find<RouteGraphicData>(row[2]), [.. route], precedences[0], precedences[1]);
    }
}
