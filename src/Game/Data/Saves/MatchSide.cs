namespace OrvoFootball;

/// <summary>What was chosen for one side of the last exhibition match. -1 is nothing yet: the team's own.</summary>
public sealed class MatchSide {
    public int Team = -1, OffPlaybook = -1, DefPlaybook = -1, Uniform = -1, Helmet = -1, Jersey = -1, Pants = -1;
}
