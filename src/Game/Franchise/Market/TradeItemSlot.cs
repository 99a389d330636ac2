namespace OrvoFootball;

/// <summary>One of a team's four slots in a trade: a player, a pick, or nothing.</summary>
sealed class TradeItemSlot {
    static readonly Vector2 Size = new(464, 80);
    const float TextLeft = 96, DeleteWidth = 44, OverallWidth = 64;
    static readonly ButtonLook filledLook = Theme.Button;
    static readonly ButtonLook emptyLook = Theme.Button with { Normal = new(Theme.White.WithAlpha(0.06f)) };

    readonly PlayerFace face;
    readonly Element addItem_Txt, player, pickLogo_Img, name_Txt, about_Txt, contract_Txt, overall_Txt, delete_Btn;

    internal Element Button { get; }

    internal TradeItemSlot(Layout ui, Vector2 at, Action select, Action delete) {
        Button = ui.Make("item").At(at.X, at.Y).Sized(Size.X, Size.Y);
        Button.Pressed = select;
        var inside = new Layout(Button);
        inside.Text(out addItem_Txt, "Add item", "t22").Colored(Theme.Dim).Sized(Size.X, Size.Y).Aligned(Align.Middle);
        player = inside.Make("face").Sized(Size.Y, Size.Y);
        face = new(new(player), Vector2.Zero, new(Size.Y));
        inside.Picture(out pickLogo_Img, null).At(10, 10).Sized(60, 60);
        float width = Size.X - TextLeft - OverallWidth - DeleteWidth - 8;
        inside.Text(out name_Txt, "", "t22").Wide(width);
        inside.Text(out about_Txt, "", "c17").At(TextLeft, 33).Wide(width);
        inside.Text(out contract_Txt, "", "c17").Colored(Theme.Soft).At(TextLeft, 54).Wide(width);
        inside.Text(out overall_Txt, "", "h32").At(Size.X - DeleteWidth - OverallWidth, 0).Sized(OverallWidth, Size.Y)
            .Aligned(Align.Middle).On(new Plate(OrvoFootballColors.lightGray.WithAlpha(0.3f)));
        overall_Txt.LitPlate = new(Theme.Night);
        overall_Txt.LitColor = Theme.White;
        // For the mouse only: keys and controllers have their own button for removing an item.
        delete_Btn = inside.Make("delete").At(Size.X - DeleteWidth, 0).Sized(DeleteWidth, Size.Y);
        delete_Btn.Pressed = delete;
        delete_Btn.IsPointerOnly = true;
        new Layout(delete_Btn).Symbol(CareerPictures.Icon("remove"), 20).Colored(Theme.Soft)
            .At((DeleteWidth - 20) / 2, (Size.Y - 20) / 2);
    }

    internal void Show(TeamData team, TradeItem item) {
        bool isEmpty = !item.IsPlayer && !item.IsPick;
        Button.WithLook(isEmpty ? emptyLook : filledLook);
        addItem_Txt.IsShown = isEmpty;
        player.IsShown = item.IsPlayer;
        pickLogo_Img.IsShown = item.IsPick;
        overall_Txt.IsShown = item.IsPlayer;
        delete_Btn.IsShown = !isEmpty;
        name_Txt.Text = "";
        about_Txt.Text = "";
        contract_Txt.Text = "";
        name_Txt.At(TextLeft, item.IsPlayer ? 7 : 15);
        about_Txt.At(TextLeft, item.IsPlayer ? 33 : 43);
        if (item.IsPlayer) {
            var man = team.GetPlayer(item.Player)!;
            face.Show(man, team);
            name_Txt.Text = man.FirstInitalAndLastName;
            about_Txt.Text = $"{man.PlayerPosition}  |  AGE: {man.Age}";
            contract_Txt.Text =
                $"{man.YearsRemainingOnContract} YR  |  {ContractCalculator.GetCurrencyDisplay_Short(man.Salary)}";
            overall_Txt.Text = TeamData.GetAttributeGradeFromNumber(man.GetOverall());
        } else if (item.IsPick) {
            pickLogo_Img.Picture = team.GetSmallLogo();
            name_Txt.Text = TradesManager.GetRoundTextFromInt(item.Round);
            about_Txt.Text = $"{TradesManager.GetYearText(item.Year)} DRAFT";
        }
    }
}
