namespace OrvoFootball;

public partial class GUI_PrePlayWindow {
    const float width = 364, TitleBarHeight = 36, margin = 24, RowHeight = 34, TextLeft = 14, TextLeftBesideLogo = 50;

    /// <summary>A command in the panel: the hint for its button or key, its label, and what it does.</summary>
    readonly record struct Command(Hint Hint, string Text, Action Do);

    Element panel, background, teamLogo_Img, teamBackground_Img, title_Txt, close_Txt, hideHint, cancelHint;
    Element offensiveControls_CG, defensiveControls_CG, offensiveControlsCoachMode_CG, defensiveControlsCoachMode_CG,
        spectatorControls_CG, shiftControls_CG;
    /// <summary>
    /// The view for punts and field goals, and the label of the button that snaps or kicks, in each of the two views of
    /// the offense.
    /// </summary>
    Element kickControls_CG, snap_Txt, kick_Txt;
    /// <summary>The view before the computer kicks off.</summary>
    Element kickoffControls_CG;
    /// <summary>
    /// The command that hurries the men to the line when the computer snaps: its cell and its label, for each view that
    /// has it.
    /// </summary>
    readonly List<(Element Cell, Element Word)> hurryLabels = [];
    Element hotRouteControls_CG, hotRouteReceiverSelectControls_CG, motionControls_CG, motionReceiverSelectControls_CG;
    Element defensiveHotRouteControls_CG, defensivePlayerPositionSelect_CG, defensiveHotRoutePlayerSelect_CG,
        defensiveHotRouteReceiverSelect_CG;
    Element defensiveReceiver_Txt;
    /// <summary>Title of the open view.</summary>
    string title = "";
    /// <summary>Labels of the commands that show the play on the grass. They are lit while it is shown.</summary>
    readonly List<Element> playArtLabels = [];
    public readonly Element[] hotRouteNames_Txt = new Element[7];
    public GUI_TeamStrategy teamStrategyOffense, teamStrategyDefense;
    /// <summary>All views, each with its title and the word that closes it.</summary>
    readonly List<(Element View, string Title, string Close)> views = [];

    protected override void BuildLayout(Layout ui) {
        ui.Place(out panel, new(margin, 0), new(width, Theme.Screen.Y), all => {
            all.Box(out background, new(Theme.Night.WithAlpha(0.84f)) { Shadow = Theme.CardShadow });
            all.Box(out teamBackground_Img, new(Theme.Blue) { IsSideways = true }, head => {
                head.Picture(out teamLogo_Img, null).At(6, -4).Sized(40, 40);
                head.Text(out title_Txt, "", "t18").At(TextLeftBesideLogo, 0).Sized(180, TitleBarHeight);
                var close = head.Row(right => {
                    right.Text(out close_Txt, "", "c15");
                    hideHint = right.Hint(ForUser(ControlHints.Of(UserAction.RightStickButton)));
                    cancelHint = right.Hint(ForUser(ControlHints.Of(UserAction.LeftBumper) with { Key = "Esc" }));
                }).Gap(8).Items(Align.End, Align.Middle).At(200, 0).Sized(width - 214, TitleBarHeight);
                close.Pressed = DoTitleBarAction;
                close.IsPointerOnly = true;
            }).Sized(width, TitleBarHeight);
            background.BlocksPointer = teamBackground_Img.BlocksPointer = true;
            BuildHomeViews(all);
            BuildOffensiveViews(all);
            BuildDefensiveViews(all);
            teamStrategyOffense = new(all, StepStrategy, AcceptNewTeamStrategy);
            teamStrategyDefense = new(all, StepStrategy, AcceptNewTeamStrategy);
        });
        foreach (var (view, _, _) in views) view.Close(0);
    }

    /// <summary>The same hint, shown as a button or as a key, depending on this user's device.</summary>
    Hint ForUser(Hint hint) => hint with { IsForPad = () => UserManager.instance.PlaysWithPad((int)player) };
    Command CommandOf(UserAction action, string text, Action what, string? key = null) {
        var hint = ControlHints.Of(action);
        return new(ForUser(key is null ? hint : hint with { Key = key }), text, what);
    }

