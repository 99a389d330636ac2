namespace OrvoFootball;

/// <summary>The players of one team who stand and sit on its sideline, dressed as its starters.</summary>
public sealed class SidelineManager : Component {
    public SidelinePlayer[] players = [];
    public TeamData teamData = null!;
    public bool isUserTeam;

    public void Init(TeamData t, bool isUser) => (teamData, isUserTeam) = (t, isUser);
    public void SetBaseUniforms() { }
    public void SetCustomUniform(int sidelineIndex, int indexOnTeam) { }
}
