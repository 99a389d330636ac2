namespace OrvoFootball;

public enum FormationType {
    Offense, Defense, OffSpecial, DefSpecial, KickBlock, PuntReturn, Kickoff, KickReturn, KickReturnOnside
}

/// <summary>
/// The plays of one formation, in the order in which they are offered. Unless it has a name of its own, its name is
/// read from its first play.
/// </summary>
public sealed class FormationData(string? name, FormationType type) {
    readonly List<PlayData> playList = [];

    public IReadOnlyList<PlayData> plays => playList;
    public readonly string? formationName = name;
    public readonly FormationType formationType = type;

    public FormationData(FormationType type) : this(null, type) { }

    public void AddPlay(PlayData play) => playList.Add(play);
    public IReadOnlyList<PlayData> GetPlays() => playList;
    public int GetNumberOfPlaysInFormation() => plays.Count;
    public PlayData? GetPlay(int i) => i >= 0 && i < plays.Count ? plays[i] : null;
    public FormationPositions? GetFormationPositions() => GetPlay(0)?.formation;
    public FormationType GetFormationType() => formationType;
    public string GetName() => formationName ?? plays[0].formation.GetBaseFormationString();
    public string GetSubFormationName() => plays[0].formation.GetSubFormationString();
    public string[] GetPlayNames() => [.. plays.Select(p => p.playName)];

    public FormationPositionsDef? GetFormationPositionsDef() {
        if (GetPlay(0) is PlayDataDef play) return play.GetFormation();
        World.Current.Log.Warning("Requesting FormationPositionDef from a non-defensive play");
        return null;
    }
}
