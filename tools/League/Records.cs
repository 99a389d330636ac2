using System.Numerics;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace OrvoFootball.Tools.League;

/// <summary>Writes the coaches' badges and the stadiums as records.</summary>
static class Records {
    static readonly JsonSerializerOptions Json = new() {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        WriteIndented = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, Json) + "\n";

    public static CoachBadge Badge(Row row) => new() {
        badgeID = (int)Enum.Parse<CoachBadgeName>(row["badge"]),
        title = row["title"],
        description = row["description"],
        requiredRole = Enum.Parse<CoachBadgeRequiredRole>(row["role"]),
        allowHigherRoleToActivate = row["higher"] == "yes",
    };

    public static StadiumSet Stadium(Row row) {
        float[] tint = [.. row["tint"].Split(' ')
            .Select(channel => float.Parse(channel, System.Globalization.CultureInfo.InvariantCulture))];
        var path = Flight(row.Float("rim"), row.Float("radius"));
        return new StadiumSet {
            homeTeamStadium = row["home"],
            stadiumName = row["name"],
            stadiumLocation = row["location"],
            capacity = row["capacity"],
            fieldTexture = row["field"],
            previewName = row["file"] + "_preview",
            skyboxName = row["sky"],
            skyboxTint = new Color(tint[0], tint[1], tint[2]),
            skyboxExposure = row.Float("exposure"),
            skyboxRotation = row.Float("rotation"),
            allowsPrecipitation = row["rain"] == "yes",
            affectedByWind = row["wind"] == "yes",
            sceneName = row["scene"],
            useInMobileBuilds = true,
            useInStandaloneBuilds = true,
            panPathPoints = [.. path],
            panPathAngles = [.. path.Select(LookAtMidfield)],
        };
    }

    /// <summary>
    /// The camera's flight over the stadium: from above an end zone, along the far stands, to the sideline.
    /// </summary>
    static Vector3[] Flight(float rim, float radius) {
        (float Angle, float Distance, float Height)[] points = [
            (200, 1.15f, 1),
            (165, 1, 0.85f),
            (130, 0.8f, 0.6f),
            (100, 0.6f, 0.35f),
            (80, 0.42f, 0.18f),
        ];
        return [.. points.Select(point => {
            float radians = point.Angle * MathF.PI / 180;
            return Round(new Vector3(
                MathF.Sin(radians) * radius * point.Distance,
                rim * point.Height,
                Midfield + MathF.Cos(radians) * radius * point.Distance));
        })];
    }

    const float Midfield = 24;

    /// <summary>Angles that turn the camera toward midfield, in degrees: down, then around.</summary>
    static Vector3 LookAtMidfield(Vector3 from) {
        var way = new Vector3(0, 1, Midfield) - from;
        float around = MathF.Atan2(way.X, way.Z);
        float down = MathF.Atan2(-way.Y, new Vector2(way.X, way.Z).Length());
        return Round(new Vector3(down, around, 0) * 180 / MathF.PI);
    }

    static Vector3 Round(Vector3 v) => new(MathF.Round(v.X, 1), MathF.Round(v.Y, 1), MathF.Round(v.Z, 1));
}
