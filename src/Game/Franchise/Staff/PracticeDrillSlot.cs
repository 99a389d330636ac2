namespace OrvoFootball;

/// <summary>One drill of the practice plan, with the points it gets every week.</summary>
sealed class PracticeDrillSlot {
    readonly PracticeDrills drill;
    readonly Element value_Txt, points;

    internal Element Row { get; }

    internal PracticeDrillSlot(Layout ui, PracticeDrills drill, Action<PracticeDrills, int> change) {
        this.drill = drill;
        var size = ui.Into.Size;
        Row = ui.StepperOption(out value_Txt, "", () => change(drill, -1), () => change(drill, 1),
            height: size.Y, isNumber: true);
        value_Txt.At(size.X - 96, 34).Sized(80, 40).Styled("t28");
        var row = new Layout(Row);
        row.Symbol(CareerPictures.Icon($"drill_{drill}"), 40).Colored(Theme.Soft).At(18, 21);
        var name = row.Text(Common.EnumToString($"{drill}"), "t18").At(76, 12);
        float free = name.Position.X + name.TextWidth + 12;
        row.Text(PositionsDevelopedBy(drill), "t15").Colored(Theme.Dim).At(free, 14).Wide(size.X - 16 - free)
            .Aligned(Align.End);
        row.Pips(out points, PracticeStrategyManager.MaxDrillValue, 36, 14).Gap(5).Colored(Theme.Blue).At(80, 48);
    }

    /// <summary>
    /// The positions that a drill develops. Pass rushing develops none: it only helps coaches earn badges.
    /// </summary>
    static string PositionsDevelopedBy(PracticeDrills drill) {
        var positions = TeamData.ALL_GENERIC_POSITIONS.ToLookup(
            position => PlayerProgressionManager.GainsBy(position, drill));
        var gaining = positions[true];
        var others = positions[false];
        if (!gaining.Any()) return "NO PLAYERS, ONLY BADGES";
        if (!others.Any()) return "EVERYBODY";
        return gaining.Count() > others.Count()
            ? $"ALL BUT {string.Join(' ', others)}"
            : string.Join(' ', gaining);
    }

    internal void Show() {
        var plan = FranchiseManager.self.practiceStrategyManager;
        int value = plan.GetPracticeValueForWeek(drill);
        value_Txt.Text = $"{value}";
        value_Txt.ShowEnds(isFirst: !plan.CanChangeDrill(drill, -1), isLast: !plan.CanChangeDrill(drill, 1));
        points.Value = value;
    }
}
