namespace OrvoFootball;

/// <summary>Shows every widget of the interface in all its states.</summary>
public partial class KitSheet : Window {
    protected override void Started() => ShowWindow();
}
