using System.Reflection;
using System.Runtime.CompilerServices;

namespace OrvoFootball.Tests;

public class StaticFieldTests {
    /// <summary>
    /// Several games can run side by side in one process, so everything that changes must belong to a world, and never
    /// to a class.
    /// </summary>
    [Fact]
    public void NoStaticFieldEverChanges() {
        var changing =
            from assembly in new[] {
                typeof(World).Assembly,
                typeof(Scenes).Assembly,
                Assembly.Load("OrvoFootball.Desktop")
            }
            from type in assembly.GetTypes()
            where !type.IsDefined(typeof(CompilerGeneratedAttribute))
            from field in type.GetFields(
                BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            where !field.IsLiteral && !field.IsInitOnly && !field.IsDefined(typeof(CompilerGeneratedAttribute))
            || field.IsDefined(typeof(ThreadStaticAttribute))
            select $"{type.FullName}.{field.Name}";
        Assert.Equal(["OrvoFootball.Engine.World.current"], changing);
    }
}
