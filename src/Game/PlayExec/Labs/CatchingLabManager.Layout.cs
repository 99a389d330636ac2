namespace OrvoFootball;

public partial class CatchingLabManager {
    readonly Node redMarker = new(), yellowMarker = new(), blueMarker = new();
    Element autoStartPlay, overrideAngleToggle;
    Element gameSpeedSlider, throwTimeSlider, leftRightSlider, lowHighSlider, qbMoveLeftRightSlider, qbMoveFrontBackSlider, throwHeightSlider;
    Element gameSpeed_Txt, throwTime_Txt, leftRight_Txt, lowHigh_Txt, throwHeight_Txt, qbMoveLeftRight_Txt, qbMoveFrontBack_Txt;
    Element metrics_Txt, throwInformation_Txt;

    protected override void BuildLayout(Layout ui) {
        ui.Column(list => {
            list.ToggleOption(out autoStartPlay, "Start by itself", () => autoStartPlay.Value = 1 - autoStartPlay.Value);
            list.ToggleOption(out overrideAngleToggle, "Own throw angle", () => overrideAngleToggle.Value = 1 - overrideAngleToggle.Value);
            list.SliderOption(out gameSpeedSlider, out gameSpeed_Txt, "Game speed", 0, 1, _ => SetGameSpeed(), 0.05f);
            list.SliderOption(out throwTimeSlider, out throwTime_Txt, "Throw after", 0, 1, _ => SetThrowTimer(), 0.05f);
            list.SliderOption(out leftRightSlider, out leftRight_Txt, "Pass left, right", -1, 1, _ => SetThrowLeftRightValue(), 0.05f);
            list.SliderOption(out lowHighSlider, out lowHigh_Txt, "Pass short, long", -1, 1, _ => SetThrowLowHighValue(), 0.05f);
            list.SliderOption(out qbMoveLeftRightSlider, out qbMoveLeftRight_Txt, "Passer left, right", -1, 1, _ => SetQBLeftRightMovement(), 0.05f);
            list.SliderOption(out qbMoveFrontBackSlider, out qbMoveFrontBack_Txt, "Passer back, ahead", -1, 1, _ => SetQBFrontBackMovement(), 0.05f);
            list.SliderOption(out throwHeightSlider, out throwHeight_Txt, "Throw angle", 0, 60, _ => SetThrowHeight());
        }).At(16, 16);
        ui.Text(out metrics_Txt, "", "r16").At(16, 560).Wrapped(400);
        ui.Text(out throwInformation_Txt, "", "r16").At(440, 680).Wide(800);
    }
}
