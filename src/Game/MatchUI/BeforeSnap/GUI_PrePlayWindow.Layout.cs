namespace OrvoFootball;

public partial class GUI_PrePlayWindow {
    const float Width = 364, Margin = 24;
    const float TitleBarHeight = 36, RowHeight = 34;
    const float TextLeft = 14, TextLeftBesideLogo = 50;

    /// <summary>A command in the panel: the hint for its button or key, its label, and what it does.</summary>
    readonly record struct Command(Hint Hint, string Text, Action Do);

    Element panel, background, teamLogo_Img, teamBackground_Img, title_Txt, close_Txt, hideHint, cancelHint;
    Element offensiveControls_CG, defensiveControls_CG;
    Element offensiveControlsCoachMode_CG, defensiveControlsCoachMode_CG, spectatorControls_CG;
    /// <summary>The views for punts and field goals.</summary>
    Element kickControls_CG, kickControlsCoachMode_CG;
    /// <summary>The view before the computer kicks off.</summary>
    Element kickoffControls_CG;
    /// <summary>Labels of the button that snaps or kicks, in the offense's view and in that for kicks.</summary>
    Element snap_Txt, kick_Txt;
    /// <summary>
    /// Cell and label of the command that hurries the men when the computer snaps, in each view that has it.
    /// </summary>
    readonly List<(Element Cell, Element Word)> hurryLabels = [];
    Element hotRouteControls_CG, hotRouteReceiverSelectControls_CG, motionControls_CG, motionReceiverSelectControls_CG;
    Element shiftControls_CG, defensiveHotRouteControls_CG, defensivePlayerPositionSelect_CG;
    Element defensiveHotRoutePlayerSelect_CG, defensiveHotRouteReceiverSelect_CG, defensiveReceiver_Txt;
    /// <summary>Title of the open view.</summary>
    string title = "";
    /// <summary>Labels of the commands that show the play on the grass. They are lit while it is shown.</summary>
    readonly List<Element> playArtLabels = [];
    /// <summary>Labels of the commands that give a man another route or assignment.</summary>
    readonly List<Element> routeLabels = [];
    /// <summary>Labels of the shifts. Those for which the called formation lacks the men are dimmed.</summary>
    readonly List<(Element Word, Action Shift)> shiftWords = [];
    public readonly Element[] hotRouteNames_Txt = new Element[7];
    public GUI_TeamStrategy teamStrategyOffense, teamStrategyDefense;
    /// <summary>All views, each with its title and the word that closes it.</summary>
    readonly List<(Element View, string Title, string Close)> views = [];

