/*
 * Decides the looks of one man from numbers that depend on his tone, his id and seeded dice.
 * Player and Coach are the two ways to make one: both call Grow for the lasting features, then
 * Pose for the expression, and then change or replace some values. Shapes of the face are kept by
 * name in pushes, the rest in fields, while HairAt and Direction answer questions about the
 * finished man. The dice are shared and drawn in a fixed order, so a draw that is added, removed
 * or moved changes what comes after it.
 */
namespace OrvoFootball.Tools.Portraits;

enum Coat { Jersey, Shirt, Jacket }
/// <summary>
/// GrowBeard casts an index from Pick to this type, so the order must match its list of chances.
/// </summary>
enum Whiskers { Shaven, Stubble, Full, Long, Chin, Mustache }

/// <summary>Everything about one man's looks that the dice decide.</summary>
sealed class Man {
    /// <summary>Tones of skin, each with the chances of hair and eye colors.</summary>
    static readonly (Vector3 Skin, float[] Hair, float[] Eyes)[] Tones = [
        (new(0.52f, 0.302f, 0.218f), [5, 18, 32, 20, 12, 7, 6], [10, 25, 17, 13, 13, 22]),
        (new(0.43f, 0.235f, 0.155f), [18, 38, 30, 10, 3, 0, 1], [30, 42, 15, 6, 3, 4]),
        (new(0.35f, 0.188f, 0.116f), [55, 35, 10], [60, 35, 5]),
        (new(0.185f, 0.094f, 0.057f), [85, 15], [75, 23, 2]),
        (new(0.118f, 0.058f, 0.0355f), [95, 5], [90, 10]),
        (new(0.084f, 0.042f, 0.028f), [100], [100]),
    ];
    /// <summary>
    /// The order matches the chances for hair in Tones. A shorter list there reaches just the first
    /// colors, and Grow compares with the first entry to find the darkest hair.
    /// </summary>
    static readonly Vector3[] Hairs = [
        new(0.013f, 0.0105f, 0.0092f),
        new(0.022f, 0.013f, 0.009f),
        new(0.045f, 0.024f, 0.014f),
        new(0.085f, 0.046f, 0.025f),
        new(0.15f, 0.09f, 0.045f),
        new(0.28f, 0.18f, 0.09f),
        new(0.16f, 0.05f, 0.018f),
    ];
    static readonly Vector3[] Irises = [
        new(0.035f, 0.018f, 0.01f),
        new(0.09f, 0.045f, 0.02f),
        new(0.15f, 0.1f, 0.04f),
        new(0.12f, 0.15f, 0.08f),
        new(0.15f, 0.185f, 0.2f),
        new(0.1f, 0.175f, 0.26f),
    ];
    /// <summary>
    /// Mean breadth of the nose for tones 1 to 6, read with Tone - 1.
    /// </summary>
    static readonly float[] NoseBreadth = [0, 0.12f, 0.4f, 0.8f, 0.92f, 1];
    static readonly Vector3 Gray = new(0.42f, 0.41f, 0.39f);

    internal readonly int Tone;
    internal readonly int Id;
    readonly Dictionary<string, float> pushes = [];
    /// <summary>
    /// A name that was not set reads as 0, so += works on it too.
    /// </summary>
    internal float this[string push] { get => pushes.GetValueOrDefault(push); set => pushes[push] = value; }
    /// <summary>
    /// Leaves out pushes without effect. A name with any other value must be a key of Push.Own.
    /// </summary>
    internal IEnumerable<(Push[] Pushes, float Much)> Pushes =>
        pushes.Where(o => o.Value != 0).Select(o => (Push.Own[o.Key], o.Value));

