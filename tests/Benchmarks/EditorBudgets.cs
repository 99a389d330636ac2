using OrvoFootball.Desktop;

namespace OrvoFootball.Benchmarks;

/// <summary>Measures the editors: each change must be drawn within one frame.</summary>
static class EditorBudgets {
    /// <summary>
    /// Changes a jersey 200 times, and draws a few frames after each. Returns by how many MB the memory has grown.
    /// </summary>
    internal static double LeftByJerseys(GameWindow window) {
        var (suite, team) = Begin();
        Action[] steps = [
            suite.ShowCreateEditSelctWindow,
            suite.ShowSelectTeamToEditWindow,
            () => suite.SelectTeamForEditing(team.TeamIndex),
            suite.Select_EditUniforms,
            suite.uniformEditor.Select_EditUniform,
            suite.uniformEditor.ShowFontEditorWindow
        ];
        foreach (var step in steps) {
            step();
            for (int picture = 0; picture < 60; picture++) window.RunAndDraw(1);
        }
        double before = Environment.WorkingSet;
        for (int i = 0; i < 200; i++) {
            suite.uniformEditor.ToggleNumberInnerOutline();
            for (int picture = 0; picture < 4; picture++) window.RunAndDraw(1);
        }
        return (Environment.WorkingSet - before) / 1e6;
    }

    static (TeamSuiteManager Suite, TeamData Team) Begin() {
        TitleScreenManager.instance.mainMenu.HideWindow();
        var team = new TeamData();
        team.CreateNewTeam(TeamAssetManager.NUMBER_OF_DEFAULT_TEAMS);
        SavedGameManager.self.SaveTeamData(team);
        return (TitleScreenManager.instance.teamSuiteManager, team);
    }

    internal static double SlowestStep(GameWindow window) {
        var (suite, team) = Begin();
        Action[] steps = [
            suite.ShowCreateEditSelctWindow, suite.ShowSelectTeamToEditWindow, suite.SetNextPage,
            () => suite.SelectTeamForEditing(team.TeamIndex),

            suite.Select_EditDetails, suite.teamDetailsEditor.ReturnToPreviousMenu,

            suite.Select_EditColors, suite.teamColorsEditor.SelectPrimaryColor,
            () => OnScreenColorSelector.instance.ChangeRedValue(7), OnScreenColorSelector.instance.AcceptColor,
            suite.teamColorsEditor.OpenSelectColorSchemeWindow, suite.teamColorsEditor.SelectNextLeague,
            suite.teamColorsEditor.colorSchemeItems[2].SelectColorScheme, suite.teamColorsEditor.ReturnToPreviousMenu,

            suite.Select_EditRoster, suite.playerEditor.ShowEditPersonalInformationSection,
            suite.playerEditor.SetNextPortrait, suite.playerEditor.ReturnToPreviousMenu,
            suite.playerEditor.ShowEditAttributesSection, suite.playerEditor.ReturnToPreviousMenu,
            suite.playerEditor.CreateRandomTeam, suite.playerEditor.ReturnToPreviousMenu,

            suite.Select_EditPlaySelection, suite.playSelectionEditor.SetNextDown,
            suite.playSelectionEditor.ReturnToPreviousMenu,

            suite.Select_EditPlaybook, suite.playbookEditor.SelectNextOffensivePlaybook,
            suite.playbookEditor.ReturnToPreviousMenu,

            suite.Select_EditLogo, suite.logoEditor.SetNextLogoCategory, suite.logoEditor.SetNextPage,
            () => suite.logoEditor.SelectLogo(7), suite.logoEditor.ResetChanges, suite.logoEditor.AcceptChanges,

            suite.Select_EditField, () => suite.fieldEditor.SetFieldDisplay(3),
            () => suite.fieldEditor.SetEndzoneDisplay(3), suite.fieldEditor.ReturnToPreviousMenu,

            suite.Select_EditUniforms, () => suite.uniformEditor.SetSelectedUniformIndex(1),
            suite.uniformEditor.Select_EditUniform, suite.uniformEditor.ShowHelmetEditorWindow,
            suite.uniformEditor.ToggleLogoOnHelmet, suite.uniformEditor.ReturnToPreviousMenu,
            suite.uniformEditor.ShowFontEditorWindow, suite.uniformEditor.ToggleNumberInnerOutline,
            suite.uniformEditor.ReturnToPreviousMenu, suite.uniformEditor.ReturnToPreviousMenu,
            suite.uniformEditor.DiscardChanges, suite.uniformEditor.ReturnToPreviousMenu,
        ];
        double[] best = new double[steps.Length];
        for (int round = 0; round < 4; round++) {
            for (int i = 0; i < steps.Length; i++) {
                bool isLoading = false;
                double took = Budget.Milliseconds(() => {
                    steps[i]();
                    isLoading = TitleScreenManager.IsLoading;
                    window.RunAndDraw(1);
                }, tries: 1);
                // The first round doesn't count, because it still loads code and draws letters for the first time.
                // Neither do steps behind the loader.
                if (isLoading) best[i] = 0;
                else if (round == 1) best[i] = took;
                else if (round > 1) best[i] = Math.Min(best[i], took);
                for (int picture = 0; picture < 30; picture++) window.RunAndDraw(1);
            }
        }
        int slowest = Array.IndexOf(best, best.Max());
        Budget.PrintSlowest($"step {slowest}, {steps[slowest].Method.Name}");
        return best[slowest];
    }
}
