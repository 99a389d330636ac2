namespace OrvoFootball;

// Who has broken a record.
public sealed partial class RecordHolderGroup {
}
