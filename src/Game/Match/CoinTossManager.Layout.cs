namespace OrvoFootball;

// The screen of the toss, with its coin.
public partial class CoinTossManager {
    const float SideWidth = 410, InnerWidth = 296, CoinSize = 300, CoinTop = 170;
    static readonly ButtonLook ChoiceLook = Theme.Button with {
        Normal = new(Theme.Bar.WithAlpha(0.62f)),
        Off = new(Theme.Bar.WithAlpha(0.62f))
    };
    static readonly string[] OvertimeRules = [
        "A touchdown or a safety ends the game.",
        "The other team can answer a field goal.",
        "Still tied? The next score wins.",
        "A lead also wins if time runs out.",
    ];

    Element awayCoinTossChoices_CG, awayHeads_Btn, awayTails_Btn;
    Element awayKickChoices_CG, awayKickoff_Btn, awayReceive_Btn, homeKickChoices_CG, homeKickoff_Btn, homeReceive_Btn;
    Element awayCenterStatus_Txt, homeCenterStatus_Txt, awayFooterStatus_Txt, homeFooterStatus_Txt;
    Element awayTeamLogo_Img, awayTeamBackground_Img, awayTeamName_Txt;
    Element homeTeamLogo_Img, homeTeamBackground_Img, homeTeamName_Txt;
    Element coin_Trans, coinEdge, coinBand, coinFace, overtimeRules_CG;

    protected override void BuildLayout(Layout ui) {
        ui.Box(Theme.Bar.WithAlpha(0.5f)).Sized(Theme.Screen.X, Theme.Screen.Y);
        var sideSize = new Vector2(SideWidth, Theme.Screen.Y);
        ui.TeamSide(out awayTeamBackground_Img, default, sideSize, Theme.Panel, Leaning.Right, away => {
            const float left = 48;
            BuildSide(away, left, out awayTeamLogo_Img, out awayTeamName_Txt,
                out awayCenterStatus_Txt, out awayFooterStatus_Txt);
            BuildChoices(away, left, out awayCoinTossChoices_CG,
                out awayHeads_Btn, "Heads", SelectHeads,
                out awayTails_Btn, "Tails", SelectTails);
            BuildChoices(away, left, out awayKickChoices_CG,
                out awayKickoff_Btn, "Kick off", SelectKickoff_AwayTeam,
                out awayReceive_Btn, "Receive", SelectKickReturn_AwayTeam);
        });

        var homeCorner = new Vector2(Theme.Screen.X - SideWidth, 0);
        ui.TeamSide(out homeTeamBackground_Img, homeCorner, sideSize, Theme.Panel, Leaning.Left, home => {
            const float left = SideWidth - 48 - InnerWidth;
            BuildSide(home, left, out homeTeamLogo_Img, out homeTeamName_Txt,
                out homeCenterStatus_Txt, out homeFooterStatus_Txt);
            BuildChoices(home, left, out homeKickChoices_CG,
                out homeKickoff_Btn, "Kick off", SelectKickoff_HomeTeam,
                out homeReceive_Btn, "Receive", SelectKickReturn_HomeTeam);
        });

        ui.Place(out coin_Trans, new((Theme.Screen.X - CoinSize) / 2, CoinTop), new(CoinSize, CoinSize), BuildCoin);
        ui.Text("Coin toss", "t28").Aligned(Align.Middle).On(TeamColor.Neither).At(560, 32).Sized(232, 56);
        ui.Card(out overtimeRules_CG, "Overtime rules", rules => {
            for (int i = 0; i < OvertimeRules.Length; i++)
                rules.Text(OvertimeRules[i], "b14").At(20, 44 + 24 * i).Sized(328, 20);
        }).At(416, 496).Sized(368, 152);
        foreach (var part in (Element[])[awayKickChoices_CG, homeKickChoices_CG, coin_Trans, overtimeRules_CG])
            part.Close(0);
    }