    // The mouth: half its width, the thickness of both lips, and the gap between them.
    internal float MouthWide, UpperLip, LowerLip, Open;
    internal float MouthTilt, EyeTilt, NoseBend;
    internal float EyeSize, EyeSlant, UpperLid, LowerLid, LidFold;
    /// <summary>Turn of the head, in degrees.</summary>
    internal float Yaw, Pitch, Roll;
    internal float EarOut, EarSize;
    /// <summary>Depth of the wrinkles.</summary>
    internal float CheekFold, EyeFold, ForeheadFold, CrowFold, MouthFold, FrownFold;
    internal Vector3 Skin, Hair, Iris;
    internal float Red, Freckles, BrowHeight, BrowArch, BrowThick;
    /// <summary>The raised eyebrow: 1 is the one on the right of the picture, -1 the other.</summary>
    internal int RaisedBrow;
    internal bool HasEyeBlack, HasHeadband, HasCap, HasGlasses;
    /// <summary>
    /// Null means no scar.
    /// </summary>
    internal Vector2? Scar;
    internal Coat Coat;
    internal Cut Cut = Cut.All[0];
    internal float HairLength, Forehead, Receding;
    internal bool IsBald, IsCoiled, HasFade, HasLightEnds;
    internal Whiskers Whiskers;
    internal float BeardLength, BeardHigh, Shadow;
    /// <summary>
    /// Stays 0 for players. Coach sets 34, 45, 56 or 67 for bands 0 to 3.
    /// </summary>
    internal float Age;
    /// <summary>
    /// Age at which gray begins. Coach replaces it with 31 to 48; for a player, 200 puts the first
    /// term of gray in HairAt near -7.
    /// </summary>
    float grayFrom = 200;
    /// <summary>Dice for details that are decided while he is drawn.</summary>
    internal readonly Dice Dice;

    Man(int tone, int id, ulong seed) {
        Tone = tone;
        Id = id;
        Dice = new Dice(seed * 7919 + 17);
    }

    /// <summary>
    /// A number from 0 to 1 that is spread evenly over all men, so that neighbors in the list look different.
    /// </summary>
    float EvenShare(int k) {
        // Keeps the fraction of a constant step per man, and each k has its own step. For k = 1
        // and tone 1, ids 0 and 1 get 0.251 and 0.133. Use a new k for a new trait, or two traits
        // will rise and fall together.
        float lot = MathF.Pow(0.88127f, k) * (Id + 1) + 0.37f * k * Tone;
        // Stays clear of 0 and 1, the extreme ends for Normal and Pick.
        return Math.Clamp(lot - MathF.Floor(lot), 0.002f, 0.998f);
    }

    static int Pick(float[] chances, float lot) {
        // The chances need not add up to 100, since the lot is scaled by their sum. For [85, 15]
        // and lot 0.9, 90 less 85 leaves 5, and 5 less 15 is below zero, so the result is 1.
        float left = lot * chances.Sum();
        for (int i = 0; i < chances.Length; i++) {
            left -= chances[i];
            if (left <= 0 && chances[i] > 0) return i;
        }
        // Reached when rounding leaves a little over, or when no chance is above zero.
        return chances.Length - 1;
    }

    /// <summary>
    /// Players whose first face turned out badly and is rolled again: 100 times the tone, plus the number.
    /// </summary>
    static readonly int[] RolledAgain = [186, 317, 351];

    internal static Man Player(int tone, int id) {
        int seed = tone * 1000 + id;
        // Only the dice change. EvenShare does not use the seed, so his weight, hair color and
        // turn of the head stay as they were.
        if (RolledAgain.Contains(100 * tone + id)) seed += 50_000;
        var man = new Man(tone, id, (ulong)seed);
        man.Grow(shortHair: false);
        man.Pose(id % 8);
        var dice = man.Dice;
        // Float(0, 8) < 1 gives a chance of one in eight; the other tests of this form work alike.
        man.HasEyeBlack = dice.Float(0, 8) < 1;
        if (dice.Float(0, 8) < 1) man.Scar = new(dice.Float(-1, 1), dice.Float(0, 1));
        if (dice.Float(0, 8) < 1) {
            man.NoseBend = 0.15f;
            man["bridgeHump"] += 1.2f;
        }
        man.HasHeadband = dice.Float(0, 13) < 1 && man.Cut is { Top: < 1.7f, Run: not (Run.Ropes or Run.Rows) };
        return man;
    }

