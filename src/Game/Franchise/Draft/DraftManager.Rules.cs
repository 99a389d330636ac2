namespace OrvoFootball;

public partial class DraftManager {
    /// <summary>The players of the coming draft, and after it those whom nobody chose.</summary>
    public static RosterData draftClass => League.GetDraftClass()!;

    public void SetDraftPickOrder() { }
}
