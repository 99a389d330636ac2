namespace OrvoFootball;

public partial class FreeAgencyManager {
    Element title_Txt;

    protected override void BuildLayout(Layout ui) {
        ui.Stage();
        ui.Page(out title_Txt, "Free agency");
    }
}
