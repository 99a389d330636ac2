namespace OrvoFootball;

/// <summary>A coach's six ratings.</summary>
sealed class CoachRatings {
    const int TilesInRow = 3;
    static readonly IReadOnlyList<(string Name, Func<CoachData, int> Of)> ratings = [
        ("Offense", coach => coach.Offense),
        ("Evaluation", coach => coach.Evaluation),
        ("Development", coach => coach.Development),
        ("Defense", coach => coach.Defense),
        ("Motivation", coach => coach.Motivation),
        ("Discipline", coach => coach.Discipline),
    ];

    readonly List<StatTile> tiles = [];

    internal Element Element { get; }

    internal CoachRatings(Layout ui, float width, float height, float gap, float rowGap) {
        Element = ui.Column(column => {
            foreach (var line in ratings.Chunk(TilesInRow)) {
                column.Row(row => {
                    foreach (var (name, _) in line) tiles.Add(new(row, name, height, "t28"));
                }).Gap(gap).Sized(width, height);
            }
        }).Gap(rowGap);
    }

    internal void Show(CoachData? coach) {
        for (int i = 0; i < ratings.Count; i++)
            tiles[i].Value = coach is null ? "-" : TeamData.GetAttributeGradeFromNumber(ratings[i].Of(coach));
    }
}
