using OrvoFootball.Benchmarks;

// Words on the command line select the budgets whose names contain them all.
var chosen = Budget.All.Where(b => args.All(word => b.What.Contains(word, StringComparison.OrdinalIgnoreCase)));
Console.WriteLine($"{"",-62}{"measured",12}{"budget",12}");
foreach (var budget in chosen) {
    Console.Write($"{budget.What,-62}");
    double measured = budget.Measure();
    Console.WriteLine(
        $"{Text(measured),12}{Text(budget.Most),12} {budget.Unit}{(measured > budget.Most ? "   OVER" : "")}");
}

static string Text(double figure) => figure.ToString(figure < 10 ? "0.00" : "#,0");
