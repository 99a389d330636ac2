/*
 * Shapes a face by adding up smooth local shifts, each with a centre, a reach per axis and a
 * direction. The shifts are written as text tables, which Read turns into values once, when the
 * type is first used. Common holds those for every face, while Own looks them up by name, and one
 * name can hold several joined by a plus sign. At then tells how far one push moves a given point.
 */
namespace OrvoFootball.Tools.Portraits;

/// <summary>Moves the skin around a place, on both sides of the face.</summary>
readonly record struct Push(Vector3 Middle, Vector3 Radii, Vector3 Way) {
    /// <summary>
    /// Expects middle, radii and way, in that order, divided by slashes. A missing part or fewer
    /// than three numbers in a part throws, so a slip in a table already fails when the tables
    /// load.
    /// </summary>
    internal static Push Read(string text) {
        float[][] parts = [.. text.Split('/').Select(Numbers)];
        return new(new(parts[0]), new(parts[1]), new(parts[2]));
    }

    /// <summary>
    /// Returns only the shift, not the new place, so the results of several pushes for one point
    /// can be summed.
    /// </summary>
    internal Vector3 At(Vector3 p) {
        // Dividing by the radii makes the reach an ellipsoid: full strength at the middle, 0.37
        // one radius away along an axis, and nothing from three radii on, where it would be about
        // 0.0001.
        var moved = Way * StrengthAt((p - Middle) / Radii);
        // A push centred at X 0 is its own mirror image, so adding the other side would double it.
        // Elsewhere both sides count, also where they overlap: for 1.5 -10.7 9.6/1.5 1 2/.1 0 .3,
        // a point at X 0 level with the middle gets 0.37 from each, so the sideways parts cancel
        // and the forward parts add up to 0.22.
        return Middle.X == 0 ? moved : moved + Mirrored(Way) * StrengthAt((p - Mirrored(Middle)) / Radii);
    }

    /// <summary>Strength of the push, from 0 to 1. Far places are skipped, which is faster.</summary>
    static float StrengthAt(Vector3 off) => off.LengthSquared() is < 9 and var far ? MathF.Exp(-far) : 0;

    /// <summary>Pushes that shape every face.</summary>
    internal static readonly Push[] Common = [.. Parts("""
        3.2 -.1 8.5/2.1 1.5 3/0 0 -.6 | 1.7 .5 8.8/.8 1.2 2/0 0 -.3 | 5 .2 7.2/1.4 1.6 2.5/-.1 0 -.4
        3.8 2.1 9/2.2 .8 2.5/0 0 .3 | 7 4 4.6/1.6 2.2 2.2/-.2 0 -.1 | 5.3 -2 7/2 1.6 2.8/.32 0 .32
        4.7 -5.2 6.6/1.7 1.9 2.6/-.12 0 -.15 | 5.8 -7.2 2/2 1.9 2.8/.2 -.1 0 | 4.4 -9.3 5/1.1 .9 2.4/.12 -.05 .1
        4.6 -10.9 2.2/1.6 1.2 3/-.2 .1 -.2 | 0 -9.9 9.8/1.45 .95 2/0 0 .45 | 0 -8.4 9.4/1.9 .6 2/0 0 -.28
        2.9 -10.3 7.8/1.3 1.1 2/-.08 0 -.2 | 3 -4.2 9.2/.9 1.3 2/0 0 .22 | 3 -15 3/1 3.5 2/.1 0 .4
        0 -14.6 4.6/.8 1 1.5/0 0 .5 | 6.6 -6.6 2/3 3.6 6/-.42 0 0 | 3 2.1 9.3/2.4 1 3/0 0 .26
        2 .95 8.8/1 .7 2/0 0 -.22 | 1.5 -10.7 9.6/1.5 1 2/.1 0 .3 | 0 -8.85 10/1.7 .55 2/0 0 -.16
        """).Select(Read)];

    /// <summary>Pushes that differ between men, by name.</summary>
    internal static readonly Dictionary<string, Push[]> Own = Parts("""
        faceWide 7 -1 1/3.6 8 7/.42 0 0 | jawWide 5.8 -7 2.5/3 3.8 5/.36 0 0 | jawLow 5.6 -7.6 1.5/2.4 2.6 4/0 -.6 0
        chinWide 2.2 -11 8/1.9 2 3/.32 0 0 | chinLong 0 -11.6 8/4 2.4 4.5/0 -.42 0
        chinOut 0 -10.8 9.4/2.2 1.8 3/0 0 .35 | longFace 0 -9.5 5/9 4.5 10/0 -.55 0
        noseLong 0 -3.9 10.6/2.1 1.6 2.8/0 -.32 0 | noseWide 1.35 -3.75 10/.9 .95 1.8/.2 0 0
        noseOut 0 -3.3 11.6/1.2 1.4 2.2/0 0 .3 | bridgeHigh 0 .2 9.4/.9 1.7 1.6/0 0 .25
        bridgeHump 0 -1.3 10.6/.7 .8 1.5/0 0 .14 | bridgeWide .8 -1.2 9.8/.65 1.8 1.4/.12 0 0
        eyesApart 3.2 0 8.2/2.2 2 3.2/.2 0 0 | eyesDeep 3.2 .4 8.2/1.8 1.3 3/0 0 -.2
        browOut 2.8 2.4 9/2.4 .8 2.6/0 0 .22 | cheekbone 5.3 -2 6.8/2 1.9 3/.26 0 .2
        cheekFat 5.8 -5 4.6/3 4 4.6/.36 0 .22 | forehead 0 9.5 4/9 4.5 9/0 .5 0 | muzzle 0 -6.3 9.8/3 2 3/0 0 .28
        mouthLow 0 -6.6 9.8/3.4 1.3 3/0 -.22 0 | neckWide 5.6 -14 -1.5/3.6 4.2 7/.45 0 .1
        underChin 0 -13.2 6/4.2 2 4/0 -.5 .5
        smile 2.6 -6.75 9/1.3 1.1 2.4/.18 .22 -.12 + 4.3 -2.6 8/1.8 1.4 2.6/.08 .15 .2
        jowl 4.3 -9.2 6/1.7 1.7 2.8/.22 -.3 .1 | bag 3.3 -1.25 8.2/1.2 .38 2/0 0 .12
        hollow 4.7 -5.4 6.6/1.9 2.2 3.4/-.24 0 -.22 | browLow 3.6 2 8.8/2.8 1.2 3/0 -.26 .1
        browFrown 1.5 1.9 9.2/1.5 1.2 2.6/-.12 -.36 .14 | lidHeavy 4 1.1 8.6/1.6 .6 1.6/0 -.16 .16
        noseTip 0 -3.7 11.4/1.1 1.1 1.8/0 .3 0 | mouthDown 2.7 -6.8 9/1 .9 2.2/0 -.18 0
        """).Select(part => part.Split(' ', 2))
        .ToDictionary(part => part[0], part => part[1].Split('+').Select(Read).ToArray());
}
