namespace OrvoFootball;

public partial class PlaybookManager {
    Element screen, veil, teamLogo_Img, teamBackground_Img, titleText_Txt, titleCount_Txt;
    Element formationSelectWindow_CG, playsInFormation_Txt, variantLegend, formationSubsBtn_GO, formationScrollbar;
    Element playSelectWindow_CG, pages_Txt, pagesHint, playSelectScrollbar;
    Element coachBtn_GO, flipPlayBtn_GO, subsBtn_GO, returnToFormationBtn_GO, returnToFormation_Txt;
    readonly PlaybookFormationItem[] playbookFormationList = new PlaybookFormationItem[numberOfFormationSlots];
    readonly PlaybookFormationIcon[] playbookFormationIcons = new PlaybookFormationIcon[11];
    internal readonly PlayGraphicManager[] playGraphicManagers = new PlayGraphicManager[playsPerPage];
    Drawing formationField;
    /// <summary>
    /// A formation's diagram: its size, its scale, and how many pixels its zero point is below its upper edge.
    /// </summary>
    (float Top, float Scale, Vector2 Size) diagramLayout;
    /// <summary>Whether two users share the screen, each with one half.</summary>
    bool isSplit;

    protected override void BuildLayout(Layout ui) {
        isSplit = PersistentData.Is2PMatch;
        ui.Place(out screen, default, new(ScreenWidth, Theme.Screen.Y), all => {
            BuildShade(all);
            float left = isSplit ? 24 : 48;
            float top = isSplit ? 176 : 248;
            var size = new Vector2(ScreenWidth - 2 * left, Theme.Screen.Y);
            BuildHead(all, left, isSplit ? 124 : 172, isSplit ? 40 : 56);
            all.Place(out formationSelectWindow_CG, new(left, 0), size, select => BuildFormations(select, top));
            all.Place(out playSelectWindow_CG, new(left, 0), size, select => BuildPlays(select, top));
        });
        formationSelectWindow_CG.Close(0);
        playSelectWindow_CG.Close(0);
    }

    float ScreenWidth => isSplit ? Theme.Screen.X / 2 : Theme.Screen.X;

    /// <summary>Darkens the match behind the plays, and leaves it visible above them.</summary>
    void BuildShade(Layout all) {
        all.Place(out veil, default, new(ScreenWidth, Theme.Screen.Y), shade => {
            shade.Box(new Plate(Dark(0.35f)) { FillTo = Dark(0.55f) }).Sized(ScreenWidth, 200);
            shade.Box(new Plate(Dark(0.55f)) { FillTo = Dark(0.88f) }).At(0, 200).Sized(ScreenWidth, 100);
            shade.Box(new Plate(Dark(0.88f))).At(0, 300).Sized(ScreenWidth, Theme.Screen.Y - 300);
        });
        veil.BlocksPointer = true;

        static Color Dark(float alpha) => Theme.Bar.WithAlpha(alpha);
    }

    void BuildHead(Layout all, float left, float top, float height) {
        all.Row(head => {
            head.Box(out teamBackground_Img, new Plate(Theme.Blue) { IsSlanted = true }, team => {
                team.Picture(out teamLogo_Img, null)
                    .At(isSplit ? 10 : 34, isSplit ? -2 : -4).Sized(height + 8, height + 8);
            }).Sized(isSplit ? 68 : 132, height);

            var title = head.Row(words => {
                words.Text(out titleText_Txt, "", isSplit ? "h22" : "h30");
                words.Text(out titleCount_Txt, "", isSplit ? "c15" : "c18").Colored(Theme.Soft);
            });
            title.Gap(isSplit ? 14 : 20).Padded(isSplit ? 14 : 28, 0).Items(Align.Start, Align.Middle);
            title.High(height).On(new Plate(Theme.Night) { IsSlanted = true });
        }).Gap(3).At(left + 7, top);
    }

    void BuildFormations(Layout select, float top) {
        float width = select.Into.Size.X;
        select.Column(list => {
            for (int i = 0; i < playbookFormationList.Length; i++) {
                playbookFormationList[i] = new(list, i, isSplit,
                    PointAtFormation, SelectPrevSubFormation, SelectNextSubFormation);
            }
        }).Gap(8).At(0, top);
        formationScrollbar = BuildScrollbar(select, isSplit ? width - 4 : 496, top, isSplit ? 220 : 316);

        var corner = isSplit ? new Vector2(0, top + 228) : new Vector2(532, top);
        var size = isSplit ? new Vector2(width, 268) : new Vector2(652, 400);
        diagramLayout = isSplit ? (18, 0.72f, size) : (40, 1, size);
        select.Box(Theme.Card, field => {
            field.Drawn(out formationField).Sized(size.X, size.Y);
            for (int i = 0; i < playbookFormationIcons.Length; i++)
                playbookFormationIcons[i] = new(field, isSplit ? 25 : 33);
            field.Text(out playsInFormation_Txt, "", isSplit ? "h18" : "h22").At(24, size.Y - (isSplit ? 32 : 44));
        }).At(corner.X, corner.Y).Sized(size.X, size.Y);

        BuildToolRow(select, isSplit ? 127 : 180, row => {
            BuildTool(row, out _, UserAction.Action3, "Coach picks", PickPlayUsingVlek);
            BuildTool(row, out formationSubsBtn_GO, UserAction.RightBumper, "Substitutions", OpenSubstitutions);
        });
        BuildLegend(select, row => {
            row.Hint(ForUser(new("^v", "^v")));
            row.Text("Formation", "legend").Colored(Theme.Soft);
            variantLegend = row.Row(variant => {
                variant.Hint(ForUser(new("<>", "<>")));
                variant.Text("Variant", "legend").Colored(Theme.Soft);
            }).Gap(12);
            row.Hint(ForUser(ControlHints.Of(UserAction.Action1)));
            row.Text("Show plays", "legend").Colored(Theme.Soft);
        });
    }

