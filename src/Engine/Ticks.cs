using System.Collections.Concurrent;
using System.Reflection;

namespace OrvoFootball.Engine;

enum TickKind { FixedStep, Frame, LateFrame }

/// <summary>Who is ticked, in order. Only components that override a tick are ever visited for it.</summary>
sealed class Ticks {
    static readonly ConcurrentDictionary<Type, bool[]> Overrides = new();

    readonly List<Component>[] lists = [[], [], []];
    readonly bool[] changed = new bool[3];
    readonly List<Component> newcomers = [];

    internal void Add(Component component) {
        newcomers.Add(component);
        var overridden = Overrides.GetOrAdd(component.GetType(), type => [.. Enum.GetNames<TickKind>().Select(name =>
            type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, [])!.DeclaringType != typeof(Component))]);
        for (int kind = 0; kind < 3; kind++) {
            if (!overridden[kind]) continue;
            lists[kind].Add(component);
            changed[kind] = true;
        }
    }

    internal void StartNewcomers() {
        // A component may add others when it starts: they start in the same round.
        for (int i = 0; i < newcomers.Count; i++) {
            var component = newcomers[i];
            try {
                component.Start();
            } catch (Exception failure) when (!component.World.Host.FailuresEndTheRun) {
                component.World.Failed(component, failure);
            }
        }
        newcomers.RemoveAll(c => c.HasStarted || c.IsDestroyed);
    }

    internal void Run(TickKind kind, World world) {
        var list = lists[(int)kind];
        if (changed[(int)kind]) {
            changed[(int)kind] = false;
            list.RemoveAll(c => c.IsDestroyed);
            var sorted = list.OrderBy(c => c.TickOrder).ToArray();
            list.Clear();
            list.AddRange(sorted);
        }
        // Those who join during the round come in the next one.
        int count = list.Count;
        for (int i = 0; i < count; i++) {
            var component = list[i];
            if (!component.IsTicking) {
                changed[(int)kind] |= component.IsDestroyed;
                continue;
            }
            try {
                component.Run(kind);
            } catch (Exception failure) when (!world.Host.FailuresEndTheRun) {
                world.Failed(component, failure);
            }
        }
    }
}
