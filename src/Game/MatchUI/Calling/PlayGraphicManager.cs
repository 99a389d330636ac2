namespace OrvoFootball;

/// <summary>The diagram of one play, with its name and what kind of play it is.</summary>
public sealed class PlayGraphicManager {
    // Where men can stand in the diagram.
    public const int xMin = -135, xMax = 135, yMin = -130, yMax = -250;

    public readonly RouteGraphic[] routeGraphics = [.. Enumerable.Range(0, 11).Select(_ => new RouteGraphic())];
    public Element playGraphicSection, playInformationSection = null!, playNameText = null!, playTypeText = null!, personnelText = null!, conceptText = null!;
    public PlayData? playData;
    public PlayDataOff? playDataOff;
    public bool isFlipped;

    public PlayGraphicManager(Layout ui, int slot, Action<int> chosen) {
        playGraphicSection = ui.Box(out _, Theme.Card, card => card.Place(out playInformationSection, new(12, 340), new(256, 96), text => {
            text.Text(out playNameText, "", "h20").Wide(256);
            text.Text(out playTypeText, "", "r16").At(0, 28).Wide(120);
            text.Text(out personnelText, "", "r16").At(136, 28).Wide(120);
            text.Text(out conceptText, "", "r16").At(0, 52).Wide(256);
        }), $"play{slot}").At(slot * 296, 0).Sized(280, 448);
        playGraphicSection.Pressed = () => chosen(slot);
    }

    public void DrawPlay(FormationData formation, int playIndex) { }
    public void Clear() => playGraphicSection.IsShown = false;
    public void SetPlayersInFormation(FormationType type, FormationPositions positions) { }
    public void HideAllZones() { }
    public void FlipPlay() => isFlipped = true;
    public void UnflipPlay() => isFlipped = false;
}