    /// <summary>Label of the button, and title of the views, for giving a defender a new assignment.</summary>
    const string coverage = "Coverage";
    const string HurryUp = "Hold to hurry";

    void BuildHomeViews(Layout all) {
        const string homeTitle = "Before the snap", hide = "Hide";
        var camera = CommandOf(UserAction.Action1, "Camera", SwitchCameraView);
        var route = CommandOf(UserAction.Action4, "Hot route", ShowHotRouteReceiverSelectControls);
        var audible = CommandOf(UserAction.LeftBumper, "Audible", ShowAudibleWindow);
        var strategy = CommandOf(UserAction.RightBumper, "Strategy", ShowTeamStrategyWindow);
        var motion = CommandOf(UserAction.Action2, "Motion", ShowMotionReceiverSelectControls);
        var routes = CommandOf(UserAction.LeftTrigger, "Show routes", ToggleOffensivePlayArtFromButton, "Shift");
        var scheme = CommandOf(UserAction.LeftTrigger, "Show coverage", ToggleDefensivePlayArtFromButton, "Shift");
        var position = CommandOf(UserAction.Action4, coverage, ShowDefensivePlayerPositionSelect);
        var shift = CommandOf(UserAction.Action3, "Shift", ShowShiftPlayersControls);
        var attackWords = new Element[6];
        var kickWords = new Element[3];
        // With two users who control their players, the one on defense can't hurry the other, who snaps whenever he
        // likes.
        Command[] hurry = Game.Is2PMatch && Game.UserControlsPlayers ? []
            : [CommandOf(UserAction.Action1, HurryUp, () => PlayersManager.instance.HastenSnap(), "Space")];
        offensiveControls_CG =
            BuildList(all, homeTitle, hide, 2,
                [
                    CommandOf(UserAction.Action1, "Snap", SnapFromButton, "Space"),
                    routes,
                    route,
                    audible,
                    motion,
                    strategy
                ],
                attackWords);
        kickControls_CG = BuildList(all, "", hide, 2,
            [
                CommandOf(UserAction.Action1, "Kick", SnapFromButton, "Space"),
                strategy,
                new(ForUser(new("L", "WASD")), "Aim and height", () => { })
            ], kickWords);
        snap_Txt = attackWords[0];
        kick_Txt = kickWords[0];
        defensiveControls_CG = BuildList(all, homeTitle, hide, 2,
            [
                CommandOf(UserAction.Action1, "Next player", () => CycleDefender(1)),
                CommandOf(UserAction.Action2, "Previous", () => CycleDefender(-1)),
            position, shift, scheme, strategy, .. hurry, audible], firstShare: 0.6f);
        offensiveControlsCoachMode_CG = BuildList(all, homeTitle, hide, 2,
            [camera, routes, route, audible, motion, strategy, .. hurry]);
        defensiveControlsCoachMode_CG = BuildList(all, homeTitle, hide, 2,
            [camera, scheme, position, audible, shift, strategy, .. hurry], firstShare: 0.43f);
        spectatorControls_CG = BuildList(all, homeTitle, hide, 2, [camera, .. hurry], firstShare: 0.43f);
        kickoffControls_CG = BuildList(all, "Kickoff", hide, 2, hurry);
    }

    void BuildOffensiveViews(Layout all) {
        const string route = "Hot route", motion = "Motion", cancel = "Cancel";
        hotRouteReceiverSelectControls_CG = BuildMessageView(all, route, "Press a receiver's button.", out _);
        string[] signs = ["<", "^", ">", "v", "A", "B", "X"];
        hotRouteControls_CG = BuildList(all, route, cancel, 3,
            [.. signs.Select((sign, i) => new Command(ForUser(new(sign, $"{i + 1}")), "", () => SelectHotRoute(i)))],
            hotRouteNames_Txt);
        motionReceiverSelectControls_CG = BuildMessageView(all, motion, "Press a player's button.", out _);
        motionControls_CG = BuildList(all, motion, "Send", 2, [
            new(ForUser(new("<", "<")), "Left", SelectMotionLeft),
            new(ForUser(new(">", ">")), "Right", SelectMotionRight),
            new(ForUser(new("R <", "")), "Far left", SelectFarMotionLeft),
            new(ForUser(new("R >", "")), "Far right", SelectFarMotionRight)
        ]);
    }

