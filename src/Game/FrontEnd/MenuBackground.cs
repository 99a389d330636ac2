namespace OrvoFootball;

/// <summary>The background of all menus in the title scene.</summary>
public sealed class MenuBackground : Window {
    protected override void BuildLayout(Layout ui) => ui.Stage();
    protected override void Started() => ShowAtOnce();
}
