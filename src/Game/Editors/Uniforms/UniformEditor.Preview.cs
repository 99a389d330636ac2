namespace OrvoFootball;

// The man who wears the edited uniform, seen from the front and from behind.
public sealed partial class UniformEditor {
    const float DegreesPerSecond = 300, DegreesPerPress = 15, DegreesPerPixel = 0.6f;

    readonly PreviewMan[] men = CreateFrontAndBack();
    /// <summary>
    /// Whether the previewed man wears sleeves, arm bands and a visor. The uniform stores only their colors.
    /// </summary>
    bool usesArmSleeves = true, usesArmBands, usesVisor = true;
    /// <summary>The last position of the mouse while it turns the man. Null otherwise.</summary>
    Vector2? lastPointer;

    UniformManager Man => men[0].uniform;

    static PreviewMan[] CreateFrontAndBack() {
        var man = new PreviewMan();
        return [man, new(man.uniform) { turn = 180 }];
    }

    /// <summary>Puts a piece on the man. With a jersey, he gets a random number.</summary>
    void Dress(PieceChoice pieces) {
        if (pieces == helmets && helmets.Paint(ColorsFrom(ColorEditingType.Helmet1)) is { } helmet) {
            if (usesLogoOnHelmet && !helmets.IsBase && selectedTeamData.GetMidfieldLogo() is { } logo)
                UniformAssetManager.WriteLogoOnHelmet(helmet, logo);
            Man.SetHelmetTexture(helmet);
        } else if (pieces == jerseys && jerseys.Paint(ColorsFrom(ColorEditingType.Jersey1)) is { } jersey) {
            var uniform = CreateUniformConfigFromCurrentSettings();
            Man.SetJersey(uniform, jersey, "ORVO", jerseyNumber: Dice.Int(1, 100), UniformAssetType.TEMP);
        } else if (pieces == pants && pants.Paint(ColorsFrom(ColorEditingType.Pants1)) is { } pantsPicture) {
            Man.SetPants(pantsPicture);
        }
    }

    /// <summary>Puts sleeves on the man or takes them off. He can't wear arm bands with them.</summary>
    public void ToggleArmSleeves() {
        Sounds.PlayButtonToggle();
        usesArmSleeves = !usesArmSleeves;
        usesArmBands = false;
        ShowSleevesAndBands();
    }

    public void ToggleArmBands() {
        Sounds.PlayButtonToggle();
        usesArmSleeves = false;
        usesArmBands = !usesArmBands;
        ShowSleevesAndBands();
    }

    public void ToggleVisor() {
        Sounds.PlayButtonToggle();
        usesVisor = !usesVisor;
        ShowVisor();
    }

    void ShowSleevesAndBands() {
        armSleeves_Txt.Text = OnOrOff(usesArmSleeves);
        armBands_Txt.Text = OnOrOff(usesArmBands);
        if (usesArmSleeves) Man.ShowArmSleeves(this[ColorEditingType.Sleeves]);
        else Man.HideArmSleeves();
        if (usesArmBands) Man.ShowArmBands(this[ColorEditingType.ArmBands]);
        else Man.HideArmBands();
    }

    void ShowVisor() {
        visor_Txt.Text = OnOrOff(usesVisor);
        if (usesVisor) Man.ShowHelmetVisor(this[ColorEditingType.Visor]);
        else Man.HideHelmetVisor();
    }

    /// <summary>Hides the man behind a question, a message, the color picker and the keyboard.</summary>
    void ShowPreview(bool isUncovered) {
        if (isUncovered == preview.IsOpen) return;
        if (isUncovered) preview.Open();
        else preview.Close();
    }

    // ---- turning the man

    void Rotate(float degrees) {
        foreach (var man in men) man.turn = (man.turn + degrees + 360) % 360;
    }

    public void RotatePlayerClockwiseWithButton() => Rotate(DegreesPerPress);
    public void RotatePlayerCounterClockwiseWithButton() => Rotate(-DegreesPerPress);

    /// <summary>Turns the man while a trigger or its key is held, or the mouse drags him.</summary>
    void TurnMan() {
        float step = DegreesPerSecond * World.Current.Clock.Delta;
        var users = UserManager.instance;
        var input = World.Current.Input;
        if (users.LeftTriggerIsPressed((int)Player.One)) Rotate(step);
        else if (users.RightTriggerIsPressed((int)Player.One)) Rotate(-step);

        bool isOnMan = input.Pointer is { X: > PreviewLeft, Y: < TurnHintsTop };
        if (!input.IsHeld(0, Keys.MouseLeft)) {
            lastPointer = null;
        } else if (lastPointer is { } before) {
            Rotate((input.Pointer.X - before.X) * DegreesPerPixel);
            lastPointer = input.Pointer;
        } else if (isOnMan && input.WentDown(0, Keys.MouseLeft)) {
            lastPointer = input.Pointer;
        }
    }
}
