namespace OrvoFootball;

/// <summary>A line for one kind of play, with its weight: how often the computer calls it.</summary>
sealed class WeightLine {
    const float GaugeLeft = 250;

    readonly Element bar, value_Txt, missing_Txt;

    /// <summary>The last part of the key under which the team stores the weight.</summary>
    internal string Name { get; }
    internal Element Row { get; }
    internal int Value { get; set; }

    internal WeightLine(Layout ui, float top, float height, string name, string label, Action<WeightLine, int> change) {
        Name = name;
        Row = ui.GaugeOption(out bar, out value_Txt, label, least: 0, most: 100,
            _ => Theme.Sky, weight => change(this, (int)weight), gaugeLeft: GaugeLeft, height: height);
        Row.At(0, top);
        new Layout(Row).Text(out missing_Txt, "", "t18").High(height);
    }

    /// <param name="missing">How much the group's total is below 100. Negative if it is above.</param>
    internal void Show(int missing) {
        bar.Value = Value;
        value_Txt.Text = $"{Value}";
        missing_Txt.Text = missing == 0 ? "" : $"({missing:+0;-0})";
        missing_Txt.Colored(missing > 0 ? Theme.Good : Theme.Bad).At(value_Txt.Position.X + value_Txt.TextWidth + 8, 0);
    }
}

/// <summary>Kinds of plays between which the computer chooses at random. Their weights should add up to 100.</summary>
sealed record WeightGroup(IReadOnlyList<WeightLine> Lines) {
    internal int Total => Lines.Sum(line => line.Value);

    internal void Refresh() {
        int missing = 100 - Total;
        foreach (var line in Lines) line.Show(missing);
    }
}
