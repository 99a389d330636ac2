namespace OrvoFootball;

public partial class OnScreenColorSelector {
    public Element? selectOnOpen_Btn;

    protected override void BuildLayout(Layout ui) => ui.Stage();
}
