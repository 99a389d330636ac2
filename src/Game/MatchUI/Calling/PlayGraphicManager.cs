namespace OrvoFootball;

/// <summary>The diagram of one play, with its name and what kind of play it is.</summary>
public sealed partial class PlayGraphicManager {
    // A formation's positions are scaled to the width and height of this area of the diagram.
    public const int xMin = -135, xMax = 135, yMin = -130, yMax = -250;
    /// <summary>The part of the field that fills this area at a scale of 1, in yards.</summary>
    internal const float YardsAcross = 32, YardsAlong = 8;
    /// <summary>
    /// Height of a yard in the routes of runs and passes. The men's places are drawn at a larger scale.
    /// </summary>
    const float RouteYardHeight = 3;
    /// <summary>A man above the first height is drawn at the second, so that he stays in the diagram.</summary>
    const int MostManHeight = 70, LoweredManHeight = 50;

    /// <summary>
    /// How a formation is drawn: its scales across and along the field, the height of the line of scrimmage, and how
    /// far up the quarterback is moved.
    /// </summary>
    readonly record struct Scale(float Lateral, float Depth, float Base, float Quarterback = 0) {
        /// <summary>Width and height of a yard between the men's places.</summary>
        public Vector2 Yard => new(Lateral * (xMax - xMin) / YardsAcross, Depth * (yMin - yMax) / YardsAlong);
    }

    /// <summary>Width and height of a yard behind the line of scrimmage, on the card of a run or pass.</summary>
    internal static Vector2 BackfieldYard => ScaleOf(FormationType.Offense).Yard;

    static Scale ScaleOf(FormationType type) {
        switch (type) {
            case FormationType.Offense: return new(0.8f, 0.5f, 0, -4);
            case FormationType.Defense: return new(0.8f, 0.65f, -55);
            case FormationType.OffSpecial: return new(0.8f, 0.5f, 25);
            case FormationType.DefSpecial: return new(0.8f, 0.4f, -40);
            case FormationType.KickBlock: return new(0.8f, 0.2f, 30);
            case FormationType.Kickoff: return new(0.7f, 0.7f, 80);
            case FormationType.KickReturn: return new(0.5f, 0.17f, -80);
            default:
                World.Current.Log.Info("Selecting a formation that isn't in the list!");
                return new(0.8f, 1, 0);
        }
    }

    /// <summary>
    /// Centers and radii of the zones, in the order of their types, measured from the middle of the line of scrimmage.
    /// </summary>
    static readonly (Vector2 Middle, Vector2 Radii)[] zones = [
        (new(-68, 146), new(60, 25)),
        (new(68, 146), new(60, 25)),
        (new(-94, 144), new(42, 25)),
        (new(0, 150), new(44, 25)),
        (new(94, 144), new(42, 25)),
        (new(-105, 142), new(32, 24)),
        (new(-35, 150), new(33, 24)),
        (new(35, 150), new(33, 24)),
        (new(105, 142), new(32, 24)),
        (new(-46, 86), new(40, 18)),
        (new(46, 86), new(40, 18)),
        (new(-60, 82), new(30, 18)),
        (new(0, 90), new(28, 18)),
        (new(60, 82), new(30, 18)),
        (new(-82, 82), new(25, 17)),
        (new(-28, 90), new(26, 17)),
        (new(28, 90), new(26, 17)),
        (new(82, 82), new(25, 17)),
        (new(-112, 56), new(28, 18)),
        (new(112, 56), new(28, 18)),
    ];

    public readonly RouteGraphic[] routeGraphics = [.. Enumerable.Range(0, 11).Select(_ => new RouteGraphic())];
    /// <summary>Whether each zone is shown.</summary>
    public readonly bool[] zoneImages = new bool[zones.Length];
    public PlayData? playData;
    public PlayDataOff? playDataOff;
    public bool isFlipped;
    float scrimmageLineHeight;
    /// <summary>Height of a yard downfield of the line of scrimmage.</summary>
    float yardHeight;