    protected override void BuildLayout(Layout ui) {
        ui.Place(out panel, new(Margin, 0), new(Width, Theme.Screen.Y), all => {
            all.Box(out background, new(Theme.Night.WithAlpha(0.84f)) { Shadow = Theme.CardShadow });
            all.Box(out teamBackground_Img, new(Theme.Blue) { IsSideways = true }, head => {
                head.Picture(out teamLogo_Img, null).At(6, -4).Sized(40, 40);
                head.Text(out title_Txt, "", "t18").At(TextLeftBesideLogo, 0).Sized(180, TitleBarHeight);
                var close = head.Row(right => {
                    right.Text(out close_Txt, "", "c15");
                    hideHint = right.Hint(ForUser(ControlHints.Of(UserAction.RightStickButton)));
                    cancelHint = right.Hint(ForUser(ControlHints.Of(UserAction.LeftBumper) with { Key = "Esc" }));
                }).Gap(8).Items(Align.End, Align.Middle).At(200, 0).Sized(Width - 214, TitleBarHeight);
                close.Pressed = DoTitleBarAction;
                close.IsPointerOnly = true;
            }).Sized(Width, TitleBarHeight);
            background.BlocksPointer = teamBackground_Img.BlocksPointer = true;

            BuildHomeViews(all);
            BuildOffensiveViews(all);
            BuildDefensiveViews(all);
            var accept = ForUser(ControlHints.Of(UserAction.Action1));
            teamStrategyOffense = new(all, StepStrategy, AcceptNewTeamStrategy, accept);
            teamStrategyDefense = new(all, StepStrategy, AcceptNewTeamStrategy, accept);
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
    const string Coverage = "Coverage";
    const string HotRoute = "Hot route";
    const string HurryUp = "Hold to hurry";

    /// <summary>
    /// False with two users who control their players: the one on defense can't hurry the other, who snaps when he
    /// likes.
    /// </summary>
    static bool CanHurryOffense => Game.IsNot2PMatch || Game.UserDoesNotControlPlayers;

    void BuildHomeViews(Layout all) {
        const string homeTitle = "Before the snap", hide = "Hide";
        var camera = CommandOf(UserAction.Action1, "Camera", SwitchCameraView);
        var route = CommandOf(UserAction.Action4, HotRoute, ShowHotRouteReceiverSelectControls);
        var audible = CommandOf(UserAction.LeftBumper, "Audible", ShowAudibleWindow);
        var strategy = CommandOf(UserAction.RightBumper, "Strategy", ShowTeamStrategyWindow);
        var motion = CommandOf(UserAction.Action2, "Motion", ShowMotionReceiverSelectControls);
        var routes = CommandOf(UserAction.LeftTrigger, "Show routes", ToggleOffensivePlayArtFromButton, "Shift");
        var scheme = CommandOf(UserAction.LeftTrigger, "Show coverage", ToggleDefensivePlayArtFromButton, "Shift");
        var position = CommandOf(UserAction.Action4, Coverage, ShowDefensivePlayerPositionSelect);
        var shift = CommandOf(UserAction.Action3, "Shift", ShowShiftPlayersControls);
        Command[] hurry = CanHurryOffense
            ? [CommandOf(UserAction.Action1, HurryUp, () => PlayersManager.instance.HastenSnap(), "Space")]
            : [];

        var snap = CommandOf(UserAction.Action1, "Snap", SnapFromButton, "Space");
        var attackWords = new Element[6];
        offensiveControls_CG = BuildList(all, homeTitle, hide, columns: 2,
            [snap, routes, route, audible, motion, strategy], attackWords);
        snap_Txt = attackWords[0];

        var kick = CommandOf(UserAction.Action1, "Kick", SnapFromButton, "Space");
        var aim = new Command(ForUser(new("L", "WASD")), "Aim and height", () => { });
        var kickWords = new Element[3];
        kickControls_CG = BuildList(all, "", hide, columns: 2, [kick, strategy, aim], kickWords);
        kick_Txt = kickWords[0];

        var next = CommandOf(UserAction.Action1, "Next player", () => CycleDefender(1));
        var previous = CommandOf(UserAction.Action2, "Previous", () => CycleDefender(-1));
        defensiveControls_CG = BuildList(all, homeTitle, hide, columns: 2,
            [next, previous, position, shift, scheme, strategy, .. hurry, audible], firstShare: 0.6f);

        offensiveControlsCoachMode_CG = BuildList(all, homeTitle, hide, columns: 2,
            [camera, routes, route, audible, motion, strategy, .. hurry]);
        kickControlsCoachMode_CG = BuildList(all, "", hide, columns: 2, [camera, strategy, .. hurry]);
        defensiveControlsCoachMode_CG = BuildList(all, homeTitle, hide, columns: 2,
            [camera, scheme, position, audible, shift, strategy, .. hurry], firstShare: 0.43f);
        spectatorControls_CG = BuildList(all, homeTitle, hide, columns: 2, [camera, .. hurry], firstShare: 0.43f);
        kickoffControls_CG = BuildList(all, "Kickoff", hide, columns: 2, hurry);
    }

    void BuildOffensiveViews(Layout all) {
        const string motion = "Motion", cancel = "Cancel";
        hotRouteReceiverSelectControls_CG = BuildMessageView(all, HotRoute, "Press a receiver's button.", out _);
        string[] signs = ["<", "^", ">", "v", "A", "B", "X"];
        hotRouteControls_CG = BuildList(all, HotRoute, cancel, columns: 3,
            [.. signs.Select((sign, i) => new Command(ForUser(new(sign, $"{i + 1}")), "", () => SelectHotRoute(i)))],
            hotRouteNames_Txt);

        motionReceiverSelectControls_CG = BuildMessageView(all, motion, "Press a player's button.", out _);
        motionControls_CG = BuildList(all, motion, "Send", columns: 2, [
            new(ForUser(new("<", "<")), "Left", SelectMotionLeft),
            new(ForUser(new(">", ">")), "Right", SelectMotionRight),
            new(ForUser(new("R <", "")), "Far left", SelectFarMotionLeft),
            new(ForUser(new("R >", "")), "Far right", SelectFarMotionRight)
        ]);
    }

    void BuildDefensiveViews(Layout all) {
        const string cancel = "Cancel";
        // A coach has no player of his own to pick.
        Command[] ownPlayer = Game.UserDoesNotControlPlayers
            ? []
            : [new(ForUser(ControlHints.Of(UserAction.Action2, 4)), "Your player",
                () => GUIManager.instance.defensiveHotRoutes.SelectActivePlayer())];
        defensivePlayerPositionSelect_CG = BuildList(all, Coverage, cancel, columns: 2, [
            Group(UserAction.Action1, 0, "Line"),
            Group(UserAction.Action3, 1, "Linebackers"),
            Group(UserAction.Action4, 2, "Secondary"),
            .. ownPlayer
        ]);
        defensiveHotRoutePlayerSelect_CG = BuildMessageView(all, Coverage, "Press a player's button.", out _);
        defensiveHotRouteReceiverSelect_CG = BuildMessageView(all, Coverage, "", out defensiveReceiver_Txt);

        defensiveHotRouteControls_CG = BuildList(all, Coverage, cancel, columns: 2, [
            Assignment("R ^", 0, "Deep zone"),
            Assignment("A", 3, "Blitz"),
            Assignment("R <", 1, "Middle zone"),
            Assignment("X", 4, "Cover receiver"),
            Assignment("R v", 2, "Flat zone"),
            Assignment("Y", 5, "Spy")
        ], firstShare: 0.535f);
        BuildShiftView(all);

        Command Group(UserAction action, int index, string text) =>
            new(ForUser(ControlHints.Of(action, index + 1)), text, () => SelectDefensiveHotRoutePositionGroup(index));
        Command Assignment(string button, int index, string text) =>
            new(ForUser(new(button, $"{index + 1}")), text, () => SelectDefensiveHotRoute(index));
    }

    /// <summary>Shifts: hold a group's button, and push in a direction. With the mouse, one click is enough.</summary>
    void BuildShiftView(Layout all) {
        const float firstColumnLeft = 104, columnWidth = 62;
        var shifts = DefensiveShiftsManager.self;
        shiftControls_CG = BuildView(all, "Shift", "Cancel", 4 * RowHeight + 16, view => {
            view.Text("Hold", "c15").At(14, 8).High(RowHeight).Colored(Theme.Soft);
            string[] directions = ["^", "v", "<", ">"];
            for (int i = 0; i < directions.Length; i++) {
                view.Row(sign => sign.Hint(ForUser(new(directions[i], directions[i]))))
                    .Items(Align.Middle, Align.Middle)
                    .At(firstColumnLeft + i * columnWidth, 8).Sized(columnWidth, RowHeight);
            }

            AddGroup(1, ControlHints.Of(UserAction.Action1, 1), "Line", [
                ("Scatter", shifts.DLs_Scatter),
                ("Pinch", shifts.DLs_Pinch),
                ("Left", shifts.DLs_ShiftLeft),
                ("Right", shifts.DLs_ShiftRight)
            ]);
            AddGroup(2, ControlHints.Of(UserAction.Action3, 2), "LB", [
                ("Scatter", shifts.LBs_Scatter),
                ("Pinch", shifts.LBs_Pinch),
                ("Left", shifts.LBs_ShiftLeft),
                ("Right", shifts.LBs_ShiftRight)
            ]);
            AddGroup(3, ControlHints.Of(UserAction.Action4, 3), "DB", [
                ("Drop", shifts.DBs_Drop),
                ("Press", shifts.DBs_Press),
                ("Left", shifts.DBs_ShiftLeft),
                ("Right", shifts.DBs_ShiftRight)
            ]);

            void AddGroup(int row, Hint hint, string name, (string Text, Action Do)[] groupShifts) {
                float y = 8 + row * RowHeight;
                view.Row(group => {
                    group.Hint(ForUser(hint));
                    group.Text(name, "c17");
                }).Gap(10).Items(Align.Start, Align.Middle).At(14, y).High(RowHeight);
                for (int i = 0; i < groupShifts.Length; i++) {
                    var word = view.Text(groupShifts[i].Text, "c15")
                        .At(firstColumnLeft + i * columnWidth, y + 3).Sized(columnWidth, RowHeight - 6)
                        .Aligned(Align.Middle).Colored(Theme.Soft).WithLook(commandLook);
                    word.Pressed = groupShifts[i].Do;
                    word.IsPointerOnly = true;
                    shiftWords.Add((word, groupShifts[i].Do));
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
        var view = all.Place(new(0, Theme.Screen.Y - Margin - height), new(Width, height), inside);
        views.Add((view, title, close));
        return view;
    }

    Element BuildMessageView(Layout all, string title, string text, out Element words) {
        Element said = null!;
        var view = BuildView(all, title, "Cancel", 52, body => body.Text(out said, text, "body").At(14, 12));
        words = said;
        return view;
    }

    /// <param name="words">Takes the labels, in the order of the commands.</param>
    /// <param name="firstShare">Share of the width for the first of two columns. Long words may need more.</param>
    Element BuildList(Layout all, string title, string close, int columns, Command[] commands, Element[]? words = null,
        float firstShare = 0.5f) {
        int rows = (commands.Length + columns - 1) / columns;
        return BuildView(all, title, close, rows * RowHeight + 18, view => {
            for (int i = 0; i < commands.Length; i++) {
                var command = commands[i];
                int column = i % columns;
                int row = i / columns;
                Element text = null!;
                var cell = view.Row(inside => {
                    inside.Hint(command.Hint);
                    inside.Text(out text, command.Text, "c17");
                }).Gap(10).Padded(6, 0).Items(Align.Start, Align.Middle);
                cell.At(8 + Left(column), 8 + row * RowHeight).Sized(Left(column + 1) - Left(column), RowHeight);
                cell.WithLook(commandLook);
                cell.Pressed = command.Do;
                cell.IsPointerOnly = true;
                if (words is not null) words[i] = text;
                if (command.Text.StartsWith("Show ", StringComparison.Ordinal)) playArtLabels.Add(text);
                if (command.Text is HotRoute or Coverage) routeLabels.Add(text);
                if (command.Text == HurryUp) hurryLabels.Add((cell, text));
            }
        });

        float Left(int column) {
            const float innerWidth = Width - 16;
            if (column == 0) return 0;
            if (column == columns) return innerWidth;
            return columns == 2 ? firstShare * innerWidth : column * innerWidth / columns;
        }
    }

    /// <summary>Puts the title bar on top of the open view, or at the bottom of the screen if none is open.</summary>
    void UpdateTitleBar() {
        float height = 0;
        title = "";
        string close = "Show";
        foreach (var (view, viewTitle, viewClose) in views) {
            if (!view.IsOpen) continue;
            height = view.Size.Y;
            title = viewTitle;
            close = viewClose;
        }
        if (IsTeamStrategyVisible()) {
            height = GUI_TeamStrategy.Height;
            title = "Team strategy";
            close = "Cancel";
        }
        if (kickControls_CG.IsOpen || kickControlsCoachMode_CG.IsOpen) title = Game.IsPunt ? "Punt" : "Field goal";

        float top = Theme.Screen.Y - Margin - height;
        teamBackground_Img.At(0, top - TitleBarHeight);
        background.At(0, top).Sized(Width, height);
        background.IsShown = height > 0;
        title_Txt.Text = title;
        close_Txt.Text = close;
        hideHint.IsShown = close is "Hide" or "Show";
        cancelHint.IsShown = !hideHint.IsShown;
    }
}
