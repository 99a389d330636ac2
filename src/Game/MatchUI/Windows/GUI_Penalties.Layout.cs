namespace OrvoFootball;

public partial class GUI_Penalties {
    const float PanelWidth = 584, HeadHeight = 72;

    // The foul, and the player who committed it.
    Element infoLogoBackground_Img, infoLogo_Img, waiting_Txt, penaltyCommitted_Txt;
    Element playerName_Txt, playerNumber_Txt, playerPosition_Txt, playerPortrait_Img;
    // The other team's choice: to accept or to decline the penalty.
    Element decideLogoBackground_Img, decideLogo_Img, choose_Txt, penaltySummary_Txt;
    Element acceptDownAndDistance_Txt, declineDownAndDistance_Txt;
    public Element accept_Btn, decline_Btn;

    protected override void BuildLayout(Layout ui) {
        ui.Box(new Plate(Theme.Bar.WithAlpha(0.1f)) { FillTo = Theme.Bar.WithAlpha(0.66f) }).Sized(Theme.Screen.X, 230);
        ui.Box(Theme.Bar.WithAlpha(0.66f)).At(0, 230).Sized(Theme.Screen.X, Theme.Screen.Y - 230);

        BuildPanel(ui, 48, out infoLogoBackground_Img, out infoLogo_Img, out waiting_Txt, info => {
            info.Box(new Plate(Theme.Warn) { IsSlanted = true }).At(521, 16).Sized(34, 40);
            info.Text(out penaltyCommitted_Txt, "", "t28").Wrapped(440).High(96).At(32, 96);
            info.Picture(out playerPortrait_Img, null).At(32, 216).Sized(192, 192);
            info.Text(out playerPosition_Txt, "", "t22").At(256, 216).Colored(Theme.Soft);
            info.Text(out playerNumber_Txt, "", "n64").At(256, 260);
            info.Text(out playerName_Txt, "", "t28").At(256, 376).Sized(304, 32);
        });

        BuildPanel(ui, 648, out decideLogoBackground_Img, out decideLogo_Img, out choose_Txt, choice => {
            choice.Text(out penaltySummary_Txt, "", "t22").At(32, 96).Sized(520, 56);
            accept_Btn = BuildChoice(choice, 168, "Accept", AcceptPenalty, out acceptDownAndDistance_Txt);
            decline_Btn = BuildChoice(choice, 296, "Decline", DeclinePenalty, out declineDownAndDistance_Txt);
        });
    }

    static void BuildPanel(Layout ui, float left, out Element head, out Element logo, out Element title,
        Action<Layout> inside) {
        var panel = new Layout(ui.Make("panel")
            .On(new Plate(Theme.Panel) { Shadow = Theme.WindowShadow })
            .At(left, 176).Sized(PanelWidth, 440));
        head = panel.Make("head").Sized(PanelWidth, HeadHeight);
        var band = new Layout(head);
        band.Picture(out logo, null, "logo").At(20, 4).Sized(64, 64);
        band.Text(out title, "", "t28", "title").At(104, 0).Sized(400, HeadHeight);
        inside(panel);
    }

    static Element BuildChoice(Layout ui, float top, string text, Action pressed, out Element leadsTo) {
        var button = ui.Make(text).WithLook(Theme.Button).At(32, top).Sized(520, 112);
        button.Pressed = pressed;
        var inner = new Layout(button);
        inner.Text(text, "h32").At(24, 18).Sized(400, 36);
        inner.Text(out leadsTo, "", "m20", "leads to").At(24, 62).Sized(400, 28).Colored(Theme.Soft);
        button.Inside(24).Hinted(Hint.Press, onlyWhenLit: true);
        return button;
    }

    /// <summary>Shows the team that committed the foul on the left, and the one that chooses on the right.</summary>
    void ShowTeams() {
        ShowTeam(IsAgainstHomeTeam, infoLogoBackground_Img, infoLogo_Img, waiting_Txt);
        ShowTeam(!IsAgainstHomeTeam, decideLogoBackground_Img, decideLogo_Img, choose_Txt);
        bool isUsers = penalty.teamIndex == PersistentData.GetUserTeamIndex();
        playerPortrait_Img.Picture = PortraitManager.self.GetPlayerPortrait(penalty.penalizedPlayer, isUsers);
        playerPortrait_Img.On(TeamColor.Of(IsAgainstHomeTeam).Background);
    }

    static void ShowTeam(bool isHome, Element head, Element logo, Element title) {
        var color = TeamColor.Of(isHome);
        head.On(color.Lit);
        logo.Picture = (isHome ? PersistentData.GetHomeTeamData() : PersistentData.GetAwayTeamData()).GetMediumLogo();
        title.Color = color.Ink;
    }
}