    /// <summary>Whether it shows a run or a pass, and no kick or defense.</summary>
    bool HasRoutes => playDataOff is { playType: PlayType.Run or PlayType.Pass };
    public bool HasPlay => playGraphicSection.IsShown;

    public void DrawPlay(FormationData formation, int playIndex) {
        if (formation.GetPlay(playIndex) is not { } play) return;
        playData = play;
        playDataOff = play as PlayDataOff;
        SetPlayersInFormation(formation.formationType, play.formation);
        if (HasRoutes) yardHeight = RouteYardHeight;
        HideAllZones();

        playNameText.Text = play.playName;
        personnelText.Text = play.formation.personnel;
        playTypeText.Text = $"{playDataOff?.playType}";
        playTypeText.IsShown = playDataOff is not null;
        conceptText.Text = play.GetPlayConceptString();
        conceptText.Aligned(playDataOff is null ? Align.Start : Align.End)
            .At(playDataOff is null ? 14 : 74, conceptText.Position.Y);
        playGraphicSection.IsShown = true;

        for (int slot = 0; slot < routeGraphics.Length; slot++) DrawMan(play, slot);
        Redraw();
    }

    void DrawMan(PlayData play, int slot) {
        var man = routeGraphics[slot];
        var data = play.GetRouteGraphicData(slot);
        int code = play.GetAssignmentType(slot);
        man.UnFlip();
        if (playDataOff is { } offensive) {
            man.DrawRoute(data);
            if (offensive.LeadsAgainstAssignment(slot)) man.TurnToOtherSide();
            bool isOnRoute = code == (int)OffensiveAssignment.PassRoute
                && offensive.playType is PlayType.Run or PlayType.Pass;
            if (isOnRoute && offensive.playType == PlayType.Pass)
                man.PlaceTurns(play.GetRouteData(slot).Points, scrimmageLineHeight, yardHeight);
            if (!isOnRoute) man.ColorDefault();
            else if (offensive.playType == PlayType.Run) man.ColorRunRoute();
            else if (slot == offensive.targetPlayerIndex) man.ColorPrimaryReceiver();
            else man.ColorPassRoute();
            return;
        }

        switch ((DefensiveAssignment)code) {
            case DefensiveAssignment.SpyCoverage:
                man.DrawRoute(data);
                man.ColorPassRoute();
                break;
            case DefensiveAssignment.ZoneCoverage when data.zoneType != ZoneType.None:
                man.DrawZoneCoverage(zones[(int)data.zoneType].Middle + new Vector2(0, scrimmageLineHeight));
                man.ColorZone(data.zoneType);
                zoneImages[(int)data.zoneType] = true;
                break;
            case DefensiveAssignment.Blitz when data.blitzType is not (BlitzType.None or BlitzType.Lineman):
                man.DrawBlitzRoute(new(0, scrimmageLineHeight), (int)data.blitzType);
                man.ColorBlitzRoute();
                break;
            default:
                man.DrawRoute(data);
                man.ColorDefault();
                break;
        }
    }

    public void Clear() {
        foreach (var man in routeGraphics) man.HideAll();
        playData = null;
        playDataOff = null;
        playGraphicSection.IsShown = false;
    }

    public void SetPlayersInFormation(FormationType type, FormationPositions spots) {
        var scale = ScaleOf(type);
        scrimmageLineHeight = scale.Base;
        yardHeight = scale.Yard.Y;
        for (int i = 0; i < routeGraphics.Length; i++) {
            float x = (xMin + xMax) / 2f + spots.xLocations[i] * scale.Yard.X;
            float y = scale.Base + spots.zLocations[i] * yardHeight;
            if (y > MostManHeight) y = LoweredManHeight;
            if (i == Slots.Passer) y += scale.Quarterback;
            routeGraphics[i].SetPosition(x, y, 0);
        }
    }

    public void HideAllZones() => Array.Clear(zoneImages);

    /// <summary>Swaps left and right.</summary>
    public void FlipPlay() => SetFlipped(true);
    public void UnflipPlay() => SetFlipped(false);

    void SetFlipped(bool flipped) {
        if (isFlipped == flipped) return;
        isFlipped = flipped;
        if (HasPlay) Redraw();
    }
}
