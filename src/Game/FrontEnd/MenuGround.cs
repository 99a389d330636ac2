namespace OrvoFootball;

/// <summary>The background of all menus in the title scene.</summary>
public sealed class MenuGround : Window {
    protected override void BuildLayout(Layout ui) => ui.Stage();
    protected override void Started() => ShowAtOnce();
}
