namespace OrvoFootball;

public partial class CloseGameWindow {
    public Element yes_Btn, no_Btn;

    protected override void BuildLayout(Layout ui) {
        ui.Popup(out var question, "Quit Orvo Football?", new(584, 240), box => {
            box.Text("Your progress in this game will be lost.").At(32, 72).Wrapped(520).Colored(Theme.Soft);
            box.YesNo(out yes_Btn, out no_Btn, () => World.Current.Host.Quit(), ReturnToPreviousMenu);
        });
        // The question is all there is in this window.
        question.Open(0);
    }
}
