using System.Reflection;
using System.Runtime.CompilerServices;

namespace OrvoFootball.Desktop;

/// <summary>
/// Compiles the game's code on another thread while the user still looks at the first screens. Otherwise it is compiled
/// when it first runs, and each new window would wait for that.
/// </summary>
static class GameCode {
    const BindingFlags OwnMembers = BindingFlags.Public | BindingFlags.NonPublic
        | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    internal static void Begin() => new Thread(() => {
        try {
            Compile();
        } catch (Exception) {
            // No harm done: missing code is compiled when it first runs.
        }
    }) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "game code" }.Start();

    internal static void Compile() {
        Type[] types = [.. typeof(Scenes).Assembly.GetTypes(), .. typeof(Engine.World).Assembly.GetTypes()];
        foreach (var type in types) {
            // The runtime makes the code of delegates itself, and refuses to compile some of it.
            if (type.ContainsGenericParameters || type.IsSubclassOf(typeof(Delegate))) continue;
            foreach (var method in type.GetMethods(OwnMembers))
                if (method is { IsAbstract: false, IsGenericMethodDefinition: false })
                    RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
    }
}
