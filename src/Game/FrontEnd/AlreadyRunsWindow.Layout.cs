namespace OrvoFootball;

public partial class AlreadyRunsWindow {
    Element ok_Btn = null!;

    protected override void BuildLayout(Layout ui) {
        ui.Stage();
        ui.Column(notice => {
            notice.Mark(52, Theme.Night);
            notice.Text("The game is already running", "title");
            notice.Text("Switch to its window. Two copies would overwrite each other's saves.", "t22")
                .Colored(Theme.Soft);
            notice.Button(out ok_Btn, "OK", ReturnToPreviousMenu)
                .Sized(248, 56)
                .Aligned(Align.Middle).Styled("h24")
                .Hinted(Hint.Press, onlyWhenLit: true);
        }).Gap(36).Items(Align.Middle, Align.Middle).Sized(1280, 720);
    }
}
