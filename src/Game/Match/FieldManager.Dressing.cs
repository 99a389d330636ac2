namespace OrvoFootball;

// Things on the field and beside it. The window draws each where its node is, while the node is active.
public partial class FieldManager {
    const float LineHeight = 0.04f;

    public readonly Node lineOfScrimmage = new(), firstDownLine = new();
    public readonly Node tee = new() { IsActive = false };
    /// <summary>The posts, and the nets behind them.</summary>
    public readonly Node fgUprights = new(), fgNets = new();
    /// <summary>Whether the nets behind the posts stop the ball.</summary>
    public bool areFieldGoalCollidersOn;

    // Officials and chain crew.
    public readonly Node fieldJudge_East = new(), lineJudge_East = new();
    public readonly Node sideJudge_West = new(), downJudge_West = new();
    public readonly Node chainGangMarkerLOS_East = new(), chainGangMarkerLOS_West = new();
    public readonly Node chainGangMarkerFirstDown_East = new(), chainGangMarkerFirstDown_West = new();
    public readonly Node chainGangDown_East = new(), chainGangDown_West = new();
    /// <summary>The down that the boxes at the sidelines show, 1 to 4.</summary>
    public int downMarker = 1;

    static float Direction => GoesNorth ? 1 : -1;

    // ---- lines

    /// <summary>Hides both lines at the coin toss, for a kickoff and for a try, which have no line to gain.</summary>
    public void HideLines() => lineOfScrimmage.IsActive = firstDownLine.IsActive = false;

    /// <summary>Places the line to gain; with goal to go there is none.</summary>
    public void SetFirstDownLine() {
        firstDownLine.IsActive = !GoalToGo();
        if (firstDownLine.IsActive) firstDownLine.Position = new(0, LineHeight, MatchManager.instance.firstDown);
    }

    /// <summary>Begins a new series: first down, with ten yards to gain.</summary>
    public void SetFirstDownAndFirstDownLine() {
        var match = MatchManager.instance;
        match.down = 1;
        match.firstDown = match.ballOn + ONE_YARD * Direction * 10;
        SetFirstDownLine();
    }

    public void SetLineOfScrimmageLine() {
        lineOfScrimmage.Position = new(0, LineHeight, MatchManager.instance.ballOn);
        lineOfScrimmage.IsActive = true;
    }

    // ---- kicks

