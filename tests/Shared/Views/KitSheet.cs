namespace OrvoFootball;

/// <summary>Every widget of the interface in all its states, to look at.</summary>
public partial class KitSheet : Window {
    protected override void Started() => ShowWindow();
}
