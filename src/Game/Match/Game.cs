namespace OrvoFootball;

/// <summary>Answers questions about the running match; without one, as before a kickoff.</summary>
public partial class Game : Component {
}
