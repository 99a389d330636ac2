namespace OrvoFootball;

public partial class PlayerProgressionWindow {
    Element title_Txt;

    protected override void BuildLayout(Layout ui) {
        ui.Stage();
        ui.Page(out title_Txt, "Player progression");
    }
}
