namespace OrvoFootball;

/// <summary>The choices for one side of the last exhibition match. -1 means none yet: the team's own is used.</summary>
public sealed class MatchSide {
    public int Team = -1, OffPlaybook = -1, DefPlaybook = -1, Uniform = -1, Helmet = -1, Jersey = -1, Pants = -1;
}
