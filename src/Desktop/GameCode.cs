using System.Reflection;
using System.Runtime.CompilerServices;

namespace OrvoFootball.Desktop;

/// <summary>
/// Code is compiled when it first runs, and each window that opens for the first time would wait for that. So all of the game's is compiled beside the
/// window's thread while the player still looks at the first screens.
/// </summary>
static class GameCode {
    const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    internal static void Begin() => new Thread(Compile) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "game code" }.Start();

    static void Compile() {
        try {
            foreach (var type in typeof(Scenes).Assembly.GetTypes()) {
                if (type.ContainsGenericParameters) continue;
                foreach (var method in type.GetMethods(Own))
                    if (method is { IsAbstract: false, IsGenericMethodDefinition: false }) RuntimeHelpers.PrepareMethod(method.MethodHandle);
            }
        } catch (Exception) {
            // Nothing hangs on it: what is missing is compiled when it runs.
        }
    }
}
