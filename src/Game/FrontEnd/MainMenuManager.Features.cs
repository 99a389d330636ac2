namespace OrvoFootball;

// The game's new features, shown one after the other, each with its own player.
public partial class MainMenuManager {
    const float FeatureSeconds = 4, FeatureFadeSeconds = 0.1f;

    static readonly (string Header, string Description, FeaturedPlayer Player)[] features = [
        ("OVERHAULED GAMEPLAY",
            "With new animations, throwing, catching, running, tackling, and pass defense have been taken to a whole "
                + "new level.",
            FeaturedPlayer.Rusher),
        ("NEW MOTION SYSTEM", "Command pre-snap adjustments with our new player motion system.", FeaturedPlayer.Hero),
        ("BUILD A DYNASTY",
            "Lead a team through decades: draft, trade, hire coaches, and get your players into the Hall of Records.",
            FeaturedPlayer.Passer),
        ("MAKE YOUR TEAM",
            "Choose a name and colors, design the logo, uniforms and field, and lead your team through the years.",
            FeaturedPlayer.Catcher),
    ];

    public int featureIndex;
    public float cycleTimer;

    void CycleFeatures() {
        if (!IsVisible()) return;
        cycleTimer += World.Current.Clock.Delta;
        if (cycleTimer > FeatureSeconds) StartRoutine(ShowNewFeature());
    }

    /// <summary>Picks the next feature at random, never the same one twice in a row. Returns the one before.</summary>
    int ReplaceFeature() {
        cycleTimer = 0;
        int before = featureIndex;
        do featureIndex = World.Current.Dice.Int(0, features.Length); while (featureIndex == before);
        return before;
    }

    /// <summary>Shows a feature without a fade, so that the menu has its text from the first frame on.</summary>
    void ShowNewFeatureAtOnce() {
        ReplaceFeature();
        var feature = features[featureIndex];
        PaintTeamPanel(feature.Player.First, feature.Player.Second);
        ShowFeature(feature);
        playerDisplay_CG.Alpha = featureText_CG.Alpha = 1;
    }

    IEnumerator<Wait> ShowNewFeature() {
        int before = ReplaceFeature();
        playerDisplay_CG.Fade(0, FeatureFadeSeconds);
        featureText_CG.Fade(0, FeatureFadeSeconds);

        var from = features[before].Player;
        var to = features[featureIndex].Player;
        World.Current.Tween(2 * FeatureFadeSeconds, BlendTeamPanel, Ease.Linear);
        yield return Wait.Seconds(FeatureFadeSeconds);

        ShowFeature(features[featureIndex]);
        playerDisplay_CG.Fade(1, FeatureFadeSeconds);
        featureText_CG.Fade(1, FeatureFadeSeconds);

        void BlendTeamPanel(float share) =>
            PaintTeamPanel(Color.Lerp(from.First, to.First, share), Color.Lerp(from.Second, to.Second, share));
    }

    void ShowFeature((string Header, string Description, FeaturedPlayer Player) feature) {
        featureHeader_Txt.Text = feature.Header;
        featureDescription_Txt.Text = feature.Description;
        for (int i = 0; i < featureDots.Count; i++) featureDots[i].Alpha = i == featureIndex ? 1 : 0.28f;
        FeaturedPlayers.self.Show(feature.Player, feature.Player.InMenu, featureDisplay_Img, featureShadow_Img);
    }

    /// <summary>Paints the slanted panel behind the player in his team's colors.</summary>
    void PaintTeamPanel(Color first, Color second) {
        var dark = Color.Lerp(first, Theme.Night, 0.42f);
        teamPanel[0].Plate = new(first) { FillTo = dark, IsSlanted = true };
        teamPanel[1].Plate = new(dark) { FillTo = dark.WithAlpha(0), IsSlanted = true };
        teamPanel[2].Plate = new(second) { FillTo = second.WithAlpha(0), IsSlanted = true };
        teamPanel[3].Plate = new(first.WithAlpha(0.55f)) { FillTo = first.WithAlpha(0), IsSlanted = true };
    }
}
