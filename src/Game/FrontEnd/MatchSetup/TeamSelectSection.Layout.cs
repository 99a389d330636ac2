namespace OrvoFootball;

public sealed partial class TeamSelectSection {
    const float Width = 636, Height = 664, Gap = 8;
    static readonly ButtonLook DarkButton = Theme.Button with { Normal = new(TeamSummary.Dark) };

    public Element teamBackground_Img, ghost_Img, teamLogo_Img, player_Txt, side_Txt, displayText_GO, join_Txt;
    public readonly TeamSummary summary = new();
    public Element teamSelect_CG, previous_Btn, next_Btn, random_Btn, select_Btn;
    public Element optionsWindow_CG, editUniform_Btn, editPlaybook_Btn, ready_Btn, readyWindow_CG;
    public Element playbookWindow_CG, playbookTitle_Txt, offensivePlaybook_Txt, defensivePlaybook_Txt;
    public Element offPlaybook_Btn, defPlaybook_Btn, playbookSave_Btn;
    public Element uniformWindow_CG, uniformTitle_Txt, player_GO, uniformSave_Btn;
    public readonly Element[] uniformRows = new Element[4], uniformValues = new Element[4];

    internal TeamSelectSection(TeamSelectManager window, bool isAway, Func<MatchSide> lastSetup) {
        this.window = window;
        this.isAway = isAway;
        this.lastSetup = lastSetup;
    }

    /// <summary>The home side is the away side mirrored.</summary>
    float MirroredX(float left, float width) => isAway ? left : Width - left - width;

    internal void BuildLayout(Layout ui) {
        var corner = new Vector2(isAway ? 0 : Width + Gap, 0);
        var lean = isAway ? Leaning.Right : Leaning.Left;
        ui.TeamSide(out teamBackground_Img, corner, new(Width, Height), Theme.Panel, lean, BuildSide);
    }

    void BuildSide(Layout side) {
        side.Picture(out ghost_Img, null)
            .At(MirroredX(-240, 760), -20).Sized(760, 760)
            .Colored(Color.Black.WithAlpha(0.1f));
        side.Box(new Plate(Theme.Bar.WithAlpha(0)) { FillTo = Theme.Bar.WithAlpha(0.62f) })
            .At(-90, 380).Sized(Width + 180, Height - 380);

        side.Row(flags => {
            if (isAway) flags.Flag(out player_Txt, "P1", Theme.Night, "h24").Inside(22).High(40).Colored(Theme.Sky);
            flags.Flag(out side_Txt, "AWAY", Theme.Night, "h24").Inside(22).High(40);
            if (!isAway) flags.Flag(out player_Txt, "P2", Theme.Night, "h24").Inside(22).High(40).Colored(Theme.Sky);
        }).Gap(4).Items(isAway ? Align.Start : Align.End, Align.Middle).At(MirroredX(54, 300), 32).Sized(300, 40);
        side.Picture(out teamLogo_Img, null).At(MirroredX(150, 264), 84).Sized(264, 264).WithShadow();
        side.Place(out displayText_GO, new(MirroredX(46, 472), 354), new(472, 190), summary.BuildLayout);

        side.Place(out teamSelect_CG, default, new(Width, Height), BuildTeamChoice);
        side.Row(out optionsWindow_CG, row => {
            BuildButton(row, out editUniform_Btn, "Uniform", ShowUniformWindow);
            BuildButton(row, out editPlaybook_Btn, "Playbook", ShowPlaybookWindow);
            BuildButton(row, out ready_Btn, "Ready", () => window.SetReady(this));
        }).Gap(8).Items(Align.Middle, Align.Middle).At(MirroredX(30, 504), 564).Sized(504, 56);
        side.Box(out playbookWindow_CG, Theme.Night.WithAlpha(0.9f), BuildPlaybooks)
            .At(MirroredX(46, 472), 372).Sized(472, 250);
        side.Place(out uniformWindow_CG, default, new(Width, Height), BuildUniforms);
        side.Flag(out readyWindow_CG, "Ready", Theme.Night, "h40")
            .At(MirroredX(46, 472), 556).Sized(472, 68)
            .Colored(Theme.Good);
        side.Flag(out join_Txt, "", Theme.Night, "c17")
            .At(MirroredX(132, 300), 626).Sized(300, 32)
            .Colored(Theme.Sky).IsShown = false;
    }

