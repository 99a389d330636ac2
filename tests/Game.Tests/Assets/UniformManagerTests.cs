namespace OrvoFootball.Tests;

public class UniformManagerTests {
    static readonly Picture Red = new(1, 1, () => [new(200, 0, 0)]), Blue = new(1, 1, () => [new(0, 0, 200)]);

    [Fact]
    public void TeammatesShareOnePantsTextureButEachHasHisOwnJerseyTexture() {
        using var game = Scenes.Headless();
        UniformManager one = new();
        UniformManager other = new();
        UniformManager stranger = new();
        var pants = one.GetOriginalPantsMaterial().Copy();
        one.SetPantsMaterial(pants);
        other.SetPantsMaterial(pants);
        one.SetPants(Blue);
        one.SetJerseyTexture(Red);
        Assert.Same(Blue, other.lowerBodyRenderer.Shared().mainTexture);
        Assert.Null(stranger.lowerBodyRenderer.Shared().mainTexture);
        Assert.Null(other.upperBodyRenderer.Shared().mainTexture);
        // A man who gets a material of his own must not change the others.
        other.GetOriginalPantsMaterial().mainTexture = Red;
        Assert.Same(Blue, one.lowerBodyRenderer.Shared().mainTexture);
    }

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(3, 3)]
    [InlineData(9, 6)]
    public void AnInvalidSkinToneBecomesTheNearestValidOne(int asked, int shown) {
        var uniform = new UniformManager();
        uniform.SetSkinTone(asked);
        Assert.Equal(UniformManager.skinTones[shown], uniform.skinRenderer.Shared().color);
    }

    /// <summary>A scenario can repeat one situation many times, fast and without a user, to log the results.</summary>
    [Fact]
    public void SleevesArmBandsAndVisorsAreHiddenWhilePlaysRepeatAtHighSpeed() {
        using var game = Scenes.Headless();
        var uniform = new UniformManager();
        void DressUp() {
            uniform.ShowArmSleeves(Color.White);
            uniform.ShowArmBands(Color.White);
            uniform.ShowHelmetVisor(Color.White);
        }
        DressUp();
        Assert.True(uniform.GetArmSleevesRenderer().enabled && uniform.GetArmBandsRenderer().enabled);
        Assert.Equal(new Color(1, 1, 1, 0.6f), uniform.GetVisorMaterial().color);
        game.Always.Add(new SpeedSimulationManager { IsRunning = true });
        DressUp();
        Assert.False(uniform.GetArmSleevesRenderer().enabled || uniform.GetArmBandsRenderer().enabled);
        Assert.Equal(Color.Clear, uniform.GetVisorMaterial().color);
    }

    [Fact]
    public void APlayerWhoIsHiddenAndShownAgainWearsTheSameUniform() {
        using var game = Scenes.Headless();
        var uniform = new UniformManager();
        uniform.ShowArmBands(Color.White);
        uniform.HideUniformRenderers();
        Assert.False(uniform.GetArmBandsRenderer().enabled || uniform.upperBodyRenderer.enabled);
        uniform.ShowUniformRenderers();
        Assert.True(uniform.GetArmBandsRenderer().enabled
            && uniform.upperBodyRenderer.enabled
            && !uniform.GetArmSleevesRenderer().enabled);
    }

    [Fact]
    public void AJerseyTextureIsReusedForTheSameNameAndNumber() {
        using var game = Scenes.Headless();
        PersistentData.instance.uniformFactory.SaveJersey("Smith23", Red, UniformAssetType.USER);
        var uniform = new UniformManager();
        uniform.SetJersey(new UniformConfig(), Blue, "Smith", 23, UniformAssetType.USER);
        Assert.Same(Red, uniform.upperBodyRenderer.Shared().mainTexture);
        Assert.Null(uniform.numberConfig);
        uniform.SetJersey(new UniformConfig(), Blue, "Smith", 24, UniformAssetType.USER);
        Assert.Same(Blue, uniform.upperBodyRenderer.Shared().mainTexture);
        Assert.Equal(24, uniform.jerseyNumber);
    }
}
