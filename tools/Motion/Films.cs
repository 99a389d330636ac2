/*
 * Plays scripted scenes on an animator and saves them as numbered sheets of ten moments. Each step
 * first applies the script's due entries, then moves the gradual parameters a little, and only
 * then advances the animator, so a change counts in the same step. Steps before second 0 run
 * undrawn, to let the man settle into his starting state.
 */
namespace OrvoFootball.Tools.Motion;

/// <summary>
/// Draws short scenes with the parameters that the game would set, to see how one clip passes into the next. A sheet of
/// a single clip cannot show that.
/// </summary>
sealed class Films(World world, string folder) {
    const float SecondsBetween = 0.1f;

    /// <summary>
    /// A scene. Its script sets parameters at certain seconds: <c>=</c> at once, <c>~</c> gradually, as the game does.
    /// </summary>
    sealed record Film(string Name, float Seconds, params (float At, string Set)[] Script);

    /// <summary>
    /// Entries of a script must be in order of time, because Draw waits for the next one and does
    /// not look past it. Words are separated by exactly one space.
    /// </summary>
    static readonly Film[] All = [
        new("receiver starts", 1.4f, (-1, "Stance=2 AtPlayPosition=1"), (0, "PlayActive=1 Speed~1")),
        new("lineman starts", 1.4f, (-1, "Stance=0 AtPlayPosition=1"), (0, "PlayActive=1 Speed~1")),
        new("runs slower and stops", 2, (-1, "PlayActive=1 Speed=1"), (0.1f, "Speed~.5"), (0.8f, "Speed~.2"),
            (1.4f, "Speed=0")),
        new("walks to the line", 2, (-1, "Speed=.1"), (0.2f, "Speed~.5"), (1, "Speed=0 Stance=0 AtPlayPosition=1")),
        new("cuts", 1, (-1, "PlayActive=1 Speed=1"), (0.1f, "Angle=90 PivotRequested=1"), (0.14f, "PivotRequested=0")),
        new("shuffles", 2, (-1, "PlayActive=1 IsStrafing=1 Forward~-1"), (0.5f, "Forward~0 Right~1"),
            (1.3f, "Right~-1")),
        new("throws on the run", 1.2f, (-1, "PlayActive=1 PlayType=2 Stance=1 Right=1"), (0.2f, "ThrowAnimation=107"),
            (0.7f, "ThrowAnimation=0 Stance=0 Right=0")),
        new("throws after a drop", 2.4f, (-1, "Stance=1 PlayType=2 AtPlayPosition=1 IndexInFormation=5 OnOffense=1"),
            (0, "PlayActive=1"), (1.3f, "ThrowAnimation=102"), (1.7f, "ThrowAnimation=0 Stance=0")),
        new("throws from the gun", 2, (-1, "Stance=7 PlayType=2 AtPlayPosition=1 IndexInFormation=5 OnOffense=1"),
            (0, "PlayActive=1 Stance=1"), (0.9f, "ThrowAnimation=201"), (1.3f, "ThrowAnimation=0 Stance=0")),
        new("blocks and runs on", 1.6f, (-1, "Stance=0 AtPlayPosition=1 OnOffense=1"), (0, "PlayActive=1 Speed~1"),
            (0.3f, "IsBlocking=1"), (1.2f, "IsBlocking=0")),
        new("jukes", 1, (-1, "PlayActive=1 Speed=1 HasBall=1"), (0.1f, "RunnerAction=2")),
        new("coasts", 2, (-1, "PlayActive=1 Speed=1"), (0.1f, "PlayOver=1 PlayActive=0"), (1, "Speed~.2")),
    ];

    public void Draw(string[] names) {
        var doll = new Doll(world.Motions.Skeleton, new(0.16f, 0.32f, 0.62f), new(0.85f, 0.85f, 0.88f));
        foreach (var film in All) {
            if (names.Length > 0 && !names.Any(n => film.Name.Contains(n, StringComparison.OrdinalIgnoreCase)))
                continue;
            var one = new Animator(new Node(), world.Motions, "player");
            var nearing = new Dictionary<int, float>();
            int next = 0;
            var sheet = new Sheet();
            // drawn counts the moments of the whole film, across its sheets.
            for (int step = -50, drawn = 0; step <= film.Seconds / World.StepSeconds; step++) {
                while (next < film.Script.Length && film.Script[next].At <= step * World.StepSeconds + 0.001f)
                    Set(one, nearing, film.Script[next++].Set);
                // Each step covers 9.5% of the remaining distance, so a parameter is about 63% of
                // the way to its goal after ten steps. An entry stays here after it has arrived,
                // and holds the value there.
                foreach (var (parameter, goal) in nearing)
                    one.SetFloat(parameter, one.GetFloat(parameter) + (goal - one.GetFloat(parameter)) * 0.095f);
                one.Step();
                one.FireEvents();
                var figure = one.Draw(1);
                // The small margin keeps rounding from delaying a moment by one step.
                if (step < 0 || step * World.StepSeconds < drawn * SecondsBetween - 0.001f) continue;

                sheet.Add(drawn++ % Sheet.Count, one.Root.Position,
                    [(doll, figure, one.Root.Position, one.Root.Rotation, false)]);
                // Saves a full sheet, or a partly filled one at the film's end. This is reached
                // only in a step that draws a moment, so Seconds should be a multiple of
                // SecondsBetween.
                if (drawn % Sheet.Count == 0 || step + 1 > film.Seconds / World.StepSeconds) {
                    // drawn has already been raised: 10 gives sheet 0, and 11 to 20 give sheet 1.
                    sheet.Save(Path.Combine(folder, $"Film {film.Name} {(drawn - 1) / Sheet.Count}.png"));
                    sheet = new();
                }
            }
            one.Root.Destroy();
        }
    }

    static void Set(Animator one, Dictionary<int, float> nearing, string words) {
        foreach (string word in words.Split(' ')) {
            var parts = word.Split('=', '~');
            int parameter = Animator.Id(parts[0]);
            float value = float.Parse(parts[1], System.Globalization.CultureInfo.InvariantCulture);
            // A new value ends an earlier gradual change. Otherwise Draw would pull the parameter
            // back toward the old goal after an "=".
            nearing.Remove(parameter);
            // These four take fractions elsewhere in the scripts or vary smoothly, so even
            // "Speed=0" has to go in as a float.
            bool isWhole = value == MathF.Floor(value) && parts[0] is not ("Speed" or "Angle" or "Right" or "Forward");
            if (word.Contains('~')) nearing[parameter] = value;
            else if (isWhole) one.SetInteger(parameter, (int)value);
            else one.SetFloat(parameter, value);
        }
    }
}
