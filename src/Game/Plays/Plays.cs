using System.Reflection;

namespace OrvoFootball;

/// <summary>
/// The play library: every assignment, diagram, formation, play and playbook of the game. These are read once from the
/// tables, shared by all games and never change. Each game has its own choice of playbooks.
/// </summary>
public partial class Plays : Component {
    static readonly Lazy<IReadOnlyDictionary<string, object>> Records =
        new(() => PlayTables.Read(Path.Combine(Content.FindFolder(), "plays")));
    static readonly FieldInfo[] Fields = typeof(Plays).GetFields();

    public static Plays self { get => Door<Plays>.Value; private set => Door<Plays>.Value = value; }

    // The lane that a run or screen aims at, counted from the ball
    public readonly int
        runPos_actualPosition, runPos_offTackleRight, runPos_offTackleLeft, runPos_reverseToRight, runPos_reverseToLeft,
        runPos_counterRight, runPos_counterLeft, runPos_sweepRight, runPos_sweepLeft, runPos_screenRight,
        runPos_screenLeft;

    protected override void Created() {
        if (self is not null) {
            Node.Destroy();
            return;
        }
        self = this;
        foreach (var field in Fields) {
            if (Records.Value.TryGetValue(field.Name, out object? record)) field.SetValue(this, record);
            else if (field.GetValue(this) is null)
                throw new InvalidDataException($"The tables of the play library have no '{field.Name}'.");
        }
    }
}