    static void BuildSide(Layout side, float left, out Element logo, out Element name,
        out Element center, out Element footer) {
        side.Picture(out logo, null, "logo").At(left + 44, 64).Sized(208, 208).WithShadow();
        side.Text(out name, "", "t56", "name").At(left, 280).Sized(InnerWidth, 60).Aligned(Align.Middle);
        side.Text(out center, "", "b16", "center").At(left, 408).Wrapped(InnerWidth).High(48).Aligned(Align.Middle);
        side.Text(out footer, "", "t28", "footer").At(left + 16, 600).Sized(264, 64).Aligned(Align.Middle)
            .On(new Plate(Theme.Night) { IsSlanted = true });
    }

    static void BuildChoices(Layout side, float left, out Element group,
        out Element first, string firstText, Action pressFirst,
        out Element second, string secondText, Action pressSecond) {
        group = side.Make(firstText).At(left, 376).Sized(InnerWidth, 140);
        var ui = new Layout(group);
        first = BuildButton(ui, 0, firstText, pressFirst);
        second = BuildButton(ui, 76, secondText, pressSecond);
    }

    static Element BuildButton(Layout ui, float top, string text, Action pressed) =>
        ui.Button(text, pressed).WithLook(ChoiceLook).Styled("h26").Aligned(Align.Middle)
            .Hinted(Hint.Press, onlyWhenLit: true).At(0, top).Sized(InnerWidth, 64);

    // ---- the coin: a face, drawn flatter the further it turns away, over the edge that comes into view

    const float CoinThickness = 30, CoinRise = 70;
    static readonly Color EdgeGold = Color.FromBytes(150, 104, 40);

    void BuildCoin(Layout ui) {
        var bundle = PersistentData.instance.LoadBundle("coin");
        heads = bundle?.Load<Picture>("heads");
        tails = bundle?.Load<Picture>("tails");
        ui.Picture(out coinEdge, heads).Sized(CoinSize, CoinSize).Colored(EdgeGold);
        var darkGold = Color.Lerp(EdgeGold, Color.Black, 0.4f);
        ui.Box(out coinBand, new Plate(EdgeGold) { FillTo = darkGold, IsSideways = true });
        ui.Picture(out coinFace, heads).Sized(CoinSize, CoinSize);
    }

    Picture? heads, tails;

    /// <param name="progress">How much of the coin's flight is over, from 0 to 1.</param>
    void TurnCoin(float progress) {
        var (front, side) = MathF.SinCos(CoinAngle * MathF.PI / 180);
        float flat = Math.Max(0.01f, MathF.Abs(front));
        float edgeOffset = CoinThickness / 2 * side * MathF.Sign(front);
        coinFace.Picture = front < 0 ? heads : tails;
        coinFace.Scale = new(1, flat);
        coinEdge.Scale = new(1, flat);
        coinFace.Position = new(0, -edgeOffset);
        coinEdge.Position = new(0, edgeOffset);
        coinBand.At(1, CoinSize / 2 - MathF.Abs(edgeOffset)).Sized(CoinSize - 2, 2 * MathF.Abs(edgeOffset));
        coin_Trans.Position = new((Theme.Screen.X - CoinSize) / 2, CoinTop - CoinRise * 4 * progress * (1 - progress));
    }

    void ShowTeams() {
        var home = TeamColor.SetLogoAndInk(isHome: true, homeTeamLogo_Img, homeTeamName_Txt, homeCenterStatus_Txt);
        var away = TeamColor.SetLogoAndInk(isHome: false, awayTeamLogo_Img, awayTeamName_Txt, awayCenterStatus_Txt);
        homeTeamBackground_Img.Filled(home.Background);
        awayTeamBackground_Img.Filled(away.Background);
        homeTeamName_Txt.Text = PersistentData.GetHomeTeamData().GetName();
        awayTeamName_Txt.Text = PersistentData.GetAwayTeamData().GetName();
    }
}
