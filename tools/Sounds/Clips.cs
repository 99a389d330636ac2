/*
 * Builds the catalogue of sounds: where each clip goes, what seeds it, its limits and the function
 * that makes it. Building the list renders nothing, because each function waits until Clip.Render
 * calls it. The helpers differ in how they name clips and which limits they fix, so that a table
 * line holds only what varies.
 */
namespace OrvoFootball.Tools.Sounds;

/// <summary>All clips, with the limits that each must meet.</summary>
static class Clips {
    /// <summary>
    /// A range with equal ends, such as (230, 230) ms, allows one value only. The defense chants
    /// take three lines because their limits differ: 1 to 3 last 9308 ms, 4 and 5 last 7600 ms and
    /// start later.
    /// </summary>
    public static List<Clip> All() => [
        .. Family("gameaudio", "BALL_CAUGHT", 6, Field.BallCaught, new((230, 230), -21, 1, (5, 60), (5, 26))),
        .. Family("gameaudio", "BALL_HITGROUND", 4, Field.BallHitGround, new((330, 330), -22, 1, (12, 30), (1, 42))),
        .. Family("gameaudio", "BALL_HITPOST", 1, _ => Field.BallHitPost(),
            new((1500, 1500), -18, 1, (0, 30), (0, 12))),
        .. Family("gameaudio", "BALL_KICKED", 1, _ => Field.BallKicked(), new((420, 420), -17.5, 1, (25, 30), (1, 2))),
        .. Family("gameaudio", "BLOCK", 14, Field.Block, new((430, 430), -19.5, 1, (10, 25), (4, 15))),
        .. Family("gameaudio", "RUN_WITH_BALL", 1, _ => Field.RunWithBall(),
            new((2196, 2196), -26, 1, (45, 45), (10, 10))),
        .. Family("gameaudio", "TACKLE", 17, Field.Tackle, new((820, 820), -17, 1, (15, 50), (5, 12))),
        .. Family("gameaudio", "WHISTLE", 1, _ => Field.Whistle(), new((560, 560), -16, 3, (0, 0), (90, 99))),

        .. Family("crowdaudio", "CROWD_CHEER", 1, _ => Crowd.Cheer(), new((8200, 8200), -13, 200, (0, 0), (3, 3)),
            isStereo: true),
        .. Family("crowdaudio", "CROWD_DISAPPOINTED", 4, Crowd.Disappointed,
            new((2300, 4300), -15, 100, (0, 2), (1, 2)), isStereo: true),
        .. Family("crowdaudio", "CROWD_DEFENSE", 3, Chants.Defense, new((9308, 9308), -15, 220, (0, 10), (1, 15)),
            isStereo: true),
        .. Family("crowdaudio", "CROWD_DEFENSE", 1, Chants.Defense, new((7600, 7600), -16, 260, (0, 10), (1, 15)),
            isStereo: true, first: 4),
        .. Family("crowdaudio", "CROWD_DEFENSE", 1, Chants.Defense, new((7600, 7600), -15, 1212, (0, 10), (1, 15)),
            isStereo: true, first: 5),
        Loop("murmur", Crowd.Murmur, 37000),
        Loop("swell", Crowd.Swell, 29000),
        Loop("roar", Crowd.Roar, 23000),

        .. Calls("AUDIBLE", Quarterback.Audible),
        .. Calls("CADENCE", Quarterback.Cadence),
        .. Calls("SNAP", Quarterback.Snap),

        Button("toggle", Interface.Toggle, 42, -26, 1, 0),
        Button("click", Interface.Click, 95, -25, 1, 30),
        Button("back", Interface.Back, 90, -26, 1, 0),
        Button("swipe", Interface.TabSwipe, 130, -26, 15, 0),
        Button("pick", Interface.DraftPick, 950, -17, 1, 30),
    ];

    /// <summary>
    /// Numbers run from first, and the same n reaches make, so first: 4 with count 1 gives only
    /// crowd_defense/04, made by Defense(4).
    /// </summary>
    static IEnumerable<Clip> Family(string folder, string name, int count, Func<int, Mix> make, ClipLimits wanted,
        bool isStereo = false, int first = 1) =>
        Enumerable.Range(first, count).Select(n => {
            string file = $"{folder}/{name.ToLowerInvariant()}/{n:00}";
            // The name keeps its capitals and leaves out the folder. It seeds the random numbers,
            // so changing its case or its number changes the sound, while moving the folder does
            // not.
            return new Clip(file, $"{name}/{n:00}", isStereo, wanted, () => make(n));
        });

    /// <summary>
    /// Clips count from 1 but the array from 0. A call inserted in the middle shifts the later ones
    /// to other files and seeds; one added at the end leaves them alone.
    /// </summary>
    static IEnumerable<Clip> Calls(string name, string[] calls) =>
        Family("qbaudio/default", name, calls.Length, n => Quarterback.Call(calls[n - 1]),
            new((500, 3250), -19, 15, (0, 0), (2, 70)));

    /// <summary>
    /// The length must match the constant in the Crowd method that makes the loop, such as 37000
    /// for Murmur.
    /// </summary>
    static Clip Loop(string name, Func<Mix> make, double ms) =>
        new($"crowdaudio/loops/{name}", $"loop/{name}", true, new((ms, ms), -16, 0, (0, 2), (1, 8)), make);

    /// <summary>
    /// The last number is the highest share of bass in percent; treble may reach 7 for every
    /// button.
    /// </summary>
    static Clip Button(string name, Func<Mix> make, double ms, double lufs, double start, double bass) =>
        new($"interface/{name}", $"ui_{name}/01", false, new((ms, ms), lufs, start, (0, bass), (0, 7)), make);
}
