namespace OrvoFootball;

public partial class SettingsTabManager {
    protected internal override void BuildLayout(Layout ui) { }
}
