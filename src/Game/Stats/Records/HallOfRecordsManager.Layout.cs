namespace OrvoFootball;

public partial class HallOfRecordsManager {
    Element title_Txt;

    protected override void BuildLayout(Layout ui) {
        ui.Stage();
        ui.Page(out title_Txt, "Hall of records");
    }
}
