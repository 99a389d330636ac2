namespace OrvoFootball;

public partial class PersonnelTabManager {
    protected internal override void BuildLayout(Layout ui) { }
}
