/*
 * Draws one play as a sheet of small pictures in a PNG file. Draw first runs the match and records
 * the ball and the men at even intervals, then works out how much of the field to show, and only
 * then paints. The recording has to be finished before the painting, because the height of the
 * pictures depends on the farthest place in any of them. Positions are turned to the offense's
 * view on the way to the canvas, and one paint is shared by all the drawing, so each step sets the
 * color and style that it needs.
 */
using SkiaSharp;

namespace OrvoFootball.Tools.Balance;

/// <summary>
/// A play as a sheet of pictures from above, without the name of the call, to see whether the men alone show it. The
/// offense plays upward. A short line shows which way a man faces, a ring marks the carrier, a red line joins two men
/// in a block, and a hollow man is down or falling.
/// </summary>
static class Strip {
    const float PixelsPerYard = 11, YardsBehind = 10, YardsToSide = 27;
    const int Columns = 3, MostPictures = 24;

    /// <summary>
    /// Block is the index of the other man in the same list, or -1. It holds because the order of
    /// the men is the same in all pictures.
    /// </summary>
    sealed record Man(Vector3 Place, Vector3 Looks, int Block, bool IsDown, bool HasBall, string Label);

    /// <summary>
    /// Goes by parts of the animation's name, upper and lower case included, so a renamed state
    /// could stop showing as down.
    /// </summary>
    static bool IsDown(string state) =>
        state.Contains("Ground") || state.Contains("Fall") || state.Contains("Tackled") || state.Contains("Down");

