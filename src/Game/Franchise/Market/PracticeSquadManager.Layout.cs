namespace OrvoFootball;

public partial class PracticeSquadManager {
    internal Element sendToActiveRoster_Btn;
    internal PlayerTable players;
    Element title_Txt, teamName_Txt, card, help_Txt;
    Notice help;
    PlayerCard activePlayerCard;

    protected override void BuildLayout(Layout ui) {
        var page = ui.Page(out title_Txt, out teamName_Txt, "Practice squad");
        page.Values(values => players = new(ui, values, 11, FindPlayersAt, ShowActivePlayer, null) {
            WhenNobody = "No players yet. Send men down from the depth chart. "
                + "New signings join them when your active roster is full.",
            FollowsPointer = true,
        });
        ui.Row(key => {
            key.Box(Theme.Bad).Sized(6, 14);
            key.Text("Injured", "t15").Colored(Theme.Soft);
        }).Gap(8).At(48, 624);
        ui.Text(out help_Txt, "", "t22").At(160, 620).Wide(672).Aligned(Align.End);
        help = new(HelpSeconds, help_Txt);
        page.Side(out card, "", inside => {
            activePlayerCard = new(inside);
            inside.Button(out sendToActiveRoster_Btn, "Send to active roster", SendPlayerToActiveRoster)
                .At(20, 468).Sized(328, 56)
                .WithLook(Theme.MainButton).Styled("h22").Aligned(Align.Middle).Hinted(BottomBarManager.Third);
            sendToActiveRoster_Btn.IsPointerOnly = true;
        });
    }
}