    void BuildDefensiveViews(Layout all) {
        const string cancel = "Cancel";
        Command Group(UserAction action, int index, string text) =>
            new(ForUser(ControlHints.Of(action, index + 1)), text, () => SelectDefensiveHotRoutePositionGroup(index));
        // A coach has no player of his own to pick.
        Command[] own = Game.UserDoesNotControlPlayers ? []
            : [new(ForUser(ControlHints.Of(UserAction.Action2, 4)), "Your player",
                () => GUIManager.instance.defensiveHotRoutes.SelectActivePlayer())];
        defensivePlayerPositionSelect_CG = BuildList(all, coverage, cancel, 2, [Group(UserAction.Action1, 0, "Line"),
            Group(UserAction.Action3, 1, "Linebackers"), Group(UserAction.Action4, 2, "Secondary"), .. own]);
        defensiveHotRoutePlayerSelect_CG = BuildMessageView(all, coverage, "Press a player's button.", out _);
        defensiveHotRouteReceiverSelect_CG = BuildMessageView(all, coverage, "", out defensiveReceiver_Txt);
        Command Does(string pad, int index, string text) =>
            new(ForUser(new(pad, $"{index + 1}")), text, () => SelectDefensiveHotRoute(index));
        defensiveHotRouteControls_CG = BuildList(all, coverage, cancel, 2, [
            Does("R ^", 0, "Deep zone"),
            Does("A", 3, "Blitz"),
            Does("R <", 1, "Middle zone"),
            Does("X", 4, "Cover receiver"), Does("R v", 2, "Flat zone"), Does("Y", 5, "Spy")], firstShare: 0.535f);
        BuildShiftView(all);
    }

    /// <summary>
    /// Shifts: hold the button of a group, and push in a direction. With the mouse, one click is enough.
    /// </summary>
    void BuildShiftView(Layout all) {
        const float firstColumnLeft = 104, columnWidth = 62;
        var shifts = DefensiveShiftsManager.self;
        shiftControls_CG = BuildView(all, "Shift", "Cancel", 4 * RowHeight + 16, view => {
            view.Text("Hold", "c15").At(14, 8).High(RowHeight).Colored(Theme.Soft);
            string[] ways = ["^", "v", "<", ">"];
            for (int i = 0; i < ways.Length; i++)
                view.Row(sign => sign.Hint(ForUser(new(ways[i], ways[i])))).Items(Align.Middle, Align.Middle)
                    .At(firstColumnLeft + i * columnWidth, 8).Sized(columnWidth, RowHeight);
            (Hint Hint, string Name, (string Text, Action Do)[] Ways)[] groups = [
                (ForUser(ControlHints.Of(UserAction.Action1, 1)), "Line",
                    [
                        ("Scatter", shifts.DLs_Scatter),
                        ("Pinch", shifts.DLs_Pinch),
                        ("Left", shifts.DLs_ShiftLeft),
                        ("Right", shifts.DLs_ShiftRight)
                    ]),
                (ForUser(ControlHints.Of(UserAction.Action3, 2)), "LB",
                    [
                        ("Scatter", shifts.LBs_Scatter),
                        ("Pinch", shifts.LBs_Pinch),
                        ("Left", shifts.LBs_ShiftLeft),
                        ("Right", shifts.LBs_ShiftRight)
                    ]),
                (ForUser(ControlHints.Of(UserAction.Action4, 3)), "DB",
                    [
                        ("Drop", shifts.DBs_Drop),
                        ("Press", shifts.DBs_Press),
                        ("Left", shifts.DBs_ShiftLeft),
                        ("Right", shifts.DBs_ShiftRight)
                    ])];
            for (int i = 0; i < groups.Length; i++) {
                var (hint, name, does) = groups[i];
                float y = 8 + (i + 1) * RowHeight;
                view.Row(group => {
                    group.Hint(hint);
                    group.Text(name, "c17");
                }).Gap(10).Items(Align.Start, Align.Middle).At(14, y).High(RowHeight);
                for (int k = 0; k < does.Length; k++) {
                    var word = view.Text(does[k].Text, "c15").At(firstColumnLeft + k * columnWidth, y + 3)
                        .Sized(columnWidth, RowHeight - 6)
                        .Aligned(Align.Middle).Colored(Theme.Soft).WithLook(commandLook);
                    word.Pressed = does[k].Do;
                    word.IsPointerOnly = true;
                }
            }
        });
    }

