namespace OrvoFootball;

public partial class MatchUIManager {
    public readonly ReceiverButton[] receiverButtons = new ReceiverButton[5];

    protected override void BuildLayout(Layout ui) {
        for (int i = 0; i < receiverButtons.Length; i++) receiverButtons[i] = new ReceiverButton(ui, i);
    }
}
