using System.Reflection;
using System.Runtime.CompilerServices;

namespace OrvoFootball.Tests;

public class StaticFieldTests {
    /// <summary>
    /// Several games can run side by side in one process: everything that changes belongs to a world, not a class.
    /// </summary>
    [Fact]
    public void StaticFieldsInTheCodeAreReadOnly() {
        const BindingFlags ownStaticFields =
            BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        Assembly[] assemblies = [
            typeof(World).Assembly, typeof(Scenes).Assembly, Assembly.Load("OrvoFootball.Desktop")
        ];
        var changing = assemblies
            .SelectMany(assembly => assembly.GetTypes())
            .Where(type => !type.IsDefined(typeof(CompilerGeneratedAttribute)))
            .SelectMany(type => type.GetFields(ownStaticFields))
            .Where(CanChange)
            .Select(field => $"{field.DeclaringType!.FullName}.{field.Name}");
        Assert.Equal(["OrvoFootball.Engine.World.current"], changing);

        static bool CanChange(FieldInfo field) {
            if (field.IsDefined(typeof(ThreadStaticAttribute))) return true;
            return !field.IsLiteral && !field.IsInitOnly && !field.IsDefined(typeof(CompilerGeneratedAttribute));
        }
    }
}
