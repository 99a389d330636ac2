namespace OrvoFootball;

public partial class DraftManager {
    public RosterData draftClass = null!;

    public void SetDraftPickOrder() { }
}
