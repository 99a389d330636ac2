namespace OrvoFootball;

public partial class TacklingLabManager {
    readonly Node redMarker = new(), yellowMarker = new();
    public Element pauseOnCollision_Tog, pauseOnTackle_Tog;
    Element autoStartPlay, gameSpeedSlider, defenderXSlider, defenderZSlider, gameSpeed_Txt, defenderX_Txt, defenderZ_Txt;
    Element metric1_Txt, metric2_Txt, metric3_Txt, metric4_Txt;

    protected override void BuildLayout(Layout ui) => ui.Column(list => {
        list.ToggleOption(out autoStartPlay, "Start by itself", () => autoStartPlay.Value = 1 - autoStartPlay.Value);
        list.ToggleOption(out pauseOnCollision_Tog, "Pause at the contact", () => pauseOnCollision_Tog.Value = 1 - pauseOnCollision_Tog.Value);
        list.ToggleOption(out pauseOnTackle_Tog, "Pause before it", () => pauseOnTackle_Tog.Value = 1 - pauseOnTackle_Tog.Value);
        list.SliderOption(out gameSpeedSlider, out gameSpeed_Txt, "Game speed", 0, 1, _ => SetGameSpeed(), 0.05f);
        list.SliderOption(out defenderXSlider, out defenderX_Txt, "Defender left, right", -10, 10, _ => ChangeDefenderPosition());
        list.SliderOption(out defenderZSlider, out defenderZ_Txt, "Defender near, far", -10, 20, _ => ChangeDefenderPosition());
        list.Text(out metric1_Txt, "", "r16");
        list.Text(out metric2_Txt, "", "r16");
        list.Text(out metric3_Txt, "", "r16");
        list.Text(out metric4_Txt, "", "r16");
    }).At(16, 16);
}
