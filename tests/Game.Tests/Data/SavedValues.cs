using System.Collections;
using System.Reflection;

namespace OrvoFootball.Tests;

/// <summary>All records that the game saves, to find out which values an action has changed.</summary>
sealed class SavedValues {
    // The names of these fields begin the names of all values, as in "options.MenuMusicVolume".
    public TeamData? team;
    public SGD_FranchiseData? career;
    public SGD_GameSettings? options;
    public SGD_ExhibitionSettings? lastMatch;
    public SGD_Achievements? achievements;

    /// <summary>The records as they would be written to files now.</summary>
    internal static byte[] Write(TeamData usersTeam) => Graph.Write(new SavedValues {
        team = usersTeam,
        career = SavedGameManager.self.franchiseData,
        options = SavedGameManager.self.gameSettings,
        lastMatch = SavedGameManager.self.exhibitionSettings,
        achievements = SavedGameManager.self.achievements,
    });

    /// <summary>
    /// Like <see cref="Write"/>, but without the career's other teams, matches and records. That takes a hundredth of
    /// the time.
    /// </summary>
    internal static byte[] WriteUsersOwn(TeamData usersTeam) {
        var whole = SavedGameManager.self.franchiseData;
        var career = (SGD_FranchiseData)copy.Invoke(whole, null)!;
        foreach (var field in largeFields) field.SetValue(career, null);
        SavedGameManager.self.franchiseData = career;
        byte[] written = Write(usersTeam);
        SavedGameManager.self.franchiseData = whole;
        return written;
    }

    static readonly MethodInfo copy =
        typeof(object).GetMethod(nameof(MemberwiseClone), BindingFlags.Instance | BindingFlags.NonPublic)!;
    static readonly FieldInfo[] largeFields = [.. FieldsOf(typeof(SGD_FranchiseData))
        .Select(part => part.Field)
        .Where(field => HoldsRecords(field.FieldType))];

    static bool HoldsRecords(Type type) =>
        type.IsClass && type.Assembly == typeof(TeamData).Assembly
        || type.HasElementType && HoldsRecords(type.GetElementType()!)
        || type.GetGenericArguments().Any(HoldsRecords);

    /// <summary>
    /// The values that differ, by name, each with its first difference. All items of a list have one name: the speed of
    /// any player is "team.MainRoster.roster.Speed".
    /// </summary>
    internal static SortedDictionary<string, string> Compare(byte[] before, byte[] after) {
        var changes = new SortedDictionary<string, string>(StringComparer.Ordinal);
        if (before.AsSpan().SequenceEqual(after)) return changes;
        var fieldsOfTypes = new Dictionary<Type, (string Name, FieldInfo Field)[]>();
        // An object that several others share is compared once, under its shortest name.
        var compared = new HashSet<object>(ReferenceEqualityComparer.Instance);
        var waiting = new Queue<(string Name, object? Old, object? New)>();
        waiting.Enqueue(("", Graph.Read<SavedValues>(before), Graph.Read<SavedValues>(after)));
        while (waiting.TryDequeue(out var next)) {
            var (name, old, now) = next;
            if (old is null || now is null || IsSingleValue(old) || AreDifferentPeople(old, now)) {
                if (!Equals(old, now)) changes.TryAdd(name, $"{Show(old)} -> {Show(now)}");
            } else if (old.GetType().IsValueType || compared.Add(old) | compared.Add(now)) {
                CompareParts(name, old, now);
            }
        }
        return changes;

        void CompareParts(string name, object old, object now) {
            switch (old, now) {
                // Most of a career is stats. Comparing an unchanged table as a whole saves time.
                case (int[] numbers, int[] newNumbers) when numbers.AsSpan().SequenceEqual(newNumbers):
                    break;
                case (IDictionary table, IDictionary newTable):
                    foreach (object key in table.Keys.Cast<object>().Union(newTable.Keys.Cast<object>()))
                        waiting.Enqueue((key is string ? $"{name}.{key}" : name, table[key], newTable[key]));
                    break;
                case (ICollection list, ICollection newList) when list.Count != newList.Count:
                    changes.TryAdd(name, $"{Show(old)} -> {Show(now)}");
                    break;
                case (ICollection list, ICollection newList):
                    foreach (var (item, newItem) in list.Cast<object?>().Zip(newList.Cast<object?>()))
                        waiting.Enqueue((name, item, newItem));
                    break;
                default:
                    if (!fieldsOfTypes.TryGetValue(old.GetType(), out var fields))
                        fieldsOfTypes[old.GetType()] = fields = [.. FieldsOf(old.GetType())];
                    foreach (var (part, field) in fields) {
                        string fullName = name == "" ? part : $"{name}.{part}";
                        waiting.Enqueue((fullName, field.GetValue(old), field.GetValue(now)));
                    }
                    break;
            }
        }
    }

    static bool IsSingleValue(object value) =>
        value is string || value.GetType() is { IsPrimitive: true } or { IsEnum: true };

    /// <summary>
    /// Whether another man has taken this place in a list. Players can be renamed, and then keep their ratings. Faces
    /// tell nothing: two men may share one.
    /// </summary>
    static bool AreDifferentPeople(object old, object now) => (old, now) switch {
        (PlayerData man, PlayerData other) =>
            man.FullName != other.FullName && !RatingsOf(man).SequenceEqual(RatingsOf(other)),
        (CoachData man, CoachData other) => (man.FirstName, man.LastName) != (other.FirstName, other.LastName),
        _ => false,
    };

    static IEnumerable<int> RatingsOf(PlayerData man) =>
        Enumerable.Range(0, TeamData.attributeAbbreviations.Count).Select(i => man.Rating(i));

    /// <summary>
    /// Fields that aren't compared: lists that the depth chart fills anew for each search, and the time and version of
    /// the save.
    /// </summary>
    static readonly string[] ignored = ["playerList", "playerOVR", "timeStamp", "gameVersion"];

    static IEnumerable<(string Name, FieldInfo Field)> FieldsOf(Type type) {
        const BindingFlags own =
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var at = type; at is not null; at = at.BaseType) {
            foreach (var field in at.GetFields(own)) {
                // The hidden field of a property is called "<Name>...".
                string name = field.Name.TrimStart('<').Split('>')[0];
                if (!ignored.Contains(name)) yield return (name, field);
            }
        }
    }

    static string Show(object? value) => value switch {
        null => "nothing",
        PlayerData man => man.FullName,
        CoachData man => $"{man.FirstName} {man.LastName}",
        float[] color => string.Join(", ", color),
        ICollection list => $"{list.Count} items",
        _ => $"{value}",
    };
}
