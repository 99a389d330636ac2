using SkiaSharp;

namespace OrvoFootball.Tools.Balance;

/// <summary>
/// A play from above: the ways of 22 men and of the ball from the snap to the whistle, with a dot at each half second and the
/// second's number at each full one. The offence plays to the right.
/// </summary>
sealed class Film {
    const float Scale = 46, Margin = 30, Head = 74;
    static readonly SKColor[] Sides = [new(255, 196, 64), new(120, 190, 255)];

    readonly List<(Vector3[] Men, Vector3 Ball)> steps = [];
    readonly List<(int Step, string What)> events = [];
    string[] labels = [];
    int carrier = -1;

    /// <summary>Which way the offence plays, the line of scrimmage, the line to gain.</summary>
    public required float Direction { get; init; }
    public required float Scrimmage { get; init; }
    public required float LineToGain { get; init; }

    /// <summary>The place of everybody after a step: the offence's eleven, then the defence's.</summary>
    public void Note(IReadOnlyList<PlayerAI> offense, IReadOnlyList<PlayerAI> defense, Vector3 ball, PlayerAI? holder) {
        if (steps.Count == 0) labels = [.. offense.Concat(defense).Select(p => $"{p.formationPosition}")];
        var men = new Vector3[22];
        for (int i = 0; i < 11; i++) (men[i], men[i + 11]) = (offense[i].trans.Position, defense[i].trans.Position);
        steps.Add((men, ball));
        int now = holder is null ? -1 : holder.onOffense ? holder.indexInFormation : holder.indexInFormation + 11;
        if (now != carrier && steps.Count > 1) events.Add((steps.Count - 1, now < 0 ? "away" : labels[now]));
        carrier = now;
    }

    /// <summary>Writes something where the ball is now.</summary>
    public void Say(string what) => events.Add((steps.Count - 1, what));

    public void Draw(string path, string title, string below) {
        var places = steps.SelectMany(s => s.Men).Select(Along).Append(Along(new(0, 0, LineToGain))).ToList();
        float from = places.Min() - 1, to = places.Max() + 1;
        int width = (int)((to - from) * Scale + 2 * Margin), height = (int)(26.5f * Scale + Head + Margin);
        using var surface = SKSurface.Create(new SKImageInfo(Math.Max(width, 900), height));
        var canvas = surface.Canvas;
        canvas.Clear(new(34, 74, 42));
        SKPoint At(Vector3 place) => new(Margin + (Along(place) - from) * Scale, Head + (13.25f + place.X * Direction) * Scale);
        using var paint = new SKPaint { IsAntialias = true };
        // The game's own type: a machine may have none.
        using var type = SKTypeface.FromStream(typeof(World).Assembly.GetManifestResourceStream("fonts/Condensed-Bold.ttf"));
        using var small = new SKFont(type, 14);
        using var large = new SKFont(type, 22);

        for (int yard = -10; yard <= 110; yard += 5)
            Line(yard * 0.48f, yard is 0 or 100 ? new(255, 255, 255, 220) : new(255, 255, 255, 70), yard is 0 or 100 ? 4 : 1);
        Line(Scrimmage, new(90, 150, 255), 3);
        Line(LineToGain, new(255, 225, 60), 3);
        foreach (float side in (float[])[-12.75f, 12.75f]) {
            (paint.Color, paint.StrokeWidth) = (SKColors.White, 4);
            canvas.DrawLine(Margin, Head + (13.25f + side) * Scale, width - Margin, Head + (13.25f + side) * Scale, paint);
        }

        for (int man = 0; man < 22; man++) {
            var color = Sides[man / 11];
            Way(s => s.Men[man], color, 2.5f);
            var start = At(steps[0].Men[man]);
            paint.Color = color;
            canvas.DrawCircle(start, 8, paint);
            paint.Color = SKColors.Black;
            canvas.DrawText(labels[man], start.X, start.Y + 5, SKTextAlign.Center, small, paint);
            paint.Color = color;
            var end = At(steps[^1].Men[man]);
            canvas.DrawRect(end.X - 5, end.Y - 5, 10, 10, paint);
        }
        Way(s => s.Ball, SKColors.White, 1.5f);
        foreach (var (step, what) in events) {
            var at = At(steps[step].Ball);
            paint.Color = SKColors.White;
            canvas.DrawText($"{what} {step * 0.02f:0.0}", at.X + 8, at.Y - 8, SKTextAlign.Left, small, paint);
        }
        paint.Color = SKColors.White;
        canvas.DrawText(title, Margin, 30, SKTextAlign.Left, large, paint);
        canvas.DrawText(below, Margin, 56, SKTextAlign.Left, small, paint);
        using var file = File.Create(path);
        surface.Snapshot().Encode(SKEncodedImageFormat.Png, 90).SaveTo(file);

        void Line(float z, SKColor color, float wide) {
            float x = Margin + (Along(new(0, 0, z)) - from) * Scale;
            if (x < Margin || x > width - Margin) return;
            (paint.Color, paint.StrokeWidth) = (color, wide);
            canvas.DrawLine(x, Head, x, height - Margin, paint);
        }

        void Way(Func<(Vector3[] Men, Vector3 Ball), Vector3> place, SKColor color, float wide) {
            (paint.Color, paint.StrokeWidth) = (color.WithAlpha(210), wide);
            for (int i = 1; i < steps.Count; i++) canvas.DrawLine(At(place(steps[i - 1])), At(place(steps[i])), paint);
            for (int i = 25; i < steps.Count; i += 25) {
                canvas.DrawCircle(At(place(steps[i])), i % 50 == 0 ? 4 : 2.5f, paint);
                if (i % 50 == 0) canvas.DrawText($"{i / 50}", At(place(steps[i])) + new SKPoint(5, 4), SKTextAlign.Left, small, paint);
            }
        }
    }

    float Along(Vector3 place) => place.Z * Direction;
}
