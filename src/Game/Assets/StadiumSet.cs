using System.Text.Json.Serialization;

namespace OrvoFootball;

/// <summary>A stadium in which a match can be played.</summary>
public sealed record StadiumSet {
    /// <summary>The city of the team that plays there.</summary>
    public string homeTeamStadium = "";
    public string stadiumName = "";
    public string stadiumLocation = "";
    public string capacity = "";
    /// <summary>The name of its turf among the field textures.</summary>
    public string fieldTexture = "";
    /// <summary>The name of the picture for the selection screen, in the same bundle as the record.</summary>
    public string previewName = "";
    public string skyboxName = "";
    public Color skyboxTint;
    public float skyboxExposure;
    public float skyboxRotation;
    public bool allowsPrecipitation;
    public bool affectedByWind;
    public string sceneName = "";
    public bool useInMobileBuilds;
    public bool useInStandaloneBuilds;
    /// <summary>Whether the crowd is drawn as flat pictures.</summary>
    public bool uses2DFans;
    /// <summary>
    /// Points of the camera's flight before the match, at halftime and after the end, and its angles there, in degrees.
    /// </summary>
    public Vector3[] panPathPoints = [];
    public Vector3[] panPathAngles = [];

    [JsonIgnore]
    public Picture? previewImage =>
        previewName == ""
            ? null
            : PersistentData.instance.LoadBundle(StadiumSetDatabase.BundleName)?.Load<Picture>(previewName);

    public Picture? GetFieldTexture() =>
        fieldTexture == "" ? null : PersistentData.instance.LoadBundle("fieldtextures")?.Load<Picture>(fieldTexture);
}