    public void SetBallOnTee() {
        tee.IsActive = true;
        tee.Position = new(Direction * -0.2f, 0, MatchManager.instance.ballOn + Direction * -0.145f);
        tee.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Direction * MathF.PI / 2);
        BallManager.instance.SetBallState(BallState.OnTee);
        BallManager.instance.FreezeAfterPlay();
    }

    public void ToggleUprights(bool show) => fgUprights.IsActive = show;
    public void ToggleFieldGoalNets(bool show) => fgNets.IsActive = show;
    public void ToggleFieldGoalColliders(bool turnOn) => areFieldGoalCollidersOn = turnOn;

    // ---- directions, officials and chains

    public void FlipFieldDirection() {
        offenseGoingNorth = !offenseGoingNorth;
        if (CameraMovement.instance is not { } camera) return;
        camera.cameraDirection = offenseGoingNorth ? 1 : -1;
        camera.ForceCameraIntoPosition();
    }

    public void SetRefereePositions() {
        float ball = MatchManager.instance.ballOn;
        float ahead = ball + ONE_YARD_FORWARD * 10;
        float x = OUT_OF_BOUNDS + 0.5f;
        lineJudge_East.Position = new(x, 0, ball);
        fieldJudge_East.Position = new(x, 0, ahead);
        sideJudge_West.Position = new(-x, 0, ahead);
        downJudge_West.Position = new(-x, 0, ball);
    }

    public void SetChainGangPositions() {
        const float markerOffset = 0.25f;
        const float stakesX = OUT_OF_BOUNDS + 1.5f;
        const float boxesX = OUT_OF_BOUNDS + 1;
        float ball = MatchManager.instance.ballOn;
        float front = MatchManager.instance.firstDown;
        float rear = front - ONE_YARD_FORWARD * 10;
        chainGangMarkerLOS_East.Position = new(stakesX, 0, rear - markerOffset);
        chainGangMarkerLOS_West.Position = new(-stakesX, 0, rear + markerOffset);
        chainGangMarkerFirstDown_East.Position = new(stakesX, 0, front - markerOffset);
        chainGangMarkerFirstDown_West.Position = new(-stakesX, 0, front + markerOffset);
        chainGangDown_East.Position = new(boxesX, 0, ball - markerOffset);
        chainGangDown_West.Position = new(-boxesX, 0, ball + markerOffset);
    }

    public void SetDownMarkerTexture() {
        if (MatchManager.instance.down is >= 1 and <= 4 and var down) downMarker = down;
    }

    // ---- the picture of the grass, its logo and its end zones

    /// <summary>The size of a field's picture in pixels. Its long side lies along the field.</summary>
    public const int FieldTextureWidth = 1950, FieldTextureHeight = 1024;
    internal const float PixelsPerYard = 13.91f;
    /// <summary>Midfield in a field's picture, in pixels.</summary>
    static readonly Vector2 MidfieldPixel = new(976, 510);

    // Size and center of the logo and the end zones in a field's picture, in pixels.
    public const int EndZoneWide = 744, EndZoneHigh = 135;
    internal const int MarkSize = 200;
    static readonly (int X, int Y) LogoCenter = (975, 512);
    static readonly (int X, int Y) NorthEndZoneCenter = (1744, 508), SouthEndZoneCenter = (208, 508);

    /// <summary>Converts the middle of a pixel to yards from midfield: x along the field, y across it.</summary>
    public static Vector2 ToYards(int column, int row) =>
        (new Vector2(column + 0.5f, row + 0.5f) - MidfieldPixel) / PixelsPerYard;
    public static Vector2 ToPixels(Vector2 yards) => yards * PixelsPerYard + MidfieldPixel;

    /// <summary>
    /// The picture of a team's home field: the user's own, which has its lines, or else the field that the team chose,
    /// or the stadium's. On the last two the window paints lines, logos and end zones itself, more finely than a
    /// picture could show them.
    /// </summary>
    public static (Picture? Picture, bool HasLines) GroundOf(TeamData homeTeam, StadiumSet? stadium) {
        if (homeTeam.DoesTeamUseCustomExternalFieldTexture() && homeTeam.GetCustomExternalFieldTexture() is { } own)
            return (own, true);
        var chosen = homeTeam.DoesTeamUseCustomBuildInFieldTexture() ? homeTeam.GetCustomBuiltInFieldTexture() : null;
        return (chosen ?? stadium?.GetFieldTexture(), false);
    }

    /// <summary>A picture of the whole field by day, with the team's logo and end zones.</summary>
    /// <param name="before">The picture to replace. It is painted over if its size is right.</param>
    public static Picture? CreateFieldTextureForTeam(
        TeamData homeTeam, StadiumSet? currentStadiumSet, Picture? before = null) {
        if (GroundOf(homeTeam, currentStadiumSet).Picture is not { } ground) return null;
        bool isRightSize = before is not null && (before.Width, before.Height) == (ground.Width, ground.Height);
        var field = isRightSize ? before! : TextureUtility.Blank(ground.Width, ground.Height);
        // The team's color shows where the field's picture is transparent.
        Array.Fill(field.Pixels, TextureUtility.ToPixel(homeTeam.GetPrimaryColor()));
        TextureUtility.WriteTextureOnTopOfTexture(field, ground, ground.Width / 2, ground.Height / 2);
        if (homeTeam.GetMediumLogo() is { } logo) {
            var mark = TextureUtility.ScaleTexture(logo, MarkSize, MarkSize);
            TextureUtility.WriteTextureOnTopOfTexture(field, mark, LogoCenter.X, LogoCenter.Y);
        }
        if (homeTeam.GetEndzoneGraphic() is { } endZone) {
            var paint = TextureUtility.ScaleTexture(endZone, EndZoneWide, EndZoneHigh);
            var north = TextureUtility.RotateTexture(paint, 270);
            var south = TextureUtility.RotateTexture(paint, 90);
            TextureUtility.WriteTextureOnTopOfTexture(field, north, NorthEndZoneCenter.X, NorthEndZoneCenter.Y);
            TextureUtility.WriteTextureOnTopOfTexture(field, south, SouthEndZoneCenter.X, SouthEndZoneCenter.Y);
        }
        return field;
    }

    /// <summary>Does nothing: the players on the sideline are always shown.</summary>
    public void ToggleSidelinePlayers(bool show) { }
}
