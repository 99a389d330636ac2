namespace OrvoFootball;

public partial class TeamMoraleManager {
    const float MeterLeft = 690, MeterWidth = 538;

    TeamBackground background = null!;
    Element mood = null!, teamCity_Txt = null!, teamName_Txt = null!,
        moraleValue_Txt = null!, moraleWord_Txt = null!, meter = null!;
    readonly List<Element> words_Txt = [];

    protected override void BuildLayout(Layout ui) {
        background = new(ui, 92, side => {
            side.Text(out teamCity_Txt, "", "t22").At(30, 412).Wide(472).Aligned(Align.Middle);
            side.Text(out teamName_Txt, "", "h64").At(30, 440).Sized(472, 60).Aligned(Align.Middle);
        });
        ui.Text("Team morale", "t28").Colored(Theme.Soft).At(680, 96);
        ui.Row(value => {
            value.Text(out moraleValue_Txt, "", "n192");
            value.Symbol(out mood, null, 88);
            value.Text(out moraleWord_Txt, "", "t56");
        }).Gap(20).At(676, 130);
        ui.Gauge(out meter, 0).At(MeterLeft, 372).Sized(MeterWidth, 40);
        float field = MeterWidth / moraleWords.Count;
        for (int i = 0; i < moraleWords.Count; i++) {
            if (i > 0) {
                ui.Box(new Plate(Theme.Night.WithAlpha(0.6f)) { IsSlanted = true })
                    .At(MeterLeft + i * field - 1, 372).Sized(2, 40);
            }
            var word = ui.Text(moraleWords[i], "t18").At(MeterLeft - 6 + i * field, 428).Wide(field);
            words_Txt.Add(word.Aligned(Align.Middle));
        }
        ui.Text("Wins, light practice and good facilities raise morale. "
            + "High morale brings in more money, and above 80, players develop faster.")
            .Colored(Theme.Soft).Wrapped(MeterWidth).At(MeterLeft - 6, 500);
    }
}
