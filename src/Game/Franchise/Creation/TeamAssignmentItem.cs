namespace OrvoFootball;

/// <summary>A button for a team of the new league.</summary>
public sealed class TeamAssignmentItem {
    static readonly ButtonLook Look = Theme.EvenRow with { Lit = Theme.WhitePlate };
    const float TierLogoSize = 84, ConferenceLogoSize = 72;

    public readonly Element main_GO;
    readonly Element teamLogo_Img, teamCity_Txt, teamName_Txt;

    public int TeamIndex { get; private set; }

    internal TeamAssignmentItem(Layout ui, Action<int> chosen) {
        ui.Button(out main_GO, "", () => chosen(TeamIndex), "team").WithLook(Look);
        var item = new Layout(main_GO);
        item.Picture(out teamLogo_Img, null);
        item.Text(out teamCity_Txt, "", "c16").Colored(Theme.Soft);
        item.Text(out teamName_Txt, "", "h22");
    }

    internal void Show(int team, bool isUsers, Vector2 at, Vector2 size, bool isTier) {
        TeamIndex = team;
        var data = TeamDataCache.GetTeam(team);
        float logoSize = isTier ? TierLogoSize : ConferenceLogoSize;
        float middle = size.Y / 2;
        main_GO.At(at.X, at.Y).Sized(size.X, size.Y).IsShown = true;
        main_GO.Mark = isUsers ? Mark.Own : Mark.None;
        teamLogo_Img.At(16, middle - logoSize / 2).Sized(logoSize, logoSize).Picture = data.GetSmallLogo();
        teamCity_Txt.At(logoSize + 30, middle - 23).Wide(size.X - logoSize - 34).Text = data.GetCity();
        teamName_Txt.At(logoSize + 30, middle - 3).Wrapped(size.X - logoSize - 40).High(50).Text = data.GetName();
    }
}