    // ---- kinds of views

    static readonly ButtonLook commandLook = Theme.BareButton with {
        Lit = new(Theme.White.WithAlpha(0.16f)),
        IsLitWhite = false
    };

    Element BuildView(Layout all, string title, string close, float height, Action<Layout> inside) {
        var view = all.Place(new(0, Theme.Screen.Y - margin - height), new(width, height), inside);
        views.Add((view, title, close));
        return view;
    }

    Element BuildMessageView(Layout all, string title, string text, out Element words) {
        Element said = null!;
        var view = BuildView(all, title, "Cancel", 52, body => body.Text(out said, text, "body").At(14, 12));
        words = said;
        return view;
    }

    /// <param name="firstShare">Share of the width for the first of two columns. A long word in the other one may need
    /// more than half.</param>
    Element BuildList(Layout all, string title, string close, int columns, Command[] commands, Element[]? words = null,
        float firstShare = 0.5f) =>
        BuildView(all, title, close, (commands.Length + columns - 1) / columns * RowHeight + 18, view => {
            const float innerWidth = width - 16;
            float Left(int column) =>
                column == 0 ? 0
                : column == columns ? innerWidth
                : columns == 2 ? firstShare * innerWidth
                : column * innerWidth / columns;
            for (int i = 0; i < commands.Length; i++) {
                var command = commands[i];
                Element text = null!;
                var cell = view.Row(inside => {
                    inside.Hint(command.Hint);
                    inside.Text(out text, command.Text, "c17");
                }).Gap(10).Padded(6, 0).Items(Align.Start, Align.Middle)
                    .At(8 + Left(i % columns), 8 + i / columns * RowHeight)
                    .Sized(Left(i % columns + 1) - Left(i % columns), RowHeight).WithLook(commandLook);
                cell.Pressed = command.Do;
                cell.IsPointerOnly = true;
                if (words is not null) words[i] = text;
                if (command.Text.StartsWith("Show ", StringComparison.Ordinal)) playArtLabels.Add(text);
                if (command.Text == HurryUp) hurryLabels.Add((cell, text));
            }
        });

    /// <summary>
    /// Puts the panel's title bar on top of the open view, or at the bottom of the screen if none is open.
    /// </summary>
    void UpdateTitleBar() {
        float height = 0f;
        string? title = "";
        string? close = "Show";
        foreach (var (view, name, end) in views) if (view.IsOpen) {
            height = view.Size.Y;
            title = name;
            close = end;
        }
        foreach (var strategy in (GUI_TeamStrategy[])[teamStrategyOffense, teamStrategyDefense])
            if (strategy.IsVisible()) {
                height = GUI_TeamStrategy.Height;
                title = "Team strategy";
                close = "Cancel";
            }
        float top = Theme.Screen.Y - margin - height;
        teamBackground_Img.At(0, top - TitleBarHeight);
        background.At(0, top).Sized(width, height);
        background.IsShown = height > 0;
        if (kickControls_CG.IsOpen) title = Game.IsPunt ? "Punt" : "Field goal";
        (this.title, title_Txt.Text, close_Txt.Text) = (title, title, close);
        hideHint.IsShown = close is "Hide" or "Show";
        cancelHint.IsShown = !hideHint.IsShown;
    }
}