    void Grow(bool shortHair) {
        var dice = Dice;
        // Draws one number per name in the order of the keys, so a change to the list in Push.Own
        // gives all men new faces.
        foreach (string push in Push.Own.Keys) this[push] = dice.N(0, 0.85f);
        // The end of the jaw varies less than everything else.
        foreach (string push in (string[])["jawLow", "chinLong", "longFace"]) this[push] *= 0.65f;
        // Weight, roundness, strength and breadth each act on several pushes below, so that the
        // parts of a face fit together.
        float heavy = Normal(EvenShare(1));
        float round = Normal(EvenShare(2));
        float strong = dice.N(0.5f, 1);
        float broad = dice.N(NoseBreadth[Tone - 1], 0.16f);
        this["faceWide"] += 0.7f * round + 0.3f * heavy + 0.4f;
        this["longFace"] -= 0.8f * round;
        this["jawWide"] += 0.2f * round + 0.6f * strong;
        this["cheekFat"] += 0.4f * round + 0.7f * heavy;
        float width = this["faceWide"] + this["jawWide"] + this["cheekFat"];
        if (width > 2.6f) {
            // Takes the excess in equal parts: a sum of 3.2 lowers each of the three by 0.2 and
            // ends at 2.6.
            foreach (string push in (string[])["faceWide", "jawWide", "cheekFat"]) this[push] -= (width - 2.6f) / 3;
        }
        // Full cheeks look wrong over a weak chin.
        this["cheekFat"] = MathF.Min(this["cheekFat"], 1.7f);
        foreach (string push in (string[])["chinWide", "jawLow"]) this[push] += 0.4f * MathF.Max(0, this["cheekFat"]);
        foreach (string push in (string[])["chinWide", "chinOut"]) this[push] += 0.5f * strong + 0.2f;
        this["browOut"] += 0.35f + 0.3f * strong;
        this["eyesDeep"] -= 0.3f;
        this["neckWide"] += 0.8f * heavy + 1.6f;
        this["noseWide"] += 2.1f * broad - 0.3f;
        this["bridgeHigh"] += 0.5f - 1.7f * broad;
        this["noseOut"] += 0.3f - broad;
        this["bridgeWide"] += 0.8f * broad + 0.3f;
        // Replaces the number drawn above, so that the mouth moves down with a long nose.
        this["mouthLow"] = 0.75f * this["noseLong"] + dice.N(0, 0.4f);
        foreach (string push in (string[])["chinWide", "chinLong", "jawLow"]) this[push] = MathF.Max(-1, this[push]);
        this["muzzle"] = Math.Clamp(this["muzzle"], -1, 0.9f);
        this["underChin"] = MathF.Max(0, 0.9f * heavy);
        this["hollow"] = MathF.Max(0, dice.N(-0.2f, 0.7f));
        // These belong to expression and age, so the draws are dropped here. Pose and Coach set
        // them later, and browFrown gets a value just below.
        foreach (string push in (string[])["jowl", "bag", "smile", "browFrown", "mouthDown"]) this[push] = 0;
        // Brows that are low only at the sides make him look worried.
        this["browLow"] = MathF.Min(0.9f, this["browLow"]);
        this["browFrown"] = 0.45f * MathF.Max(0, this["browLow"]);
        // Limits what was set so far. Later changes, such as those in Pose or Coach, may go past
        // these bounds. The keys are copied because the loop writes to the same dictionary.
        foreach (string push in pushes.Keys.ToArray()) this[push] = Math.Clamp(this[push], -2.4f, 2.6f);

        UpperLip = MathF.Max(0.26f, dice.N(0.44f + 0.42f * broad, 0.1f));
        LowerLip = dice.N(0.64f + 0.44f * broad, 0.11f);
        MouthWide = dice.N(2.8f, 0.2f);
        MouthTilt = dice.N(0, 0.02f);
        EyeTilt = dice.N(0, 0.02f);
        NoseBend = dice.N(0, 0.08f);
        Yaw = 36 * EvenShare(6) - 18;
        Pitch = dice.Float(-3.5f, 3.5f);
        Roll = dice.Float(-3, 3);
        EarOut = dice.N(25, 6);
        EarSize = dice.N(0.89f, 0.06f);
        EyeSize = dice.N(1.13f, 0.05f);
        EyeSlant = dice.N(0.2f, 0.1f);
        UpperLid = dice.N(0.53f, 0.055f);
        LowerLid = dice.N(0.39f, 0.045f);
        LidFold = 0.5f * dice.Float(0.4f, 1.2f);
        CheekFold = dice.Float(0.3f, 0.9f);
        EyeFold = 0.3f;
        ForeheadFold = dice.Float(0, 0.4f);

        var (skin, hairs, eyes) = Tones[Tone - 1];
        // Some men are pale, some tanned, some rosy.
        Skin = skin * dice.Float(0.87f, 1.13f) * new Vector3(1, dice.Float(0.97f, 1.05f), dice.Float(0.9f, 1.07f));
        Red = dice.Float(0.6f, 1.5f);
        Hair = Hairs[Pick(hairs, EvenShare(3))];
        Iris = Irises[Pick(eyes, dice.Float(0, 1))];
        BrowHeight = dice.N(1.56f, 0.12f);
        BrowArch = MathF.Max(0.12f, dice.N(0.32f, 0.13f));
        BrowThick = 0.66f * Math.Clamp(dice.N(0.43f, 0.12f), 0.24f, 0.66f);
        // Freckles are more common with light or red hair.
        if (Tone == 1) Freckles = MathF.Max(0, dice.N(Hair.X > 0.08f ? 0.15f : -0.5f, 0.5f));
        // From tone 5 on this holds without a draw. Otherwise the chance is broad - 0.1, so a
        // breadth of 0.5 gives 40 percent.
        IsCoiled = Tone >= 5 || dice.Float(0, 1) < broad - 0.1f;
        // Smooth eyelids, a low bridge of the nose and high cheekbones often go together.
        if (Tone is 2 or 3 && Hair == Hairs[0] && dice.Float(0, 1) < 0.4f) {
            this["lidHeavy"] += 1.2f;
            this["bridgeHigh"] -= 1;
            this["cheekbone"] += 0.7f;
            this["eyesDeep"] -= 0.6f;
            this["browOut"] -= 0.6f;
            LidFold = 0.2f * LidFold;
            EyeSlant += 0.08f;
            UpperLid = 0.86f * UpperLid;
            IsCoiled = false;
        }

        var cuts = Array.FindAll(Cut.All,
            cut => !shortHair || cut is { Top: <= 3.5f, Run: not (Run.Ropes or Run.Rows) });
        // Needs the final IsCoiled, which picks the column of chances. The index belongs to the
        // filtered list, not to Cut.All.
        Cut = cuts[Pick([.. cuts.Select(cut => IsCoiled ? cut.Coiled : cut.Straight)], EvenShare(5))];
        HairLength = Cut.Name == "locs" ? dice.Float(0.4f, 1.3f) : dice.Float(0.75f, 1.25f);
        HasFade = dice.Float(0, 3) < 2;
        Forehead = dice.N(0.55f, 0.45f);
        Receding = MathF.Max(0, dice.N(0, 0.25f));
        HasLightEnds = Cut.Run == Run.Ropes && dice.Float(0, 5) < 1;
        GrowBeard(EvenShare(4));
        // Men with long hair have stubble or a beard.
        if (Cut.Top >= 8 && Whiskers is Whiskers.Shaven or Whiskers.Mustache) GrowBeard(dice.Float(0.53f, 0.92f));
    }

