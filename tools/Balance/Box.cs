/*
 * Records where the men stand at fixed moments of a play and paints those moments side by side
 * into PNG sheets. The public Draw runs the plays with a Box of its own attached to each;
 * FixedStep fills that Box's list while the play runs, and the private Draw reads it afterwards.
 * Places are turned into pixels of one picture as they are recorded, so painting only has to shift
 * the canvas from picture to picture.
 */
using SkiaSharp;

namespace OrvoFootball.Tools.Balance;

/// <summary>
/// Pictures from above of what happens around the line: a row for each play, with a line between men who block each
/// other. The offense plays upward, and a nose shows which way a man faces.
/// </summary>
sealed class Box : Component {
    /// <summary>
    /// Moments fall on timer steps 36, 48 and so on up to 108. At 30 pixels a unit, a picture shows
    /// 5 units to either side of the ball's hash position, 3 behind the line and 5 past it.
    /// </summary>
    const int FirstMoment = 3, StepsBetween = 12, Moments = 7, Wide = 300, High = 240, TitleHeight = 18, Rows = 5;
    const float Scale = 30, Behind = 3;

    /// <summary>
    /// Partner is an index into the array that holds this man, or -1 without one, so the order of
    /// that array must not change.
    /// </summary>
    readonly record struct Man(Vector2 Place, Vector2 Nose, int Partner, bool HasBall, bool IsDown);

    readonly List<Man[]> moments = [];

    protected override int Order => 902;

    /// <summary>Draws the first plays of a run, five on a sheet.</summary>
    /// <param name="words">Draws only plays with these words in their title.</param>
    public static void Draw(int seed, string folder, Kind kind, int better, string words) {
        Directory.CreateDirectory(folder);
        var plays = ManyGames.Run(Enumerable.Range(0, words.Length > 0 ? 600 : 15), number => {
            var (play, box) = Trenches.Watch(new Situation(seed, number, kind), better, new Box());
            string title = $"{number}: {play.Offense} ({play.Concept}) against {play.Defense}: "
                + $"{play.End}, {play.Yards:0.0} yards in {play.Lasted:0.0} s";
            // Each part between plus signs must occur in the title, in the same case. Empty words
            // split into one empty string, which every title contains.
            return (Title: title, box);
        }).Where(play => Array.TrueForAll(words.Split('+'), play.Title.Contains)).Take(15).Chunk(Rows);
        int sheet = 0;
        foreach (var some in plays) Draw(some, Path.Combine(folder, $"line{sheet++}.png"));
    }

    protected override void FixedStep() {
        var match = MatchManager.instance;
        // A play that ends early leaves fewer moments, and the rest of its row stays blank.
        if (!Game.IsPlayActive
            || match.playTimer % StepsBetween != 0
            || match.playTimer < FirstMoment * StepsBetween
            || moments.Count == Moments) {
            return;
        }
        int ahead = Game.OffensiveFieldDirection;
        PlayerAI[] men = [.. Game.OffensivePlayers, .. Game.DefensivePlayers];
        // Multiplying both axes by the direction turns the field half round instead of mirroring
        // it. Pixels count downward, so a man 2 units past the line gets 240 - (3 + 2) * 30 = 90,
        // above the line at 150.
        Vector2 At(Vector3 place) => new(
            Wide / 2 + (place.X - match.ballHashPosition) * ahead * Scale,
            High - (Behind + (place.Z - match.savedLineOfScrim) * ahead) * Scale);
        moments.Add([.. men.Select(man => new Man(
            At(man.trans.Position),
            new Vector2(man.trans.Forward.X, -man.trans.Forward.Z) * ahead,
            man is { isEngagedInBlock: true, inBlockWith: { } other } ? Array.IndexOf(men, other) : -1,
            HasBall: man == PlayersManager.instance.ballHolderScript,
            IsDown: man.isTackled || man.isOnGround))]);
    }

    static void Draw((string Title, Box Box)[] plays, string path) {
        using var surface = SKSurface.Create(new SKImageInfo(Wide * Moments, (High + TitleHeight) * plays.Length));
        var canvas = surface.Canvas;
        canvas.Clear(new(20, 40, 25));
        using var paint = new SKPaint { IsAntialias = true, StrokeWidth = 2 };
        using var type = SKTypeface.FromStream(
            typeof(World).Assembly.GetManifestResourceStream("fonts/Condensed-Bold.ttf"));
        using var font = new SKFont(type, 15);
        for (int row = 0; row < plays.Length; row++) {
            float top = row * (High + TitleHeight);
            Write(plays[row].Title, top + 14);
            for (int i = 0; i < plays[row].Box.moments.Count; i++) {
                canvas.Save();
                canvas.Translate(i * Wide, top + TitleHeight);
                // Clear fills only the clipped area, which leaves a gap of 3 pixels between
                // pictures.
                canvas.ClipRect(new(0, 0, Wide - 3, High));
                canvas.Clear(new(34, 74, 42));
                paint.Color = new(90, 150, 255);
                canvas.DrawLine(0, High - Behind * Scale, Wide, High - Behind * Scale, paint);
                DrawMen(plays[row].Box.moments[i]);
                // The time comes from the index alone, so it is right only while moments are
                // recorded without gaps from the first one on.
                Write($"{(i + FirstMoment) * StepsBetween * World.StepSeconds:0.0}", 14);
                canvas.Restore();
            }
        }
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 90);
        using var file = File.Create(path);
        data.SaveTo(file);
        Console.WriteLine(path);

        void Write(string text, float y) {
            paint.Color = SKColors.White;
            canvas.DrawText(text, 4, y, SKTextAlign.Left, font, paint);
        }

        void DrawMen(Man[] men) {
            paint.Color = SKColors.White;
            // Lines between blockers come first so that the circles cover their ends.
            foreach (var man in men) {
                if (man.Partner >= 0) Line(man.Place, men[man.Partner].Place);
            }
            for (int i = 0; i < men.Length; i++) {
                var man = men[i];
                // The offense was recorded first, so indices 0 to 10 take the first color and 11
                // to 21 the second; this needs eleven men on offense.
                paint.Color = man.HasBall ? SKColors.Red : Film.SideColors[i / 11];
                canvas.DrawCircle(man.Place.X, man.Place.Y, man.IsDown ? 3 : 5, paint);
                Line(man.Place, man.Place + 9 * man.Nose);
            }
        }

        void Line(Vector2 from, Vector2 to) => canvas.DrawLine(from.X, from.Y, to.X, to.Y, paint);
    }
}
