namespace OrvoFootball;

public partial class PlayerEditor {
    const float Width = 384, InnerWidth = 328;

    public Element list_CG, personal_CG, ratings_CG, randomRoster_CG, defaultRoster_CG;
    public Element editPersonal_Btn, editRatings_Btn, randomRoster_Btn, defaultRoster_Btn;
    public Element randomYes_Btn, randomNo_Btn, defaultYes_Btn, defaultNo_Btn;
    internal PlayerTable players;
    internal readonly List<Element> personalItems = [], personalValues = [], typedItems = [];
    internal readonly List<PlayerAttributeLine> ratings = [];
    Element teamName_Txt, personalTeam_Txt, ratingsTeam_Txt;
    Element OFF_Txt, DEF_Txt, SPC_Txt, personalOverall_Txt, ratingsOverall_Txt;
    PlayerCard listCard, personalCard, ratingsCard;

    protected override void BuildLayout(Layout ui) {
        ui.Stage();
        ui.Place(out list_CG, default, Theme.Screen, BuildList);
        ui.Place(out personal_CG, default, Theme.Screen, BuildPersonal);
        ui.Place(out ratings_CG, default, Theme.Screen, BuildRatings);
        ui.Popup(out randomRoster_CG, "Replace all players with new ones?", new(584, 192), box =>
            box.YesNo(out randomYes_Btn, out randomNo_Btn, CreateRandomTeam, () => randomRoster_CG.Close()));
        ui.Popup(out defaultRoster_CG, "Restore the default roster?", new(584, 192), box =>
            box.YesNo(out defaultYes_Btn, out defaultNo_Btn, RestoreTeamToDefault, () => defaultRoster_CG.Close()));
        AddPopup(randomRoster_CG, randomNo_Btn, () => randomRoster_CG.Close());
        AddPopup(defaultRoster_CG, defaultNo_Btn, () => defaultRoster_CG.Close());
    }

    void BuildList(Layout panel) {
        var page = panel.Page(out teamName_Txt, "");
        teamName_Txt.Wide(740);
        page.Values(values => {
            values.LabeledValue(out OFF_Txt, "OFF", Align.Start);
            values.LabeledValue(out DEF_Txt, "DEF", Align.Start);
            values.LabeledValue(out SPC_Txt, "SPC", Align.Start);
            players = new(panel, values, 12, FindPlayersAt, ShowActivePlayer,
                () => World.Current.Focus = editPersonal_Btn, canLeave: true);
        });
        page.Side("", card => {
            listCard = new(card);
            editPersonal_Btn = AddButton(card, 0, "Edit personal information", ShowEditPersonalInformationSection);
            editRatings_Btn = AddButton(card, 1, "Edit ratings", ShowEditAttributesSection);
            randomRoster_Btn = AddButton(card, 2, "Random roster", ShowCreateRandomTeamWindow);
            defaultRoster_Btn = AddButton(card, 3, "Default roster", ShowRestoreTeamToDefaultWindow);
        });

        static Element AddButton(Layout card, int place, string name, Action pressed) =>
            card.Button(name, pressed).At(20, 312 + place * 56).Sized(InnerWidth, 48);
    }

    void BuildPersonal(Layout panel) {
        var page = panel.Page(out _, out personalTeam_Txt, "Personal information");
        (string Name, Action? Type, Action? Back, Action? Forth)[] items = [
            ("First name", EditFirstName, null, null),
            ("Last name", EditLastName, null, null),
            ("Number", EditNumber, null, null),
            ("Position", null, SetPreviousPosition, SetNextPosition),
            ("Age", null, SetPreviousAge, SetNextAge),
            ("Skin color", null, SetPreviousSkinColor, SetNextSkinColor),
            ("Portrait", null, SetPreviousPortrait, SetNextPortrait),
            ("Height", null, SetPreviousHeight, SetNextHeight),
            ("Weight", EditWeight, null, null),
            ("Visor", null, ToggleVisor, ToggleVisor),
            ("Sleeves", null, ToggleSleeves, ToggleSleeves),
        ];
        page.Main(main => {
            for (int i = 0; i < items.Length; i++) {
                var (name, type, back, forth) = items[i];
                Element value = null!;
                var item = main.Place(new(i % 2 * 400, i / 2 * 90), new(Width, 80), place => {
                    if (type is not null) {
                        place.Button(name, type).Sized(Width, 80).Inside(16);
                        return;
                    }
                    bool isNumber = name is "Portrait" or "Age" or "Height";
                    place.StepperOption(out value, name, back!, forth!, height: 80, hurries: name == "Portrait",
                        isNumber: isNumber).Inside(16);
                })[0];
                if (type is not null) {
                    value = new Layout(item).Text("", "h24").Aligned(Align.Middle);
                    typedItems.Add(item);
                }
                item.Colored(Theme.Soft);
                value.Styled(type is null ? "t28" : "h24").At(126, 0).Sized(240, 80);
                personalItems.Add(item);
                personalValues.Add(value);
            }
        });
        LinkUpAndDown(personalItems);
        (personalCard, personalOverall_Txt) = BuildCard(page);
    }

    void BuildRatings(Layout panel) {
        var page = panel.Page(out _, out ratingsTeam_Txt, "Ratings");
        page.Main(main => {
            for (int i = 0; i < PlayerAttributeLine.All.Count; i++) {
                var (name, rating) = PlayerAttributeLine.All[i];
                var position = new Vector2(i / 9 * 400, i % 9 * 60.5f);
                main.Place(position, new(Width, 52), place =>
                    ratings.Add(new(place, name, rating, UpdatePlayerAttributes)));
            }
        });
        LinkUpAndDown([.. ratings.Select(line => line.Row)]);
        (ratingsCard, ratingsOverall_Txt) = BuildCard(page);
    }

    /// <summary>Lets up and down go through the items of both columns, because left and right change a value.</summary>
    static void LinkUpAndDown(IReadOnlyList<Element> items) {
        for (int i = 1; i < items.Count; i++) {
            items[i].Up = items[i - 1];
            items[i - 1].Down = items[i];
        }
    }

    static (PlayerCard, Element) BuildCard(Page page) {
        PlayerCard player = null!;
        Element grade = null!;
        page.Side("", card => {
            player = new(card);
            card.Box(Theme.White.WithAlpha(0.06f), tile => {
                tile.Text(out grade, "", "n96").At(0, 22).Sized(InnerWidth, 96).Aligned(Align.Middle);
                tile.Text("Overall", "t15").At(0, 120).Wide(InnerWidth).Aligned(Align.Middle).Colored(Theme.Soft);
            }).At(20, 328).Sized(InnerWidth, 160);
        });
        return (player, grade);
    }
}
