namespace OrvoFootball;

public partial class StatisticsTabManager {
    protected internal override void BuildLayout(Layout ui) { }
}