    void GrowBeard(float lot) {
        // The limits add up to 30, 52, 74, 77, 93 and 100. The second call in Grow uses lots from
        // 0.53 to 0.92, which land on Full, Long or Chin.
        Whiskers = (Whiskers)Pick([30, 22, 22, 3, 16, 7], lot);
        Shadow = Dice.Float(0.3f, 0.75f);
        BeardHigh = Dice.N(0, 0.35f);
        BeardLength = Whiskers switch {
            Whiskers.Shaven => 0.08f,
            Whiskers.Stubble => 0.14f,
            Whiskers.Long => Dice.Float(1.5f, 3.2f),
            _ => Dice.Float(0.25f, 0.9f)
        };
    }

    /// <summary>Gives the face one of eight expressions, such as a smile or a frown; 0 is calm.</summary>
    void Pose(int moment) {
        // Runs after Grow, because many cases add to or scale what it chose. Case 0 has no branch
        // and leaves the face as it is.
        switch (moment) {
            case 1:
                this["smile"] = 1.2f;
                MouthWide += 0.1f;
                break;
            case 2:
                MouthTilt += 0.08f * (Dice.Float(0, 1) < 0.5f ? 1 : -1);
                break;
            case 3:
                this["browFrown"] += 1;
                this["browLow"] += 0.5f;
                this["mouthDown"] = 0.6f;
                UpperLid *= 0.86f;
                LowerLid *= 0.86f;
                FrownFold = 0.8f;
                break;
            case 4:
                UpperLid *= 0.8f;
                this["lidHeavy"] += 0.7f;
                this["bag"] = 0.8f;
                break;
            case 5:
                RaisedBrow = Dice.Float(0, 1) < 0.5f ? 1 : -1;
                break;
            case 6:
                Open = 0.15f;
                break;
            case 7:
                this["smile"] = 1.5f;
                Open = 0.72f;
                // Widens the mouth for an open smile but keeps it between 2.85 and 3.1, whatever
                // width was drawn.
                MouthWide = Math.Clamp(MouthWide + 0.2f, 2.85f, 3.1f);
                UpperLid *= 0.8f;
                LowerLid *= 0.74f;
                Yaw *= 0.55f;
                UpperLip *= 0.8f;
                LowerLip *= 0.85f;
                CheekFold += 0.35f;
                break;
        }
    }

