namespace OrvoFootball;

/// <summary>
/// A man in the preview of the camera settings: X yards to the right of the ball, and Z yards downfield from it.
/// </summary>
public readonly record struct LineUp(int Number, bool IsHome, float X, float Z, string Pose) {
    /// <summary>The name of his picture in the menus' bundle of players.</summary>
    public string PictureName => "lineup" + Number;
    /// <summary>His weight. A man in a three-point stance is as heavy as a lineman.</summary>
    public float Pounds => Pose == "threePoint" ? 290 : 220;

    /// <summary>The camera's place for the men's pictures, in units from the point that it looks at.</summary>
    public static readonly Vector3 Eye = new(0, 2.5f, -4.33f);
    /// <summary>The height of that point, in units, and the camera's angle of view, in degrees.</summary>
    public const float LookHeight = 0.45f, ViewAngle = 15.4f;
    /// <summary>The height of what a picture shows, in units, and the share of the picture above the feet.</summary>
    public const float PictureHeight = 1.352f, FeetFromTop = 0.788f;

    /// <summary>Both teams, from far to near, as they are drawn.</summary>
    public static readonly IReadOnlyList<LineUp> All = [
        new(30, false, 6.5f, 13.5f, "ready"),
        new(33, false, -7.8f, 12.5f, "ready"),
        new(21, false, 16.2f, 7.4f, "ready"),
        new(24, false, -16.6f, 6.2f, "ready"),
        new(52, false, 0.2f, 5.2f, "ready"),
        new(54, false, -5.2f, 5, "ready"),
        new(58, false, 5, 5, "ready"),
        new(93, false, -4.4f, 1.3f, "threePoint"),
        new(91, false, 5, 1.3f, "twoPoint"),
        new(99, false, -1.3f, 1.1f, "threePoint"),
        new(95, false, 1.7f, 1.1f, "threePoint"),
        new(55, true, 0, -0.65f, "threePoint"),
        new(66, true, -1.65f, -1, "threePoint"),
        new(71, true, 1.65f, -1, "threePoint"),
        new(87, true, 5.1f, -1.1f, "threePoint"),
        new(74, true, -3.3f, -1.2f, "twoPoint"),
        new(78, true, 3.3f, -1.2f, "twoPoint"),
        new(81, true, -17, -1, "split"),
        new(84, true, 16.5f, -1, "split"),
        new(17, true, -9.5f, -2, "split"),
        new(12, true, 0, -5.1f, "gun"),
        new(28, true, -2.1f, -5.4f, "ready"),
    ];
}
