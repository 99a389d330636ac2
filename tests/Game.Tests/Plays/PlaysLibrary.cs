using System.Reflection;

namespace OrvoFootball.Tests;

/// <summary>A game with its play library, and the library's members by name.</summary>
sealed class PlaysLibrary : IDisposable {
    readonly World game = Scenes.Headless();

    public Plays Plays { get; } = Plays.self;
    public IReadOnlyList<string> Log => game.Log.Lines;

    /// <summary>In the order in which the class names them.</summary>
    public IEnumerable<(string Name, T Record)> All<T>() where T : class =>
        from field in typeof(Plays).GetFields(BindingFlags.Instance | BindingFlags.Public)
        where field.FieldType == typeof(T)
        select (field.Name, (T)field.GetValue(Plays)!);

    public T Named<T>(string name) where T : class => (T)typeof(Plays).GetField(name)!.GetValue(Plays)!;

    /// <summary>The 48 lists of offensive plays in the order in which they are built.</summary>
    public IEnumerable<(string Name, FormationData List)> OffensiveLists =>
        All<FormationData>().Where(f => f.Record.formationType == FormationType.Offense && f.Record.formationName is null);

    /// <summary>What the game logs meanwhile.</summary>
    public string[] Logged(Action during) {
        int before = Log.Count;
        during();
        return [.. Log.Skip(before)];
    }

    public void Dispose() => game.Dispose();
}