    /// <summary>A coach at one of four ages: the same man each time, only older.</summary>
    internal static Man Coach(int type, int id, int band) {
        // Seeded without the band, so the tone is the same at each age. Type 1 counts from tone 1
        // and type 2 from tone 4, and Tones ends at 6.
        var choice = new Dice((ulong)(type * 500 + id + 99));
        int tone = (type - 1) * 3 + choice.Int(1, 4);
        var man = new Man(tone, id, (ulong)(type * 100_000 + id));
        man.Grow(shortHair: true);
        man.Age = 34 + 11 * band;
        // Runs from about 0.21 at 34 over 0.52 and 0.77 to 0.98 at 67. Ages below 30 would give
        // NaN.
        float aged = MathF.Pow((man.Age - 30) / 38, 0.7f);
        var dice = man.Dice;
        // The draws down to grayFrom are made at each age, even if unused, and before Pose, which
        // takes a varying number of draws. This way his fate stays the same in all bands.
        float lined = dice.Float(1.25f, 1.9f);
        float fat = dice.Float(-0.2f, 1.1f);
        float fate = dice.Float(0, 3);
        float spectacles = dice.Float(40, 110);
        bool changesCut = dice.Float(0, 1) < 0.5f;
        bool growsBeard = dice.Float(0, 5) < 1;
        bool isBare = dice.Float(0, 2) < 1;
        man.grayFrom = dice.Float(31, 48);

        // Pose, coat and cap change with each age.
        var now = new Dice((ulong)(type * 9_000 + id * 4 + band));
        int pose = now.Int(0, 8);
        // Coaches get a calm face in place of the frown and the open smile.
        man.Pose(pose is 3 or 7 ? 0 : pose);
        man.Yaw = now.Float(-15, 15);
        man.Pitch = now.Float(-3, 3);
        man.Roll = now.Float(-2.5f, 2.5f);
        man.Coat = now.Float(0, 1) < 0.5f ? Coat.Shirt : Coat.Jacket;
        man.HasCap = now.Float(0, 6) < 1;

        man.CheekFold = 0.45f + 1.1f * aged * lined;
        man.EyeFold = 0.3f + 1.1f * aged * lined;
        man.ForeheadFold = 0.1f + 0.9f * aged * lined;
        man.CrowFold = 1.2f * aged * lined;
        // Almost nothing at 34, where 1.3 * 0.21 barely exceeds 0.25.
        man.MouthFold = MathF.Max(0, (1.3f * aged - 0.25f) * lined);
        man.FrownFold = MathF.Max(man.FrownFold, 0.7f * aged * lined);
        // The square makes jowls come late: the first term is about 0.08 at 34 and 1.8 at 67.
        man["jowl"] += 1.9f * aged * aged + 0.4f * fat * aged;
        man["bag"] += 1.2f * aged;
        man["cheekFat"] += 0.9f * fat * aged;
        man["underChin"] += 1.2f * aged * (fat + 0.5f);
        man["hollow"] += MathF.Max(0, 0.9f * aged * (0.5f - fat));
        man["noseLong"] += 0.5f * aged;
        man["noseWide"] += 0.35f * aged;
        man.UpperLip *= 1 - 0.28f * aged;
        man.LowerLip *= 1 - 0.28f * aged;
        man.UpperLid *= 1 - 0.1f * aged;

        // First throws if no cut has the name, so "coils" and "crew" must stay in Cut.All.
        if (band > 0 && changesCut && man.Cut.Dense > 0)
            man.Cut = Cut.All.First(cut => cut.Name == (man.IsCoiled ? "coils" : "crew"));
        if (isBare) {
            man.Whiskers = Whiskers.Shaven;
            man.BeardLength = 0.08f;
        }
        // Comes after the shave above, so a man who is bare at 34 can still wear a full beard from
        // band 1 on.
        if (band > 0 && growsBeard) {
            man.Whiskers = Whiskers.Full;
            man.BeardLength = 0.5f;
        }
        // A fate below 1 keeps his hairline, 1 to 2 makes it recede, and from 2 on it recedes more
        // and he is bald from band 1.
        if (fate >= 1) man.Receding += (fate < 2 ? 1.1f : 1.5f) * aged;
        man.IsBald = fate >= 2 && band > 0;
        man.HasGlasses = man.Age > spectacles;
        return man;
    }

