namespace OrvoFootball;

public partial class PlaySelectionEditor {
    const string OffenseHelp =
        "When selecting an offensive play, the AI will first evaluate the run / pass weight for the given down and "
        + "distance. The higher the value, the more likely that type of play will be selected.\n\n"
        + "If the AI decides to select a run play, then the inside / outside run weights are evaluated to determine "
        + "what type of run play to select. The same works for the passing categories.\n\n"
        + "The run / pass weights must add to 100.\n"
        + "The inside / outside run weights must add to 100.\n"
        + "The specific pass type weights must add to 100.\n\n"
        + "Positive values in parentheses indicate the number of points that need to be added in that section.\n\n"
        + "Negative values in parentheses indicate the number of points that need to be removed in that section.";
    const string DefenseHelp =
        "When selecting a defensive play, the AI evaluates these weights for the given down and distance. The "
        + "higher the value, the more likely that type of play will be selected.\n\n"
        + "All of the defensive weights must add up to 100.\n\n"
        + "Positive values in parentheses indicate the number of points that need to be added in that section.\n\n"
        + "Negative values in parentheses indicate the number of points that need to be removed in that section.";

    /// <summary>Titles of the groups of weights, and the labels of their lines.</summary>
    static readonly (string Title, string[] Labels)[] groups = [
        ("Run or pass", ["Run", "Pass"]),
        ("Run type", ["Inside run", "Outside run"]),
        ("Pass type", ["Short pass", "Mid pass", "Deep pass", "Screen pass", "Play action"]),
        ("", [
            "Man coverage", "Man / zone double", "Cover two", "Cover three", "Cover four", "Man blitz", "Zone blitz",
        ]),
    ];

    readonly List<WeightGroup> offense = [], defense = [];
    Element title_Txt, tint, offensiveList, defensiveList, teamLogo_Img, help_Txt;
    PageSwitch downSwitch, distanceSwitch;

    protected override void BuildLayout(Layout ui) {
        ui.Stage();
        ui.Box(out tint, Theme.None).Sized(1280, 664);
        ui.Page(out title_Txt, "").Values(values => {
            downSwitch = new(values, 188, SetPreviousDown, SetNextDown, byTriggers: true, style: "h22");
            distanceSwitch = new(values, 144, SetPreviousDistance, SetNextDistance, style: "h22");
        });
        ui.Place(out offensiveList, new(48, 112), new(784, 536), list => {
            float top = 0;
            for (int i = 0; i < groups.Length - 1; i++) offense.Add(BuildGroup(list, i, height: 44, ref top));
        });
        ui.Place(out defensiveList, new(48, 112), new(784, 536), list => {
            float top = 0;
            defense.Add(BuildGroup(list, groups.Length - 1, height: 64, ref top));
        });
        ui.Card("", card => {
            card.Text("How it works", "t22").At(20, 32);
            card.Picture(out teamLogo_Img, null).At(284, 12).Sized(64, 64);
            card.Text(out help_Txt, "", "r14").At(20, 76).Wrapped(332).Colored(Theme.Soft);
        }).At(864, 112).Sized(368, 536);
    }

    WeightGroup BuildGroup(Layout list, int place, float height, ref float top) {
        var (title, labels) = groups[place];
        if (title != "") {
            list.Text(title, "t15").At(0, top).Colored(Theme.Sky);
            top += 22;
        }
        var lines = new List<WeightLine>();
        var group = new WeightGroup(lines);
        for (int i = 0; i < labels.Length; i++) {
            string name = TeamPlayCalling.Groups[place][i].Name;
            lines.Add(new(list, top, height, name, labels[i], (line, weight) => ChangeWeight(group, line, weight)));
            top += height + 6;
        }
        top += 10;
        return group;
    }
}