    void BuildPlays(Layout select, float top) {
        float width = select.Into.Size.X;
        select.Place(new(0, top), new(width, 500), cards => {
            for (int i = 0; i < playGraphicManagers.Length; i++)
                playGraphicManagers[i] = new(cards, i, Sign(playButtons, i), Sign(kickButtons, i), SelectPlay, isSplit);
        });
        playSelectScrollbar = BuildScrollbar(select, isSplit ? width - 2 : 1198, top, isSplit ? 496 : 400);

        BuildToolRow(select, isSplit ? 674 : 180, row => {
            BuildTool(row, out coachBtn_GO, UserAction.Action3, "Coach picks", PickPlayUsingVlek);
            BuildTool(row, out flipPlayBtn_GO, UserAction.LeftBumper, "Flip", ToggleFlip);
            BuildTool(row, out subsBtn_GO, UserAction.RightBumper, "Substitutions", OpenSubstitutions);
            BuildTool(row, out returnToFormationBtn_GO, UserAction.Action2, "Formations", ReturnToFormationSelect);
        });
        returnToFormation_Txt = returnToFormationBtn_GO[1];
        if (isSplit) {
            // Below the plays, the tools need the whole width.
            BuildToolRow(select, 127, row => {
                row.Row(BuildPages).Gap(8).Padded(8, 0).Items(Align.Start, Align.Middle).High(34).On(toolLook.Normal);
            });
        } else {
            BuildLegend(select, BuildPages);
        }

        void BuildPages(Layout row) {
            pagesHint = row.Hint(ForUser(new("^v", "^v")));
            row.Text(out pages_Txt, "", "legend").Colored(Theme.Soft);
        }
        Hint Sign(UserAction[] buttons, int slot) => ForUser(ControlHints.Of(buttons[slot], slot + 1));
    }

    /// <summary>The same hint, shown as a button or as a key, depending on this user's device.</summary>
    Hint ForUser(Hint hint) => hint with { IsForPad = () => UserManager.instance.PlaysWithPad((int)player) };

    static void BuildToolRow(Layout select, float top, Action<Layout> inside) =>
        select.Row(inside).Gap(8).Items(Align.End, Align.Middle).At(0, top).Wide(select.Into.Size.X);

    void BuildTool(Layout row, out Element button, UserAction action, string text, Action pressed) {
        row.Row(out button, inside => {
            inside.Hint(ForUser(ControlHints.Of(action)));
            inside.Text(text, isSplit ? "c15" : "c18");
        }, text).Gap(isSplit ? 8 : 12).Padded(isSplit ? 8 : 14, 0).Items(Align.Start, Align.Middle);
        button.High(isSplit ? 34 : 40).WithLook(toolLook);
        button.Pressed = pressed;
        button.IsPointerOnly = true;
    }

    static readonly ButtonLook toolLook = Theme.Button with { Normal = new(Theme.Night.WithAlpha(0.85f)) };

    void BuildLegend(Layout select, Action<Layout> inside) {
        var row = select.Row(inside).Gap(12);
        if (isSplit) row.At(0, 678);
        else row.Items(Align.Middle, Align.Middle).At(0, 674).Wide(select.Into.Size.X);
    }

    static Element BuildScrollbar(Layout select, float x, float y, float height) {
        Element bar = null!;
        select.Box(new(Theme.White.WithAlpha(0.14f)), track => {
            bar = track.Box(new(Theme.Sky)).Sized(4, height);
        }).At(x, y).Sized(4, height);
        return bar;
    }

    /// <param name="value">1 is the top.</param>
    /// <param name="size">The length of the bar, as a share of its track.</param>
    static void MoveScrollbar(Element bar, float value, float size) {
        float trackLength = bar.Parent!.Size.Y;
        float length = Math.Clamp(size, 0.05f, 1) * trackLength;
        bar.Value = value;
        bar.At(0, (trackLength - length) * (1 - Math.Clamp(value, 0, 1))).High(length);
    }
}