    void BuildTeamChoice(Layout ui) {
        previous_Btn = TeamSummary.Arrow(ui, Icon.Left, TeamUp);
        previous_Btn.At(MirroredX(isAway ? 78 : 434, 52), 184).Sized(52, 72);
        next_Btn = TeamSummary.Arrow(ui, Icon.Right, TeamDown);
        next_Btn.At(MirroredX(isAway ? 434 : 78, 52), 184).Sized(52, 72);

        ui.Row(row => {
            BuildButton(row, out random_Btn, "Random", SetRandomTeam, new("X", ""));
            BuildButton(row, out select_Btn, "Choose", () => window.SelectTeam(this));
        }).Gap(8).Items(Align.Middle, Align.Middle).At(MirroredX(30, 504), 564).Sized(504, 56);
    }

    void BuildPlaybooks(Layout ui) {
        ui.Text(out playbookTitle_Txt, "", "t22").At(20, 16).Wide(432);
        ui.Place(new(20, 54), new(432, 180), rows => {
            offPlaybook_Btn = BuildStepper(rows, out offensivePlaybook_Txt, 0, "Offense", 120, StepOffensivePlaybook);
            defPlaybook_Btn = BuildStepper(rows, out defensivePlaybook_Txt, 60, "Defense", 120, StepDefensivePlaybook);
            BuildSaveButton(rows, out playbookSave_Btn, 120, SelectPlaybooks);
        });
    }

    void BuildUniforms(Layout ui) {
        player_GO = ui.Place(new(MirroredX(-40, 378), 76), new(378, 584), _ => { });
        player_GO.LiveContent = man;
        ui.Box(Theme.Night.WithAlpha(0.9f), box => {
            box.Text(out uniformTitle_Txt, "", "t22").At(20, 16).Wide(256);
            box.Place(new(16, 54), new(264, 300), rows => {
                for (int i = 0; i < uniformRows.Length; i++) {
                    int row = i;
                    uniformRows[i] = BuildStepper(rows, out uniformValues[i], top: i * 60,
                        UniformRowLabels[i], labelWidth: 92, by => StepUniform(row, by));
                }
                BuildSaveButton(rows, out uniformSave_Btn, 240, SelectUniform);
            });
        }).At(MirroredX(264, 296), 208).Sized(296, 366);
    }

    /// <summary>A line with a label, and a value between two arrows.</summary>
    static Element BuildStepper(Layout ui, out Element value, float top, string label, float labelWidth,
        Action<int> step) {
        var row = ui.StepperOption(out value, label, () => step(-1), () => step(1), label, 52)
            .At(0, top)
            .Styled("c17").Colored(Theme.Soft);
        value.At(labelWidth, 0).Sized(ui.Into.Size.X - labelWidth - 8, 52);
        row.IsPointerOnly = true;
        return row;
    }

    static void BuildSaveButton(Layout ui, out Element element, float top, Action pressed) {
        ui.Button(out element, "Save", pressed)
            .At(0, top).Sized(ui.Into.Size.X, 52)
            .WithLook(Theme.MainButton).Aligned(Align.Middle);
        element.IsPointerOnly = true;
    }

    /// <summary>The user who chooses on this side, and whose device's buttons are shown.</summary>
    Player Chooser => isAway || !PersistentData.Is2PMatch ? Player.One : Player.Two;

    /// <summary>
    /// A button for the mouse. Keys and controllers go through <see cref="Steer"/>, because two users choose together.
    /// </summary>
    void BuildButton(Layout ui, out Element element, string text, Action pressed, Hint? hint = null) {
        var ownHint = (hint ?? Hint.Press) with {
            IsForPad = () => UserManager.instance.PlaysWithPad((int)Chooser)
        };
        ui.Button(out element, text, pressed, text)
            .High(56).WithLook(DarkButton)
            .Hinted(ownHint, onlyWhenLit: hint is null);
        element.IsPointerOnly = true;
    }

    void FadeToTeamColor() {
        Color from = teamBackground_Img.Plate!.Fill;
        Color to = TeamColor.BehindWhiteText(Team);
        World.Current.Tween(ColorFadeSeconds, Blend, Ease.Linear, realTime: true);

        void Blend(float share) => teamBackground_Img.Filled(Color.Lerp(from, to, share));
    }
}
