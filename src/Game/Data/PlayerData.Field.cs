namespace OrvoFootball;

// Puts a player on the field.
public sealed partial class PlayerData {
    const float BodyScale = 0.55f;

    /// <summary>A man's height as a share of the 75 inches for which the motions are made.</summary>
    public static float BodyHeight(float inches) => Math.Clamp(inches, 60, 90) / 75;

    /// <summary>Shows the visor, sleeves and bands that this player wears with that uniform.</summary>
    public void ShowOwnExtras(UniformManager uniform, UniformConfig config) {
        if (Visor == 1) uniform.ShowHelmetVisor(config.GetHelmetVisorColor());
        else uniform.HideHelmetVisor();
        if (Sleeves == 1) uniform.ShowArmSleeves(config.GetArmSleevesColor());
        else uniform.HideArmSleeves();
        if (Bands == 1) uniform.ShowArmBands(config.GetArmBandColor());
        else uniform.HideArmBands();
    }

    /// <summary>Gives a man on the field this player's name, looks and ratings, and the jersey of his side.</summary>
    public void TransferAttributes(PlayerAI playerScript, Picture jerseyTexture, UniformConfig config,
        UniformAssetType type) {
        var p = playerScript;
        p.indexOnTeam = IndexOnTeam;
        p.firstName = FirstName;
        p.lastName = LastName;
        p.playerName = FirstInitalAndLastName;
        p.number = Number;
        p.discipline = Discipline;

        var uniform = p.uniManager;
        uniform.SetSkinTone(SkinColor);
        uniform.SetJersey(config, jerseyTexture, LastName, Number, type);
        ShowOwnExtras(uniform, config);

        p.height = Height;
        p.weight = Weight;
        p.anim.Height = BodyHeight(Height);
        p.playerTrans.LocalScale = new Vector3(BodyScale);
        p.playerPosition = PlayerPosition;
        // Quarterbacks run at 90%. Kickers never vary, so that their run-up ends at the ball.
        p.speedAttribute = PlayerPosition == Position.QB ? Speed * 0.9f : Speed;
        p.animatorSpeed = p.savedSpeed = PlayerPosition == Position.K
            ? 1
            : Math.Clamp(p.speedAttribute * 0.013f, 0.85f, 1.28f);
        p.tackleBreaking = TackleBreaking;
        p.fumbling = Fumbling;
        p.catching = Catching;
        p.blocking = Blocking;
        p.throwingAccuracy = ThrowAccuracy;
        p.kickingPower = KickPower;
        p.kickingAccuracy = KickAccuracy;
        p.blockBreaking = BlockBreaking;
        p.tackling = Tackling;
        p.throwingPower = ThrowPower;
        p.fitness = Fitness;
        p.awareness = Awareness;
        p.agility = Agility;
        p.coverage = Coverage;
        p.hitPower = HitPower;
        p.endurance = Endurance;
        p.onUserTeam = OnUserTeam;
        p.fatigue = Fatigue;
    }
}
