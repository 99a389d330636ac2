namespace OrvoFootball;

public partial class MatchUIManager {
    /// <summary>
    /// Limits for the centers of the buttons over the men: these touch neither the screen's edges nor the score clock.
    /// </summary>
    static readonly Vector2 leastButtonCenter = new(36, 150), mostButtonCenter = new(1244, 664);

    public readonly ReceiverButton[] receiverButtons = new ReceiverButton[5];
    /// <summary>
    /// Buttons for a user on defense, over the men whom he can pick before the snap: defenders, and receivers to cover.
    /// </summary>
    public readonly ReceiverButton[] playerSelectButtons = new ReceiverButton[7];
    const float PointerSize = 22;
    Element playerName_Txt = null!, playerNameP2_Txt = null!, pointer = null!, pointerP2 = null!;

    protected override void BuildLayout(Layout ui) {
        Root.IsOverField = true;
        var background = new Plate(Theme.Night.WithAlpha(0.62f)) { IsSlanted = true };
        ui.Text(out playerName_Txt, "", "c15").Inside(10).On(background).Hidden();
        ui.Text(out playerNameP2_Txt, "", "c15").Inside(10).On(background).Hidden();
        new Layout(playerName_Txt).Icon(out pointer, Icon.Down, PointerSize).Colored(OwnRingColor).Hidden();
        new Layout(playerNameP2_Txt).Icon(out pointerP2, Icon.Down, PointerSize).Colored(SecondRingColor).Hidden();
        for (int i = 0; i < receiverButtons.Length; i++) receiverButtons[i] = new ReceiverButton(ui, i);
        for (int i = 0; i < playerSelectButtons.Length; i++) playerSelectButtons[i] = new ReceiverButton(ui, i, Pick);

        static void Pick(int button) => GUIManager.instance.defensiveHotRoutes.SelectPlayer(button);
    }
}
