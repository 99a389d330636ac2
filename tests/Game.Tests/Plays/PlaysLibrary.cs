using System.Reflection;

namespace OrvoFootball.Tests;

/// <summary>A game with its library of plays, whose members can be found by name.</summary>
sealed class PlaysLibrary : IDisposable {
    readonly World game = Scenes.Headless();

    public Plays Plays { get; } = Plays.self;
    public IReadOnlyList<string> Log => game.Log.Lines;

    /// <summary>All members of a type, in the order in which the class declares them.</summary>
    public IEnumerable<(string Name, T Record)> All<T>() where T : class =>
        from field in typeof(Plays).GetFields(BindingFlags.Instance | BindingFlags.Public)
        where field.FieldType == typeof(T)
        select (field.Name, (T)field.GetValue(Plays)!);

    public T Named<T>(string name) where T : class => (T)typeof(Plays).GetField(name)!.GetValue(Plays)!;

    /// <summary>The 48 lists of offensive plays in the order in which they are built.</summary>
    public IEnumerable<(string Name, FormationData List)> OffensiveLists =>
        All<FormationData>().Where(f => f.Record.formationType == FormationType.Offense
            && f.Record.formationName is null);

    /// <summary>Lines that the game logs during the action.</summary>
    public string[] LogOf(Action during) {
        int before = Log.Count;
        during();
        return [.. Log.Skip(before)];
    }

    public void Dispose() => game.Dispose();
}
