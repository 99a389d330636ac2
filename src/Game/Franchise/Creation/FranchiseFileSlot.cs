namespace OrvoFootball;

/// <summary>
/// Content of a slot: nothing, a franchise, one from a newer version of the game, or a file that can't be read.
/// </summary>
public enum SlotContent { Nothing, Franchise, Newer, Damaged }

/// <summary>A save slot on the screen. Its card shows the franchise that the slot contains, if any.</summary>
public sealed class FranchiseFileSlot(FranchiseFileSelectManager window, int slot) {
    static readonly Vector2 Size = new(584, 248);
    static readonly ButtonLook Look = new(Theme.Card,
        new(Theme.White) { Underline = Theme.Blue, UnderlineHeight = 6, Shadow = new(20, 40, 0.55f) },
        Theme.PressedPlate, Theme.Card) { Rise = 8 };
    static readonly ButtonLook DeleteOnWhite = Theme.Button with { Normal = new(Color.FromBytes(228, 233, 239)) };

    public readonly int slot = slot;
    public Element slot_Btn = null!, delete_Btn = null!, teamDisplay_GO = null!, emptySlotDisplay_GO = null!;
    public Element teamLogo_Img = null!, teamCity_Txt = null!, franchiseStatus_Txt = null!;
    Element background = null!, symbol = null!, title_Txt = null!, about_Txt = null!;

    public SlotContent Content { get; private set; }

    internal void BuildLayout(Layout ui) {
        ui.Button(out slot_Btn, "", () => window.SelectSlot(slot), $"slot{slot}").WithLook(Look)
            .At(48 + slot % 2 * (Size.X + 16), 136 + slot / 2 * (Size.Y + 16)).Sized(Size.X, Size.Y);
        slot_Btn.IsHarmless = true;
        var card = new Layout(slot_Btn);
        card.Place(out teamDisplay_GO, default, Size, team => {
            team.TeamSide(out background, default, new(233, Size.Y), Theme.Panel, Leaning.Right, _ => { });
            team.Picture(out teamLogo_Img, null).At(24, 36).Sized(176, 176).WithShadow();
            team.Text(out teamCity_Txt, "", "t40").At(284, 52).Wide(284);
            team.Text(out franchiseStatus_Txt, "", "t22").At(284, 104).Colored(Theme.Soft);
        });
        card.Place(out emptySlotDisplay_GO, default, Size, empty => {
            empty.Symbol(out symbol, null, 88).At(68, 80);
            empty.Text(out title_Txt, "", "t28").At(284, 72);
            empty.Text(out about_Txt, "", "b14").At(284, 112).Wrapped(272).Colored(Theme.Soft);
        });
        // For the mouse: keys and controllers have their own button for deleting.
        card.Button(out delete_Btn, "Delete", () => window.ShowConfirmDeleteWindow(slot)).Styled("c17")
            .Aligned(Align.Middle).At(468, 188).Sized(96, 40);
        delete_Btn.IsPointerOnly = true;
        slot_Btn.Focused = isHere => delete_Btn.WithLook(isHere ? DeleteOnWhite : Theme.Button)
            .Colored(isHere ? Theme.Night : Theme.White);
    }

    /// <summary>Reads the slot again, and updates the card.</summary>
    public void Init() {
        var saves = SavedGameManager.self;
        var card = saves.FranchiseSlotCard(slot);
        if (card is not null) Content = SlotContent.Franchise;
        else if (saves.IsFranchiseSlotNewer(slot)) Content = SlotContent.Newer;
        else if (saves.FranchiseSlotExists(slot)) Content = SlotContent.Damaged;
        else Content = SlotContent.Nothing;

        teamDisplay_GO.IsShown = Content == SlotContent.Franchise;
        emptySlotDisplay_GO.IsShown = !teamDisplay_GO.IsShown;
        delete_Btn.IsShown = Content != SlotContent.Nothing;
        if (card is not null) {
            teamCity_Txt.Text = card.City;
            franchiseStatus_Txt.Text = $"{card.Season}\n{card.Standing}";
            background.Filled(card.Color);
            teamLogo_Img.Picture = card.Logo is null
                ? AssetManager.GetLargeTeamLogo(card.TeamIndex)
                : card.Logo.CreateColoredTexture();
            return;
        }
        // The question before a slot is deleted shows these.
        teamCity_Txt.Text = Content == SlotContent.Newer ? "Newer franchise" : "Damaged franchise";
        franchiseStatus_Txt.Text = "";
        teamLogo_Img.Picture = null;

        bool isEmpty = Content == SlotContent.Nothing;
        symbol.Picture = CareerPictures.Icon(isEmpty ? "add" : "cannot_load");
        symbol.Color = isEmpty ? Theme.Sky : Theme.Line;
        title_Txt.Color = isEmpty ? Theme.White : Theme.Dim;
        title_Txt.Text = isEmpty ? "Empty slot" : "Cannot be loaded";
        about_Txt.Text = Content switch {
            SlotContent.Nothing => "Start a new franchise here: choose a team, a league, and its rivals.",
            SlotContent.Newer => FranchiseFileSelectManager.IsNewer,
            _ => "The file of this franchise is damaged. It has not been changed.",
        };
    }
}
