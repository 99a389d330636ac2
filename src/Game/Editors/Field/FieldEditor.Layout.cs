namespace OrvoFootball;

public partial class FieldEditor {
    const float Width = 1184, Height = 480, RowWidth = 584, LabelWidth = 108;
    /// <summary>Length of a yard in the window, where the field's picture is <see cref="Width"/> wide.</summary>
    const float YardLength = Width / (FieldManager.FieldTextureWidth / FieldManager.PixelsPerYard);
    static readonly Color paint = Color.White.WithAlpha(0.88f);

    public Element field_Row, endzone_Row;
    Element team_Txt, field_Img, mark_Img, field_Txt, endzone_Txt;

    protected override void BuildLayout(Layout ui) {
        ui.Stage();
        ui.Head(out _, out team_Txt, "Field");
        ui.Place(new(48, 88), new(Width, Height), field => {
            field.Picture(out field_Img, null).Sized(Width, Height).Fit = PictureFit.Fill;
            field.Drawn(out var lines).Sized(Width, Height);
            DrawLines(lines);
            // The logo is drawn after the lines, so that none crosses it.
            const float logoSize = FieldManager.MarkSize * Width / FieldManager.FieldTextureWidth;
            field.Picture(out mark_Img, null)
                .At((Width - logoSize) / 2, (Height - logoSize) / 2).Sized(logoSize, logoSize);
            WriteNumbers(field);
        }).On(new(Theme.Night) { Shadow = Theme.CardShadow });
        field_Row = AddStepper(ui, out field_Txt, "Field", LabelWidth, new(RowWidth, 64), StepField).At(48, 584);
        endzone_Row = AddStepper(ui, out endzone_Txt, "End zone", LabelWidth, new(RowWidth, 64), StepEndzone)
            .At(648, 584);
        // The lines are side by side, but up and down lead from one to the other: left and right change their values.
        field_Row.Up = endzone_Row;
        field_Row.Down = endzone_Row;
        endzone_Row.Up = field_Row;
        endzone_Row.Down = field_Row;
    }

    /// <summary>
    /// Converts a point on the field, in yards from midfield along the field and across it, to a place in the window.
    /// </summary>
    static Vector2 ToWindow(float along, float across) =>
        new(Width / 2 + along * YardLength, Height / 2 + across * YardLength);

    static void DrawLines(Drawing lines) {
        const float yardsToSideline = 26.67f, yardsToEndLine = 60, yardsToHashMark = 3.08f;
        for (int yards = -45; yards <= 45; yards += 5)
            lines.Line(ToWindow(yards, -yardsToSideline), ToWindow(yards, yardsToSideline), 1.5f, paint);

        ReadOnlySpan<float> marksOfYards =
            [-yardsToSideline + 0.9f, -yardsToHashMark, yardsToHashMark, yardsToSideline - 0.9f];
        for (int yards = -49; yards <= 49; yards++) {
            if (yards % 5 == 0) continue;
            foreach (float across in marksOfYards)
                lines.Line(ToWindow(yards, across - 0.35f), ToWindow(yards, across + 0.35f), 1, paint);
        }

        const float borderWidth = 0.8f;
        const float yardsToBorderMiddle = borderWidth / 2 - 0.15f;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) {
            float sideline = side * (yardsToSideline + yardsToBorderMiddle);
            float endLine = side * (yardsToEndLine + yardsToBorderMiddle);
            float goalLine = side * 50.2f;
            lines.Line(
                ToWindow(-yardsToEndLine - borderWidth + 0.15f, sideline),
                ToWindow(yardsToEndLine + borderWidth - 0.15f, sideline),
                borderWidth * YardLength, Color.White);
            lines.Line(
                ToWindow(endLine, -yardsToSideline),
                ToWindow(endLine, yardsToSideline),
                borderWidth * YardLength, Color.White);
            lines.Line(ToWindow(goalLine, -yardsToSideline), ToWindow(goalLine, yardsToSideline), 4, Color.White);
        }
    }

    /// <summary>Writes the numbers along both sidelines, each row upright when seen from its own side.</summary>
    static void WriteNumbers(Layout field) {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) {
            for (int yards = -40; yards <= 40; yards += 10) {
                var middle = ToWindow(yards, side * 18);
                var number = field.Text($"{5 - Math.Abs(yards) / 10}  0", "h28")
                    .At(middle.X - 30, middle.Y - 17).Sized(60, 34).Aligned(Align.Middle).Colored(paint);
                number.Rotation = side < 0 ? 180 : 0;
            }
        }
    }
}
