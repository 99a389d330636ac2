namespace OrvoFootball;

public partial class RetiringPlayerManager {
    public void DetermineRetirees() { }
    public void ShowRetiringPlayersSection() { }
}
