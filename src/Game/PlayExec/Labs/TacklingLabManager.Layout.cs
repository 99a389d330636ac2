namespace OrvoFootball;

public partial class TacklingLabManager {
    public Element pauseOnCollision_Tog, pauseOnTackle_Tog;
    Element redMarker, yellowMarker, runs_Tog, sacks_Tog;
    Element defenderXSlider, defenderZSlider, defenderX_Txt, defenderZ_Txt;
    Element metric1_Txt, metric2_Txt, metric3_Txt, metric4_Txt;

    protected override void BuildLayout(Layout ui) {
        ui.Icon(out redMarker, disc, DiscSize).Colored(Theme.Bad);
        ui.Icon(out yellowMarker, disc, DiscSize).Colored(Theme.Warn);
        ui.Box(Theme.Card).At(8, 8).Sized(panelSize.X + 16, HeightOf(8));
        ui.Place(panelAt, panelSize, list => {
            list.ToggleOption(out autoStartPlay, "Auto start", () => Flip(autoStartPlay), height: RowHeight);
            list.SliderOption(out gameSpeedSlider, out gameSpeed_Txt,
                "Game speed", 0, 1, _ => SetGameSpeed(), 0.05f, height: RowHeight);
            list.ToggleOption(out runs_Tog, "Runner", ToggleRunner, "RUNS", "STANDS", height: RowHeight);
            list.ToggleOption(out sacks_Tog, "Sacks", ToggleSacks, height: RowHeight);
            list.SliderOption(out defenderXSlider, out defenderX_Txt,
                "Defender left, right", -10, 10, _ => ChangeDefenderPosition(), height: RowHeight);
            list.SliderOption(out defenderZSlider, out defenderZ_Txt,
                "Defender back, ahead", -10, 20, _ => ChangeDefenderPosition(), height: RowHeight);
            list.ToggleOption(out pauseOnTackle_Tog,
                "Pause before tackle", () => Flip(pauseOnTackle_Tog), height: RowHeight);
            list.ToggleOption(out pauseOnCollision_Tog,
                "Pause at contact", () => Flip(pauseOnCollision_Tog), height: RowHeight);
            StackRows(list);
        });
        AddButtons(ui);
        ui.Box(Theme.Card, card => {
            card.Text(out metric1_Txt, "", "r16").At(16, 12).Wide(296);
            card.Text(out metric2_Txt, "", "r16").At(16, 36).Wide(296);
            card.Text(out metric3_Txt, "", "r16").At(16, 60).Wide(296);
            card.Text(out metric4_Txt, "", "r16").At(16, 84).Wide(296);
        }).At(936, 592).Sized(328, 116);
    }

    void ToggleRunner() {
        Flip(runs_Tog);
        if (runs_Tog.Value > 0) SetRunnerAction_Idle();
        else SetRunnerAction_Run();
    }

    void ToggleSacks() {
        Flip(sacks_Tog);
        doSackAnimations = sacks_Tog.Value > 0;
        if (Game.IsPlayInactive) ResetPlay();
    }
}
