using System.Collections.Concurrent;
using System.Reflection;

namespace OrvoFootball.Engine;

/// <summary>
/// Calls <c>FixedStep</c>, <c>Frame</c> and <c>LateFrame</c> of the active components, in order. Each method has a list
/// of the components that override it.
/// </summary>
sealed class Ticks {
    static readonly Moment[] TickMoments = [Moment.FixedStep, Moment.Frame, Moment.LateFrame];
    static readonly ConcurrentDictionary<Type, bool[]> OverriddenByType = new();

    readonly List<Component>[] componentsByMoment = [[], [], []];
    readonly bool[] isUnsorted = new bool[3];
    readonly List<Component> newcomers = [];

    internal void Add(Component component) {
        bool[] overridden = OverriddenByType.GetOrAdd(component.GetType(),
            type => Array.ConvertAll(TickMoments, kind => Overrides(type, kind)));
        foreach (var kind in TickMoments) {
            if (!overridden[(int)kind]) continue;
            componentsByMoment[(int)kind].Add(component);
            isUnsorted[(int)kind] = true;
        }
    }

    static bool Overrides(Type type, Moment kind) {
        const BindingFlags any = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public;
        return type.GetMethod(kind.ToString(), any, [])!.DeclaringType != typeof(Component);
    }

    internal void StartSoon(Component component) => newcomers.Add(component);

    internal void StartNewcomers() {
        // A component may add others when it starts: they start in the same round.
        for (int i = 0; i < newcomers.Count; i++) newcomers[i].Start();
        newcomers.Clear();
    }

    internal void Run(Moment kind) {
        StartNewcomers();
        var list = componentsByMoment[(int)kind];
        if (isUnsorted[(int)kind]) Sort(kind);
        // Components that join during the round wait for the next one.
        for (int i = 0, count = list.Count; i < count; i++) {
            var component = list[i];
            if (component.IsTicking) component.Call(kind);
            else if (component.IsDestroyed) isUnsorted[(int)kind] = true;
        }
    }

    void Sort(Moment kind) {
        var list = componentsByMoment[(int)kind];
        Component[] sorted = [.. list.Where(c => !c.IsDestroyed).OrderBy(c => c.TickOrder)];
        list.Clear();
        list.AddRange(sorted);
        isUnsorted[(int)kind] = false;
    }
}
