namespace OrvoFootball;

/// <summary>The start screen: the logo, then one featured player after the other, until any key is pressed.</summary>
public sealed partial class StartScreenManager : Window {
    static readonly FeaturedPlayer[] players =
        [FeaturedPlayer.Passer, FeaturedPlayer.Catcher, FeaturedPlayer.Rusher, FeaturedPlayer.Runner];
    static readonly Vector2 LogoFrom = new(640, 336), LogoTo = new(1056, 636);
    static readonly Vector2 LineFrom = new(640, 428), LineTo = new(1056, 676);

    public int currentPlayerIndex = -1, playersShown;
    public bool allowUserToProceed;
    bool isLeaving;

    public override void ShowWindow() {
        ShowAtOnce();
        titleSection_CG.Alpha = coverPlayer_CG.Alpha = startText_CG.Alpha = 0;
        PaintBackground(Color.White);
        PlaceLogo(0);
        allowUserToProceed = isLeaving = false;
        currentPlayerIndex = -1;
        playersShown = 0;
        StartRoutine(BeginIntroTransition());
    }

    /// <summary>Hides the screen at once. On the way to the menu it has already faded.</summary>
    public override void HideWindow() => HideAtOnce();

    IEnumerator<Wait> BeginIntroTransition() {
        yield return Wait.RealSeconds(2);
        if (!IsVisible()) yield break;
        World.Current.Tween(0.5f, PlaceLogo, realTime: true);
        titleSection_CG.Fade(1, 0.5f);
        StartRoutine(CyclePlayers());
    }

    /// <param name="share">0 puts the logo in the middle, 1 in its corner.</param>
    void PlaceLogo(float share) {
        logo_Trans.Position = Vector2.Lerp(LogoFrom, LogoTo, share) - logo_Trans.Size / 2;
        logo_Trans.Scale = new(1 - 0.6f * share);
        line_Trans.Position = Vector2.Lerp(LineFrom, LineTo, share) - line_Trans.Size / 2;
        line_Trans.Color = Color.Lerp(Color.FromBytes(61, 79, 97), Color.White, share);
        shade_Img.Alpha = 1 - share;
        light_Img.Alpha = share;
    }

    IEnumerator<Wait> CyclePlayers() {
        while (IsVisible()) {
            SetNewPlayer();
            var player = players[currentPlayerIndex];
            var from = gradientCover_Img.Plate!.Fill;
            var to = player.First;
            World.Current.Tween(0.2f, t => PaintBackground(Color.Lerp(from, to, t)), Ease.Linear, realTime: true);
            if (playersShown >= 1) {
                coverPlayer_CG.Fade(0, 0.1f);
                yield return Wait.RealSeconds(0.1f);
            }
            FeaturedPlayers.self.Show(player, player.OnStart, player_Img, shadow_Img);
            coverPlayer_CG.Fade(1, 0.1f);
            if (playersShown == 1) {
                startText_CG.Fade(1, 0.1f);
                allowUserToProceed = true;
            }
            playersShown++;
            yield return Wait.RealSeconds(3);
        }
    }

    void PaintBackground(Color color) {
        gradientCover_Img.Plate = new(color);
        // The floor has a dark shade of the team's color.
        var dark = Color.Lerp(Color.Black, color, 0.24f);
        floor_Img.Plate = new(dark.WithAlpha(0)) { FillTo = dark };
    }

    /// <summary>Picks the next player at random, never the same one twice in a row.</summary>
    public void SetNewPlayer() {
        int before = currentPlayerIndex;
        do currentPlayerIndex = World.Current.Dice.Int(0, players.Length); while (currentPlayerIndex == before);
    }

    /// <summary>
    /// Whether any key went down. Alt does not count: it starts shortcuts for the window, such as Alt Enter.
    /// </summary>
    static bool AnyKeyWentDown =>
        World.Current.Input.WentDownNow.Any(key => key is not (0, Keys.LeftAlt or Keys.RightAlt));

    protected override void Frame() {
        if (!IsVisible() || !allowUserToProceed || isLeaving) return;
        // The loader may still hide the prompt.
        if (LoadingScreenManager.self.IsOpen || !AnyKeyWentDown) return;
        isLeaving = true;
        UISoundManager.instance.PlayButtonClick();
        StartRoutine(BeginExitTransition());
    }

    IEnumerator<Wait> BeginExitTransition() {
        Root.Fade(0, 0.15f);
        yield return Wait.RealSeconds(0.15f);
        HideWindow();
        TitleScreenManager.instance.mainMenu.ShowWindow();
    }
}
