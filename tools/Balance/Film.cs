using SkiaSharp;

namespace OrvoFootball.Tools.Balance;

/// <summary>
/// A play from above, with the offense playing upward: eight pictures of the line in the first two seconds, then the
/// paths of all 22 men and of the ball from the snap to the whistle. On the offense's paths there is a dot every half
/// second, and a number every full one.
/// </summary>
sealed class Film {
    /// <summary>Pixels for a unit of the field, of the paths and of the line up close.</summary>
    const float Scale = 46, NearScale = 27;
    const float SecondsBetween = 0.24f;
    const int Margin = 30, Gap = 8, NearHigh = 250;
    internal static readonly SKColor[] SideColors = [new(255, 196, 64), new(120, 190, 255)];

    readonly List<(Vector3[] Men, Vector3 Ball, int Holder)> steps = [];
    readonly List<(int Step, string What)> events = [];
    string[] labels = [];
    int carrier = -1;
    /// <summary>Turns a place on the field into a point of the picture.</summary>
    Func<Vector3, SKPoint> look = _ => default;

    /// <summary>Direction in which the offense plays: 1 or -1.</summary>
    public required float Direction { get; init; }
    public required float Scrimmage { get; init; }
    public required float LineToGain { get; init; }

    /// <summary>Adds the places of all men after a step: the offense's eleven, then the defense's.</summary>
    public void Note(IReadOnlyList<PlayerAI> offense, IReadOnlyList<PlayerAI> defense, Vector3 ball, PlayerAI? holder) {
        if (steps.Count == 0) labels = [.. offense.Concat(defense).Select(p => $"{p.formationPosition}")];
        var men = new Vector3[22];
        for (int i = 0; i < 11; i++) {
            men[i] = offense[i].trans.Position;
            men[i + 11] = defense[i].trans.Position;
        }
        int now = -1;
        if (holder is not null) now = holder.onOffense ? holder.indexInFormation : holder.indexInFormation + 11;
        steps.Add((men, ball, now));
        if (now != carrier && steps.Count > 1) events.Add((steps.Count - 1, now < 0 ? "away" : labels[now]));
        carrier = now;
    }

    /// <summary>Writes a word beside the ball's current place.</summary>
    public void Say(string what) => events.Add((steps.Count - 1, what));

