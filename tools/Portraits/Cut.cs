namespace OrvoFootball.Tools.Portraits;

/// <summary>Direction in which hair runs.</summary>
enum Run { Crown, Sweep, Part, Up, Back, Fall, Out, Rows, Ropes }

/// <summary>
/// A haircut: the length of its hair on top and at the sides, and how high it stands there, in centimeters.
/// </summary>
/// <param name="Tuft">Width of a tuft.</param>
/// <param name="Dense">Hairs in a square centimeter.</param>
/// <param name="Straight">How often men with straight hair wear this cut.</param>
/// <param name="Coiled">How often men with coiled hair wear it.</param>
sealed record Cut(string Name, float Top, float Sides, float TopHigh, float SidesHigh, Run Run, float Curl, float Tuft,
    float Messy, float Dense, float Straight, float Coiled) {
    internal static readonly Cut[] All = [.. Parts("""
        shaved 0 0 0 0 crown 0 .3 0 0 4 9 | buzz .4 .3 .35 .22 crown 0 .3 .3 120 8 10
        crew 1.6 .5 1.1 .3 crown 0 .6 .5 100 14 0 | short 3 .8 1.5 .35 sweep 0 .9 .6 90 20 0
        fringe 4.5 .9 1.7 .35 crown 0 1.2 .7 90 5 0 | part 6 1 1.8 .4 part 0 1.3 .35 90 10 0
        quiff 5 .8 2.8 .35 up 0 1.3 .5 90 10 0 | back 8 2 1.5 .4 back 0 1.5 .3 90 6 0
        tousled 5 1.4 2 .5 sweep .1 1.6 .9 80 6 0 | curls 4 1.2 2.6 .6 sweep .3 1 .8 90 6 2
        long 26 24 1.6 1 fall .1 1.2 .35 100 2 0 | knot 12 8 .8 .4 back 0 1.6 .3 90 3 0
        waves .5 .3 .35 .22 crown 0 .3 .2 130 0 18 | coils 1.5 .5 0 0 out .12 .4 .5 130 0 20
        afro 3.4 1.6 0 0 out .2 .8 .5 110 0 7 | rows .9 .9 .1 .1 rows 0 .5 .1 200 0 8
        twists 4 3.2 1.6 1 ropes 0 1.1 .6 45 0 10 | locs 17 15 1.5 1.1 ropes 0 1.35 .35 45 0 13
        """).Select(Read)];

    static Cut Read(string text) {
        string[] words = text.Split(' ');
        float[] n = [.. words.Where((_, i) => i is not (0 or 5)).Select(word => Numbers(word)[0])];
        return new(words[0], n[0], n[1], n[2], n[3], Enum.Parse<Run>(words[5], ignoreCase: true), n[4], n[5], n[6],
            n[7], n[8], n[9]);
    }
}