    /// <summary>Color of a hair that grows at this place. Temples and chin turn gray first.</summary>
    internal Vector3 HairAt(Vector3 rest, float chance) {
        float early = 0.25f * B((MathF.Abs(rest.X) - 7) / 2.5f) * S(8, 2, rest.Y) + (rest.Y < -7 ? 0.2f : 0);
        // Grows by 1 in 28 years, plus a lead for temples and chin.
        float gray = (Age - grayFrom) / 28 + early * S(grayFrom, grayFrom + 6, Age);
        // Hairs at one place turn at different ages: the first ramp is centered on gray 0.05 for
        // chance 0 and on 0.8 for chance 1. Without a lead, 0.8 comes 22.4 years after grayFrom.
        float share = Math.Clamp(S(-0.25f, 0.25f, gray - 0.75f * chance - 0.05f), 0, 1) * S(0, 0.12f, gray);
        return Vector3.Lerp(Hair, Gray, share);
    }

    /// <summary>Turns a direction with the head.</summary>
    internal Vector3 Direction(Vector3 direction) {
        // Expects radians, hence the factor. It turns about the origin without moving or scaling,
        // so a direction keeps its length.
        var turn = Quaternion.CreateFromYawPitchRoll(
            Yaw * MathF.PI / 180,
            Pitch * MathF.PI / 180,
            Roll * MathF.PI / 180);
        return Vector3.Transform(direction, turn);
    }
}
