namespace OrvoFootball;

// The cards of the bottom section: a drawing, and below it a name and a description.
public partial class MainMenuManager {
    const float CardTop = 32, CardHeight = 440;
    internal static readonly Plate ArtPlate = new(Color.FromBytes(22, 50, 74)) { FillTo = Color.FromBytes(15, 32, 48) };
    internal static readonly Plate LitArtPlate =
        new(Color.FromBytes(184, 31, 49)) { FillTo = Color.FromBytes(110, 15, 28) };

    static void BuildCard(Layout ui, out Element element, int place, string name, string about, MenuArt.Part[] art,
        Action pressed, string players = "") {
        var card = BuildCardFrame(ui, out element, 48 + place * 240, 224, 248, name, pressed, art: drawing => {
            foreach (var part in art) {
                // A wide drawing fills the card's height, and its sides are cut off.
                float size = part.Icon.Side == MenuArt.Wide ? 248 : 224;
                drawing.Icon(part.Icon, size)
                    .At((224 - size * 224 / part.Icon.Side) / 2, 0)
                    .Colored(part.Color).LitColor = part.Lit;
            }
        });
        card.Text(name, "h30").At(20, 268).Sized(192, 32);
        card.Text(about, "b14").At(20, 308).Wrapped(188).Colored(Theme.Soft);
        if (players != "") card.Text(players, "t15").At(20, 398).Colored(Theme.Sky);
    }

    static Layout BuildCardFrame(Layout ui, out Element element, float left, float width, float artHeight, string name,
        Action pressed, Action<Layout> art) {
        element = ui.Button(name, pressed).At(left, CardTop).Sized(width, CardHeight).WithLook(CardLook);
        element.Text = "";
        var card = new Layout(element);
        var drawing = card.Box(ArtPlate).Sized(width, artHeight);
        drawing.LitPlate = LitArtPlate;
        drawing.ClipsChildren = true;

        float lean = artHeight * Theme.Slant;
        var bandOfLight = new Layout(drawing).Box(new Plate(Color.White.WithAlpha(0.05f)) { IsSlanted = true });
        bandOfLight.At(width * 0.09f + lean / 2, 0).Sized(88, artHeight);
        bandOfLight.LitPlate = new Plate(Color.White.WithAlpha(0.12f)) { IsSlanted = true };
        art(new Layout(drawing));
        return card;
    }

    void BuildCreatePage(Layout ui) {
        BuildWideCard(ui, out teamSuite_Btn, 0, "Team suite",
            "Create a team or edit one: name, colors, logo, uniforms, field, players and playbook.",
            ShowTeamSuiteManager, art => {
                art.Picture(TeamResourcesManager.LoadLogoSprite(13, TeamGraphicType.LARGE_LOGO))
                    .At(32, 52).Sized(200, 200);
                art.Picture(MenuPlayers.LoadPicture("home")).At(196, 14).Sized(264, 408);
                art.Picture(MenuPlayers.LoadPicture("away")).At(344, 38).Sized(264, 408);
            });
        BuildWideCard(ui, out playEditor_Btn, 1, "Play editor",
            "The game comes with 1,500 plays. You cannot draw your own.",
            ShowPlayEditor, art => {
                foreach (int y in (int[])[60, 110, 160, 260])
                    art.Box(Color.White.WithAlpha(0.1f)).At(0, y - 1).Sized(584, 2);
                art.Box(Theme.Blue).At(0, 207).Sized(584, 5).LitPlate = Color.White.WithAlpha(0.5f);
                foreach (var part in MenuArt.Routes) art.Icon(part.Icon, 304).Colored(part.Color).LitColor = part.Lit;
            });
    }

    static void BuildWideCard(Layout ui, out Element element, int place, string name, string about, Action pressed,
        Action<Layout> art) {
        var card = BuildCardFrame(ui, out element, 48 + place * 600, 584, 304, name, pressed, art);
        card.Text(name, "t40").At(20, 328);
        card.Text(about).At(20, 380).Wrapped(524).Colored(Theme.Soft);
    }
}
