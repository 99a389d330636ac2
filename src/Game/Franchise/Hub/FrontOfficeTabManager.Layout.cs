namespace OrvoFootball;

public partial class FrontOfficeTabManager {
    protected internal override void BuildLayout(Layout ui) { }
}