    public static void Draw(Situation situation, string path, double every, double from = 0) {
        using var game = Scenes.Headless(situation.Seed);
        situation.Begin(game);
        // Without a snap within 90 seconds no file is written.
        if (!game.RunUntil(() => PlayManager.instance.playActive, 90)) return;
        var match = MatchManager.instance;
        int direction = Game.OffensiveFieldDirection;
        float line = match.savedLineOfScrim;
        float first = match.firstDown;
        // The offense must come first and with eleven men: the view and the colors below tell the
        // sides apart by index.
        var all = Game.OffensivePlayers.Concat(Game.DefensivePlayers).ToList();
        var pictures = new List<(double Time, Vector3 Ball, float Height, List<Man> Men)>();
        double snap = game.Clock.GameTime;
        game.RunFor(from);
        bool wasOver = false;
        while (pictures.Count < MostPictures && !wasOver) {
            // Read before the picture is taken, so that the sheet gets one last picture after the
            // play is over.
            wasOver = !PlayManager.instance.playActive;
            var ball = BallManager.instance.GetPosition();
            var men = all.Select(man => new Man(
                man.trans.Position,
                man.trans.Forward,
                man.inBlockWith is { } other ? all.IndexOf(other) : -1,
                IsDown(man.anim.State),
                man == PlayersManager.instance.ballHolderScript,
                $"{man.formationPosition}"));
            // The men are copied into a list now. The query above is lazy and would otherwise read
            // their places after the game had moved on.
            pictures.Add((game.Clock.GameTime - snap, ball, ball.Y, [.. men]));
            game.RunFor(every);
        }

        // The pictures reach far enough ahead of the line for the ball and the offense's men.
        var inView = pictures.SelectMany(p => p.Men.Take(11).Select(man => man.Place).Append(p.Ball));
        float farthest = inView.Max(place => (place.Z - line) * direction);
        // Two yards of margin: 18 yards ahead show 20, while 3 show 10 and 60 are cut to 45.
        float ahead = Math.Clamp(farthest / FieldManager.ONE_YARD + 2, 10, 45);
        float wide = 2 * YardsToSide * PixelsPerYard;
        float high = (YardsBehind + ahead) * PixelsPerYard;
        // Rounds up, so 7 pictures take 3 rows.
        int rows = (pictures.Count + Columns - 1) / Columns;
        // The extra 6 pixels are the gap between pictures, where the black background stays
        // visible.
        using var surface = SKSurface.Create(new SKImageInfo((int)(Columns * (wide + 6)), (int)(rows * (high + 6))));
        var canvas = surface.Canvas;
        canvas.Clear(SKColors.Black);
        using var paint = new SKPaint { IsAntialias = true };
        using var type = SKTypeface.FromStream(
            typeof(World).Assembly.GetManifestResourceStream("fonts/Condensed-Bold.ttf"));
        using var small = new SKFont(type, 10);
        using var large = new SKFont(type, 18);

        for (int i = 0; i < pictures.Count; i++) {
            var (time, ball, height, men) = pictures[i];
            // Picture 4 is in column 1 of row 1, as both count from 0.
            var corner = new SKPoint(i % Columns * (wide + 6), i / Columns * (high + 6));
            // Both axes turn with the direction, which rotates the field instead of mirroring it,
            // so left stays the offense's left. Y on the canvas grows downward, hence the
            // subtraction; the line of scrimmage is 110 pixels above the lower edge.
            SKPoint At(Vector3 p) => corner + new SKPoint(
                wide / 2 + p.X * direction / FieldManager.ONE_YARD * PixelsPerYard,
                high - (YardsBehind + (p.Z - line) * direction / FieldManager.ONE_YARD) * PixelsPerYard);
            void Line(SKPoint a, SKPoint b, SKColor color, float width) {
                paint.Color = color;
                paint.StrokeWidth = width;
                paint.Style = SKPaintStyle.Stroke;
                canvas.DrawLine(a, b, paint);
            }

            canvas.Save();
            // Keeps the green fill and men outside the view from running into the neighboring
            // pictures.
            canvas.ClipRect(new(corner.X, corner.Y, corner.X + wide, corner.Y + high));
            canvas.Clear(new(34, 74, 42));
            for (int yard = 0; yard <= 100; yard += 5) {
                float z = yard * FieldManager.ONE_YARD;
                Line(At(new(-12.75f, 0, z)), At(new(12.75f, 0, z)), new(255, 255, 255, 60), 1);
            }
            Line(At(new(-12.75f, 0, line)), At(new(12.75f, 0, line)), new(90, 150, 255), 2);
            Line(At(new(-12.75f, 0, first)), At(new(12.75f, 0, first)), new(255, 225, 60), 2);
            foreach (float side in (float[])[-12.75f, 12.75f])
                Line(At(new(side, 0, -30)), At(new(side, 0, 30)), SKColors.White, 3);
            for (int m = 0; m < men.Count; m++) {
                var man = men[m];
                var at = At(man.Place);
                // Lines come before the circle, so that the man covers their ends.
                if (man.Block >= 0) Line(at, At(men[man.Block].Place), new(255, 60, 60), 2);
                Line(at, At(man.Place + man.Looks * FieldManager.ONE_YARD * 0.9f), Film.SideColors[m / 11], 2);
                // Men 0 to 10 get the first color, 11 to 21 the second.
                paint.Color = Film.SideColors[m / 11];
                paint.StrokeWidth = 2;
                paint.Style = man.IsDown ? SKPaintStyle.Stroke : SKPaintStyle.Fill;
                canvas.DrawCircle(at, 6, paint);
                if (man.HasBall) {
                    paint.Color = SKColors.White;
                    paint.Style = SKPaintStyle.Stroke;
                    canvas.DrawCircle(at, 9, paint);
                }
                // A hollow man shows the grass behind his label, where white reads better than
                // black.
                paint.Color = man.IsDown ? SKColors.White : SKColors.Black;
                paint.Style = SKPaintStyle.Fill;
                // The text's Y is its baseline, so it is moved down to look centered.
                canvas.DrawText(man.Label, at.X, at.Y + 4, SKTextAlign.Center, small, paint);
            }

            paint.Color = new(255, 90, 30);
            paint.Style = SKPaintStyle.Fill;
            // Drawn after the men to stay visible. The circle grows with the ball's height: 3
            // pixels on the ground, 5 at a height of 2.
            canvas.DrawCircle(At(ball), 3 + height, paint);
            paint.Color = SKColors.White;
            canvas.DrawText($"{time:0.0}", corner.X + 6, corner.Y + 20, SKTextAlign.Left, large, paint);
            canvas.Restore();
        }
        // Replaces an existing file. The folder must exist already.
        using var file = File.Create(path);
        surface.Snapshot().Encode(SKEncodedImageFormat.Png, 90).SaveTo(file);
    }
}
