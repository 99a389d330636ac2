namespace OrvoFootball;

/// <summary>Runs a franchise from season to season.</summary>
public partial class FranchiseManager : Component {
    public static FranchiseManager self { get => Door<FranchiseManager>.Value; private set => Door<FranchiseManager>.Value = value; }

    protected override void Created() => self = this;
}
