namespace OrvoFootball;

public enum UniformAssetType { USER, COMP, TEMP }

/// <summary>
/// Jerseys with their numbers already on them, by the player's last name and number. The game stores none: in a match,
/// the window writes the numbers.
/// </summary>
public sealed class UniformFactory {
    Dictionary<string, Picture> userTeamJerseys = [], compTeamJerseys = [];

    Dictionary<string, Picture>? JerseysOf(UniformAssetType type) => type switch {
        UniformAssetType.USER => userTeamJerseys,
        UniformAssetType.COMP => compTeamJerseys,
        _ => null,
    };

    public Picture? GetSavedJersey(string playerNameNumber, UniformAssetType type) =>
        JerseysOf(type)?.GetValueOrDefault(playerNameNumber);
    /// <summary>Keeps a player's jersey, unless there is one already.</summary>
    public void SaveJersey(string playerNameNumber, Picture jerseyTexture, UniformAssetType type) =>
        JerseysOf(type)?.TryAdd(playerNameNumber, jerseyTexture);
    public void ClearSavedJerseys() {
        userTeamJerseys = [];
        compTeamJerseys = [];
    }
}
