/*
 * Checks the dictionary types and helpers of the Bexa namespace: lookup by two keys, saving and
 * loading, and named parameters of mixed types. Most tests lead one container through a chain of
 * changes, so a later assertion relies on the state that earlier lines left behind. The tests of
 * the serialized dictionary also open a Workshop world, whose log shows whether an error was
 * reported.
 */
using Bexa;

namespace OrvoFootball.Tests;

public class ContainerTests {
    [Fact]
    public void AMultiKeyDictionaryFindsValuesByPrimaryKeyOrSubKey() {
        var all = new MultiKeyDictionary<int, string, char> { { 1, "a", 'x' }, { 2, 'y' } };
        Assert.Equal(('x', 'x', 'y'), (all["a"], all[1], all[2]));
        // An entry has one sub key at a time: "b" replaces "a", which then finds nothing.
        all.Associate("b", 1);
        Assert.Equal((false, 'x'), (all.ContainsKey("a"), all["b"]));

        // Sub key "b" moves from the first entry to the second, and the first is left without one.
        all.Associate("b", 2);
        Assert.Equal('y', all["b"]);
        // Removing the first entry must not take "b" along, because that sub key now belongs to
        // the second.
        all.Remove(1);
        Assert.Equal((1, 'y'), (all.Count, all["b"]));
        all.Remove("b");
        Assert.Equal((0, 0), (all.Count, all.CloneSubKeys().Length));

        all.Add(3, "c", 'z');
        // Removing by primary key must also free the sub key; otherwise the same pair couldn't be
        // added again below.
        all.Remove(3);
        Assert.Empty(all.CloneSubKeys());
        all.Add(3, "c", 'z');
        Assert.Equal((3, "c", 'z'), (all.ClonePrimaryKeys()[0], all.CloneSubKeys()[0], all.CloneValues()[0]));
        Assert.Equal(('z', "[3, z]"), (all.Values[0], $"{all.Single()}"));
        all.Clear();
        Assert.Equal((0, false), (all.Count, all.TryGetValue("c", out _)));
    }

    [Fact]
    public void AFailedChangeLeavesAMultiKeyDictionaryUnchanged() {
        var all = new MultiKeyDictionary<int, string, char> { { 1, "a", 'x' } };
        // Runs a change that must throw and then checks that the one entry and its one sub key are
        // still there. A message is given only where the exact text and exception type matter.
        void Fails(Action what, string? message = null) {
            var failure = Assert.ThrowsAny<Exception>(what);
            if (message is not null) Assert.Equal(message, Assert.IsType<KeyNotFoundException>(failure).Message);
            Assert.Equal(("x", 1, 1), ($"{all["a"]}", all.Count, all.CloneSubKeys().Length));
        }
        Fails(() => _ = all["b"], "sub key not found: b");
        Fails(() => _ = all[2], "primary key not found: 2");
        Fails(() => all.Associate("a", 2), "The base dictionary does not contain the key '2'");
        Fails(() => all.Remove("b"));
        Fails(() => all.Add(1, 'y'));
        // Sub key "b" is free but primary key 1 is taken. The call must fail without leaving "b"
        // behind, which the count of sub keys would reveal.
        Fails(() => all.Add(1, "b", 'y'));
        // A missing primary key is ignored here, while a missing sub key threw above.
        all.Remove(2);
        Assert.Equal(1, all.Count);
    }

    [Fact]
    public void SeveralThreadsCanWriteToAMultiKeyDictionaryAtOnce() {
        var all = new MultiKeyDictionary<int, string, int>();
        // Each turn adds its own entry, reads it back while others write, and removes it if the
        // number is even. Of 4000 entries, 2000 remain.
        Parallel.For(0, 4000, i => {
            all.Add(i, $"{i}", i);
            if (all[$"{i}"] != i) throw new InvalidOperationException();
            if (i % 2 == 0) all.Remove(i);
        });
        Assert.Equal((2000, 2000), (all.Count, all.CloneSubKeys().Length));
    }