    /// <param name="title">Empty to hide which play was called.</param>
    public void Draw(string path, string title, string below) {
        var places = steps.SelectMany(s => s.Men).Select(Along).Append(Along(new(0, 0, LineToGain))).ToList();
        float from = places.Min() - 1;
        float to = places.Max() + 1;
        int pathsHigh = (int)((to - from) * Scale);
        int width = (int)(26.5f * Scale + 2 * Margin);
        int near = 2 * (NearHigh + Gap);
        int head = title == "" ? Margin : 74;
        using var surface = SKSurface.Create(new SKImageInfo(width, head + near + pathsHigh + Margin));
        var canvas = surface.Canvas;
        canvas.Clear(new(16, 34, 20));
        using var paint = new SKPaint { IsAntialias = true };
        // The game's own font, because a machine may have none.
        using var type = SKTypeface.FromStream(
            typeof(World).Assembly.GetManifestResourceStream("fonts/Condensed-Bold.ttf"));
        using var small = new SKFont(type, 14);
        using var large = new SKFont(type, 22);
        paint.Color = SKColors.White;
        canvas.DrawText(title, Margin, 30, SKTextAlign.Left, large, paint);
        canvas.DrawText(below, Margin, 56, SKTextAlign.Left, small, paint);

        // First, the line and the backs up close.
        float wide = (width - 2 * Margin + Gap) / 4f - Gap;
        for (int i = 0; i < 8; i++) {
            int step = (int)MathF.Round(i * SecondsBetween / World.StepSeconds);
            if (step >= steps.Count) break;
            var corner = new SKPoint(Margin + i % 4 * (wide + Gap), head + i / 4 * (NearHigh + Gap));
            var ball = steps[0].Ball;
            Begin(new(corner.X, corner.Y, corner.X + wide, corner.Y + NearHigh),
                place => corner + new SKPoint(wide / 2 + (place.X - ball.X) * Direction * NearScale,
                    NearHigh * 0.42f - (Along(place) - Along(ball)) * NearScale));
            for (int man = 0; man < 22; man++) {
                Trail(man, Math.Max(0, step - 12), step, SideColors[man / 11].WithAlpha(150), 4);
                Man(man, steps[step].Men[man], 10);
            }
            Ball(Math.Max(0, step - 12), step);
            if (steps[step].Holder >= 0) Ring(steps[step].Men[steps[step].Holder], 13);
            string time = $"{step * World.StepSeconds:0.00} s";
            canvas.DrawText(time, corner.X + 6, corner.Y + 20, SKTextAlign.Left, large, paint);
            canvas.Restore();
        }

        // Then the paths of all men. Once the ball is past the line everybody runs to it, so paths are thin from there.
        float top = head + near;
        Begin(new(Margin, top, width - Margin, top + pathsHigh),
            place => new(width / 2f + place.X * Direction * Scale, top + (to - Along(place)) * Scale));
        int end = steps.Count - 1;
        int over = steps.FindIndex(s => Along(s.Ball) > Along(new(0, 0, Scrimmage)) + FieldManager.ONE_YARD);
        if (over < 0) over = end;
        for (int man = 21; man >= 0; man--) {
            var color = SideColors[man / 11];
            bool isOffense = man < 11;
            Trail(man, 0, over, color.WithAlpha((byte)(isOffense ? 255 : 90)), isOffense ? 4 : 1.5f);
            Trail(man, over, end, color.WithAlpha(90), 1.5f);
            for (int i = 25; isOffense && i <= end; i += 25) {
                var at = look(steps[i].Men[man]);
                paint.Color = color;
                paint.Style = SKPaintStyle.Fill;
                canvas.DrawCircle(at, i % 50 == 0 ? 5 : 3, paint);
                if (i % 50 == 0) canvas.DrawText($"{i / 50}", at + new SKPoint(7, 5), SKTextAlign.Left, small, paint);
            }
            if (isOffense) Arrow(steps[Math.Max(0, over - 8)].Men[man], steps[over].Men[man], color);
            Man(man, steps[0].Men[man], 10);
        }
        Ball(0, end);
        foreach (var (step, what) in events) {
            var at = look(steps[step].Ball);
            paint.Color = SKColors.White;
            string note = $"{what} {step * World.StepSeconds:0.0}";
            canvas.DrawText(note, at.X + 8, at.Y - 8, SKTextAlign.Left, small, paint);
        }
        canvas.Restore();
        using var file = File.Create(path);
        surface.Snapshot().Encode(SKEncodedImageFormat.Png, 90).SaveTo(file);

        void Begin(SKRect frame, Func<Vector3, SKPoint> at) {
            look = at;
            canvas.Save();
            canvas.ClipRect(frame);
            canvas.Clear(new(34, 74, 42));
            for (int yard = -10; yard <= 110; yard += 5) {
                float z = yard * FieldManager.ONE_YARD;
                bool isGoal = yard is 0 or 100;
                Line(new(-13, 0, z), new(13, 0, z), new(255, 255, 255, (byte)(isGoal ? 220 : 60)), isGoal ? 4 : 1);
            }
            Line(new(-13, 0, Scrimmage), new(13, 0, Scrimmage), new(90, 150, 255), 3);
            Line(new(-13, 0, LineToGain), new(13, 0, LineToGain), new(255, 225, 60), 3);
            foreach (float side in (float[])[-12.75f, 12.75f])
                Line(new(side, 0, -60), new(side, 0, 60), SKColors.White, 4);
        }

        void Line(Vector3 a, Vector3 b, SKColor color, float thick) {
            paint.Color = color;
            paint.StrokeWidth = thick;
            paint.Style = SKPaintStyle.Stroke;
            canvas.DrawLine(look(a), look(b), paint);
            paint.Style = SKPaintStyle.Fill;
        }

        void Trail(int man, int first, int last, SKColor color, float thick) {
            for (int i = first + 1; i <= last; i++) Line(steps[i - 1].Men[man], steps[i].Men[man], color, thick);
        }

        void Man(int man, Vector3 place, float size) {
            var at = look(place);
            paint.Color = SideColors[man / 11];
            canvas.DrawCircle(at, size, paint);
            paint.Color = SKColors.Black;
            canvas.DrawText(labels[man], at.X, at.Y + 5, SKTextAlign.Center, small, paint);
        }

        void Ring(Vector3 place, float size) {
            paint.Color = SKColors.White;
            paint.StrokeWidth = 3;
            paint.Style = SKPaintStyle.Stroke;
            canvas.DrawCircle(look(place), size, paint);
            paint.Style = SKPaintStyle.Fill;
        }

        // A thin white line while somebody carries the ball, red dots while it flies.
        void Ball(int first, int last) {
            for (int i = first + 1; i <= last; i++) {
                if (steps[i].Holder >= 0) Line(steps[i - 1].Ball, steps[i].Ball, SKColors.White, 2);
                else if (i % 3 == 0) Dot(steps[i].Ball, 3);
            }
            Dot(steps[last].Ball, 5);
            paint.Color = SKColors.White;
        }

        void Dot(Vector3 place, float size) {
            paint.Color = new(255, 70, 30);
            canvas.DrawCircle(look(place), size, paint);
        }

        void Arrow(Vector3 before, Vector3 tip, SKColor color) {
            var a = look(before);
            var b = look(tip);
            var way = b - a;
            if (way.Length < 4) return;
            var ahead = new SKPoint(way.X / way.Length * 12, way.Y / way.Length * 12);
            var aside = new SKPoint(-way.Y / way.Length * 9, way.X / way.Length * 9);
            paint.Color = color;
            paint.StrokeWidth = 4;
            canvas.DrawLine(b, b - ahead + aside, paint);
            canvas.DrawLine(b, b - ahead - aside, paint);
        }
    }

    float Along(Vector3 place) => place.Z * Direction;
}
