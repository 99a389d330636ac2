namespace OrvoFootball;

/// <summary>
/// Makes random teams by pressing buttons in the editors, like a user who takes what comes, but wants readable numbers.
/// </summary>
public static class ChanceTeams {
    /// <summary>Typefaces that can be read from the stands.</summary>
    static readonly FontType[] typefaces = [
        FontType.Classic, FontType.Block, FontType.Chiseled, FontType.Edge, FontType.Era, FontType.Future,
        FontType.Heavy, FontType.Lux, FontType.Modern, FontType.Narrow, FontType.Roman, FontType.Rounded,
        FontType.Sleek, FontType.Square, FontType.Warner, FontType.Crane,
    ];

    static readonly string[] cities = [
        "AUSTIN", "BOISE", "CHARLESTON", "DULUTH", "FRESNO", "HARTFORD",
        "MOBILE", "OMAHA", "PORTLAND", "RENO", "SAVANNAH", "TULSA",
    ];
    static readonly string[] names = [
        "ANCHORS", "BADGERS", "CANNONS", "DRAGONS", "FOXES", "HERONS",
        "LANCERS", "MUSTANGS", "PILOTS", "RAVENS", "STINGERS", "WOLVES",
    ];

    static TeamSuiteManager Suite => TitleScreenManager.instance.teamSuiteManager;
    static OnScreenColorSelector Picker => OnScreenColorSelector.instance;

    /// <summary>Opens the team suite from the main menu.</summary>
    public static void OpenSuite(World game) {
        PersistentData.previousScene = Scenes.MatchScene;
        game.Load(Scenes.TitleScreen);
        game.RunUntil(() => TitleScreenManager.instance is { mainMenu.IsOpen: true }
            && !LoadingScreenManager.self.IsVisible(), 10);
        TitleScreenManager.instance.mainMenu.SelectCreate();
        game.RunFor(0.5);
        TitleScreenManager.instance.mainMenu.teamSuite_Btn.Press();
        game.RunFor(0.5);
    }

