namespace OrvoFootball;

public partial class FieldEditor {
    protected override void BuildLayout(Layout ui) {
        ui.Stage();
        ui.Head(out _, "Field");
    }
}
