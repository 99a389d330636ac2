namespace OrvoFootball;

/// <summary>What all menus of the title scene stand on.</summary>
public sealed class MenuGround : Window {
    protected override void BuildLayout(Layout ui) => ui.Stage();
    protected override void Started() => ShowAtOnce();
}
