namespace OrvoFootball;

public partial class CatchingLabManager {
    Element redMarker, yellowMarker, blueMarker;
    Element overrideAngleToggle, spot_Txt, route_Txt, coverage_Txt;
    Element throwTimeSlider, leftRightSlider, lowHighSlider, throwHeightSlider;
    Element qbMoveLeftRightSlider, qbMoveFrontBackSlider;
    Element throwTime_Txt, leftRight_Txt, lowHigh_Txt, throwHeight_Txt, qbMoveLeftRight_Txt, qbMoveFrontBack_Txt;
    Element metrics_Txt, throwInformation_Txt;

    protected override void BuildLayout(Layout ui) {
        ui.Icon(out redMarker, disc, DiscSize).Colored(Theme.Bad);
        ui.Icon(out yellowMarker, disc, DiscSize).Colored(Theme.Warn);
        ui.Icon(out blueMarker, disc, DiscSize).Colored(Theme.Sky);
        ui.Box(Theme.Card).At(8, 8).Sized(panelSize.X + 16, HeightOf(12));
        ui.Place(panelAt, panelSize, list => {
            list.ToggleOption(out autoStartPlay, "Auto start", () => Flip(autoStartPlay), height: RowHeight);
            list.SliderOption(out gameSpeedSlider, out gameSpeed_Txt,
                "Game speed", 0.05f, 1, _ => SetGameSpeed(), 0.05f, height: RowHeight);
            AddChoice(list, out spot_Txt, "Receiver", spots, first: 6);
            AddChoice(list, out route_Txt, "Route", routes, first: 0);
            AddChoice(list, out coverage_Txt, "Defender", coverages, first: 1);
            list.SliderOption(out throwTimeSlider, out throwTime_Txt,
                "Throw after", 0, 1, _ => SetThrowTimer(), 0.05f, height: RowHeight);
            list.SliderOption(out leftRightSlider, out leftRight_Txt,
                "Pass left, right", -1, 1, _ => SetThrowLeftRightValue(), 0.05f, height: RowHeight);
            list.SliderOption(out lowHighSlider, out lowHigh_Txt,
                "Pass short, long", -1, 1, _ => SetThrowLowHighValue(), 0.05f, height: RowHeight);
            list.SliderOption(out qbMoveLeftRightSlider, out qbMoveLeftRight_Txt,
                "Passer left, right", -1, 1, _ => SetQBLeftRightMovement(), 0.05f, height: RowHeight);
            list.SliderOption(out qbMoveFrontBackSlider, out qbMoveFrontBack_Txt,
                "Passer back, ahead", -1, 1, _ => SetQBFrontBackMovement(), 0.05f, height: RowHeight);
            list.ToggleOption(out overrideAngleToggle,
                "Custom angle", () => Flip(overrideAngleToggle), height: RowHeight);
            // A level pass would need an infinite speed.
            list.SliderOption(out throwHeightSlider, out throwHeight_Txt,
                "Angle", 5, 60, _ => SetThrowHeight(), height: RowHeight);
            StackRows(list);
        });
        AddButtons(ui);
        ui.Box(Theme.Card, card => {
            card.Text("Steps late\nDistance\nAngle\nSpeed needed\nCatch", "r16").At(16, 12).Wrapped(128);
            card.Text(out metrics_Txt, "-\n-\n-\n-", "r16").At(152, 12).Wrapped(96);
            card.Text(out throwInformation_Txt, "", "r16").At(152, 108).Wide(352);
        }).At(744, 572).Sized(520, 136);
    }

    /// <summary>A row in which the user steps through a list.</summary>
    void AddChoice(Layout list, out Element value, string label,
        IReadOnlyList<(string Name, Action<CatchingLabManager> Choose)> all, int first) {
        Element shown = null!;
        int chosen = first;
        list.StepperOption(out value, label, () => Step(-1), () => Step(1), height: RowHeight);
        shown = value;
        shown.Text = all[first].Name;

        void Step(int by) {
            chosen = (chosen + by + all.Count) % all.Count;
            shown.Text = all[chosen].Name;
            all[chosen].Choose(this);
        }
    }
}
