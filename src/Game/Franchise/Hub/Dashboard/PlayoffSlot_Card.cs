namespace OrvoFootball;

/// <summary>One team's place in the small playoff bracket.</summary>
sealed class PlayoffSlot_Card {
    static readonly Plate EmptyTierPlace = Color.FromBytes(142, 142, 147, 51);
    static readonly Plate EmptyConferencePlace = Theme.White.WithAlpha(0.05f);

    readonly Element slot_GO, logo_Img, TBD_Txt;
    readonly bool isTier;

    /// <param name="isTier">
    /// Whether the league has tiers. The background then has the team's color, and an open place says "TBD".
    /// </param>
    internal PlayoffSlot_Card(Layout card, float size, bool isTier) {
        this.isTier = isTier;
        float edge = isTier ? 4 : 0;
        Element logo = null!;
        Element unknown = null!;
        slot_GO = card.Place(default, new(size, size), place => {
            place.Picture(out logo, null).At(edge, edge).Sized(size - 2 * edge, size - 2 * edge);
            place.Text(out unknown, "", "t15").Sized(size, size).Aligned(Align.Middle).Colored(Theme.Soft);
        });
        logo_Img = logo;
        TBD_Txt = unknown;
    }

    internal void At(float x, float y) {
        slot_GO.At(x, y);
        slot_GO.IsShown = true;
    }

    internal void HideSlot() => slot_GO.IsShown = false;

    /// <param name="team">-1 while the team is not known.</param>
    internal void SetInfo(int team) {
        var data = team < 0 ? null : FranchiseManager.self.GetTeamData(team);
        slot_GO.On(BackgroundFor(data));
        logo_Img.Picture = isTier ? data?.GetSmallLogo() : data?.GetTinyLogo();
        TBD_Txt.Text = data is null && isTier ? "TBD" : "";
    }

    Plate BackgroundFor(TeamData? team) {
        if (team is null) return isTier ? EmptyTierPlace : EmptyConferencePlace;
        return isTier ? TeamColor.Of(team).Background : Theme.None;
    }
}
