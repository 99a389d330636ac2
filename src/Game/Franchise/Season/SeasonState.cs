namespace OrvoFootball;

/// <summary>How the season of the user's team stands, or how it ended.</summary>
public enum SeasonState {
    RegularSeason, InPlayoffs, DidNotMakePlayoffs, LostInPlayoffs, LostInChampionship, WonInChampionShip
}