    [Fact]
    public void ASerializedDictionaryKeepsItsEntriesWhenSavedAndLoaded() {
        using var world = Workshop.New();
        var all = new SerializedDictionary<string, int>();
        // Adding "b" again doesn't throw but overwrites its value, so 2 replaces 1 and the entry
        // keeps its place.
        foreach (var (key, value) in (ReadOnlySpan<(string, int)>)[("a", 1), ("b", 1), ("c", 3), ("b", 2)])
            all.Add(key, value);
        all = Graph.Read<SerializedDictionary<string, int>>(Graph.Write(all));
        Assert.Equal("[a, 1] [b, 2] [c, 3]", string.Join(' ', all));
        all.Remove("a");
        // Removing a missing key does nothing, and SetValue below doesn't add one.
        all.Remove("a");
        all.SetValue("a", 9);
        Assert.Equal("[b, 2] [c, 3]", string.Join(' ', all));
        // Missing keys give the default value, so 0 can mean either a stored 0 or no entry.
        Assert.Equal((2, 0, "c", null), (all.GetValue("b"), all.GetValue("a"), all.GetKey("c"), all.GetKey("a")));
        Assert.Equal((true, false, true, false),
            (all.ContainsKey("b"), all.ContainsKey("a"), all.ContainsValue(3), all.ContainsValue(1)));
        Assert.Throws<NotSupportedException>(() => all.GetEnumerator().Reset());
        all.Clear();
        Assert.Empty(all);
        Assert.Empty(world.Log.Lines);
    }

    /// <summary>A missing value or a repeated key counts as damage.</summary>
    [Theory]
    [InlineData("a b c", "1 2", "[a, 1] [b, 2]", 1)]
    [InlineData("a a c", "1 2 3", "[a, 1]", 1)]
    [InlineData("a", "1 2", "[a, 1]", 0)]
    public void ADamagedSerializedDictionaryKeepsTheEntriesBeforeTheDamage(string keys, string values, string read,
        int errors) {
        using var world = Workshop.New();
        var all = new SerializedDictionary<string, string> {
            keysList = [.. keys.Split(' ')],
            valuesList = [.. values.Split(' ')]
        };
        // Reading stops at the first damaged entry. In "a a c" the repeated "a" ends it, so "c" is
        // lost although it has a value. A surplus value, as in the last case, isn't reported.
        Assert.Equal(read, string.Join(' ', all.ConvertToDictionary()));
        const string error = "Error: KeysList.Count is not equal to ValuesList.Count. It shouldn't happen!";
        Assert.Equal(Enumerable.Repeat(error, errors), world.Log.Lines);
    }

    [Fact]
    public void UpdatingADictionarySetsAnExistingKeyOrAddsANewKey() {
        var all = new Dictionary<string, int> { ["a"] = 1 };
        all.Update("a", 2);
        all.Update("b", 3);
        Assert.Equal((2, 3), (all["a"], all["b"]));
    }

    [Fact]
    public void ReadingANamedParameterAsTheWrongTypeThrows() {
        var all = new GenericParams(new("yards", 7), new("nobody", null));
        // A stored null read as int gives 0, and the indexer gives null for an unknown name. Names
        // are case-sensitive.
        Assert.Equal((7, 0, null), (all.GetValue<int>("yards"), all.GetValue<int>("nobody"), all["Yards"]));
        Assert.True(all.TryGetValue("nobody", out string? name) && name is null);
        // Passes only if the name is not found and the out value is 0.
        Assert.False(all.TryGetValue("Yards", out int none) || none != 0);
        Assert.Throws<InvalidCastException>(() => all.GetValue<string>("yards"));
        // A wrong type throws even here; false means only that the name is missing.
        Assert.Throws<InvalidCastException>(() => all.TryGetValue("yards", out string? _));
        // The constructor refuses a repeated name, whereas the indexer below overwrites or adds.
        Assert.Throws<ArgumentException>(() => new GenericParams(new("a", 1), new("a", 2)));
        all["yards"] = 8;
        all["down"] = 3;
        Assert.Equal((8, 3, 3), (all["yards"], all["down"], all.Count));
    }
}
