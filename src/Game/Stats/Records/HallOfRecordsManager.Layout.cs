/*
 * Lays out the hub window with three cards that lead to the franchise, team and individual
 * records. BuildLayout passes each card an action for the press and a callback that draws its art,
 * and BuildCard supplies the common frame and texts. The logo and trophy pictures stay empty here
 * because ShowWindow sets them, along with the team colors, on every opening.
 */
namespace OrvoFootball;

public partial class HallOfRecordsManager {
    const float Width = 384, PictureHeight = 320;
    static readonly Plate pictureBackground = new(Color.FromBytes(23, 70, 107)) {
        FillTo = Color.FromBytes(13, 27, 41),
    };

    Element gradientBackground, title_Txt, teamName_Txt, franchiseBackground, teamLogo_Img, trophy_Img, player_Img;
    internal Element franchise_Btn, team_Btn, individual_Btn;

    protected override void BuildLayout(Layout ui) {
        ui.Box(out gradientBackground, Theme.None).Sized(Theme.Screen.X, Theme.Screen.Y);
        ui.Head(out title_Txt, out teamName_Txt, "Hall of records");
        BuildCard(ui, out franchise_Btn, 0, "Franchise records", "Your titles, your best season, your record holders.",
            () => Open(franchise_Btn, franchiseRecords), art => {
                // Keeps the picture box itself, so that ShowWindow can paint it in the team's
                // color.
                franchiseBackground = art.Into;
                art.Picture(out teamLogo_Img, null).At(72, 40).Sized(240, 240).WithShadow();
            });
        BuildCard(ui, out team_Btn, 1, "Team records", "The best and worst team performances in this league.",
            () => Open(team_Btn, teamRecords),
            art => art.Picture(out trophy_Img, null).At(72, 36).Sized(240, 240).WithShadow());
        BuildCard(ui, out individual_Btn, 2, "Individual records", "One game, one season, one career.",
            () => Open(individual_Btn, individualRecords),
            art => art.Picture(out player_Img, MenuPlayers.LoadPicture("hero")).At(-40, 4).Sized(470, 470));
    }

    static void BuildCard(Layout ui, out Element element, int place, string name, string about, Action pressed,
        Action<Layout> art) {
        // Cards start at 48, 448 and 848, which leaves a gap of 16 between widths of 384.
        element = ui.Button(name, pressed).At(48 + place * 400, 152).Sized(Width, 472)
            .WithLook(MainMenuManager.CardLook);
        // The button was created with the name as its text. It is cleared because the card draws
        // the name itself, below the picture.
        element.Text = "";
        var card = new Layout(element);
        var picture = card.Box(pictureBackground).Sized(Width, PictureHeight);
        // The player picture is 470 square and starts at -40, so it would spill out of the 384 by
        // 320 box without clipping.
        picture.ClipsChildren = true;
        art(new Layout(picture));
        card.Text(name, "h32").At(24, 344).Wide(Width - 48);
        card.Text(about, "b14").Colored(Theme.Soft).At(24, 388).Wrapped(Width - 48);
    }
}