    /// <summary>
    /// Makes a team with its own name, colors, logo, home and away uniforms, grass and end zones. The team suite must
    /// be open, and is open again afterward.
    /// </summary>
    public static TeamData Make(World game, Random chance) {
        void Do(Element button) {
            button.Press();
            game.RunUntil(() => !TitleScreenManager.IsLoading, 5);
            game.RunFor(0.3);
        }
        void Editor(string name) => Do(Suite.dashboard_CG.Children.First(child => child.Name == name));
        void Back() {
            MenuStack.self.GoBack();
            game.RunFor(0.3);
        }
        void Steps(Element part, string row, int most) {
            var line = Line(part, row);
            for (int i = chance.Next(most); i > 0; i--) line.Press();
        }
        void Paint(Element part, string name, Element color) {
            // An outline's switch and its color have the same name. The color comes last.
            Do(part.Children.Last(child => child.Name == name));
            Do(color);
        }

        void Type(Element button, string text) {
            Do(button);
            game.Input.Type(text);
            game.Frame();
            OnScreenKeyboard.instance.Accept();
            game.RunFor(0.3);
        }

        Do(Suite.createNewTeam_Btn);
        var team = Suite.selectedTeamData!;
        Editor("Details");
        string city = cities[chance.Next(cities.Length)];
        Type(Suite.teamDetailsEditor.city_Btn, city);
        Type(Suite.teamDetailsEditor.name_Btn, names[chance.Next(names.Length)]);
        Type(Suite.teamDetailsEditor.abbreviation_Btn, city[..3]);
        Back();

        Editor("Colors");
        var colors = Suite.teamColorsEditor;
        Do(colors.selectColorScheme_Btn);
        colors.SetLeague(chance.Next(12));
        colors.SetPage(chance.Next(4));
        Do(Any([.. colors.colorSchemeItems.Select(item => item.GetButton())]));
        Back();

        Editor("Logo");
        var logos = Suite.logoEditor;
        for (int i = chance.Next(10); i > 0; i--) logos.SetNextLogoCategory();
        for (int i = chance.Next(4); i > 0; i--) logos.SetNextPage();
        game.RunFor(0.3);
        Do(Any([.. logos.customLogoItems.Select(item => item.GetButton())]));
        Do(logos.accept_Btn);

        Editor("Uniforms");
        var uniforms = Suite.uniformEditor;
        foreach (string name in (ReadOnlySpan<string>)["HOME", "AWAY"]) {
            if (name == "AWAY") Do(uniforms.uniform_Row);
            Do(uniforms.editUniform_Btn);
            var ready = new Dictionary<Element, Color> {
                [Picker.primaryColor_Btn] = team.GetPrimaryColor(),
                [Picker.secondaryColor_Btn] = team.GetSecondaryColor(),
                [Picker.alternateColor_Btn] = team.GetAlternateColor(),
                [Picker.white_Btn] = Color.White,
                [Picker.black_Btn] = Color.Black,
            };
            Element Beside(Color background, int from) =>
                ready.Skip(from)
                    .Where(color => Theme.Contrast(color.Value, background) > 4)
                    .Append(ready.MaxBy(color => Theme.Contrast(color.Value, background)))
                    .First().Key;

            // Home: a jersey in the primary color, usually with light pants. Away: a light jersey and colored pants.
            var light = Theme.Luminance(team.GetAlternateColor()) > 0.6f ? Picker.alternateColor_Btn : Picker.white_Btn;
            var jersey = name == "HOME" ? Picker.primaryColor_Btn : light;
            Do(uniforms.editJersey_Btn);
            Steps(uniforms.jersey_CG, "Style", 20);
            Paint(uniforms.jersey_CG, "Color 1", jersey);
            Back();
            Do(uniforms.editPants_Btn);
            Steps(uniforms.pants_CG, "Style", 15);
            bool hasLightPants = name == "HOME" && Theme.Contrast(ready[light], ready[jersey]) > 2;
            var pants = hasLightPants ? light : Beside(ready[jersey], 0);
            if (chance.Next(4) == 0) pants = jersey;
            Paint(uniforms.pants_CG, "Color 1", pants);
            Back();
            Do(uniforms.editHelmet_Btn);
            Paint(uniforms.helmet_CG, "Color 1", Picker.primaryColor_Btn);
            Back();
            Do(uniforms.editFont_Btn);
            // New uniforms start with the first typeface.
            for (int i = (int)typefaces[chance.Next(typefaces.Length)]; i > 0; i--)
                Line(uniforms.font_CG, "Number font").Press();
            var fill = Beside(ready[jersey], name == "HOME" ? 1 : 0);
            Paint(uniforms.font_CG, "Number fill", fill);
            var inner = ready.MaxBy(color => Math.Min(Theme.Contrast(color.Value, ready[fill]),
                1.5f * Theme.Contrast(color.Value, ready[jersey])));
            Paint(uniforms.font_CG, "Inner outline", inner.Key);
            Paint(uniforms.font_CG, "Outer outline", jersey);
            Back();
            Type(uniforms.saveUniform_Btn, name);
            Do(uniforms.overrideYes_Btn);
        }
        Back();

        Editor("Field");
        for (int i = chance.Next(9); i > 0; i--) Suite.fieldEditor.field_Row.Press();
        for (int i = chance.Next(24); i > 0; i--) Suite.fieldEditor.endzone_Row.Press();
        Back();
        Back();
        TitleScreenManager.instance.mainMenu.teamSuite_Btn.Press();
        game.RunFor(0.5);
        return team;

        Element Any(Element[] all) {
            var shown = Array.FindAll(all, button => button.IsShown);
            return shown[chance.Next(shown.Length)];
        }
    }

    static Element Line(Element part, string name) => part.Children.First(child => child.Name == name);
}
