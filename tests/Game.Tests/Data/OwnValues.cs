using System.Globalization;
using System.Reflection;

namespace OrvoFootball.Tests;

/// <summary>Gives every field of a record a value of its own, so that a test can ask by name what arrived: exchanged fields show.</summary>
static class OwnValues {
    static FieldInfo[] Fields(object of) => of.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public);

    /// <summary>A text holds the name of its field, and the numbers count up. All else stays as it is.</summary>
    internal static T Give<T>(T record) where T : notnull {
        int next = 11;
        foreach (var field in Fields(record)) {
            if (field.FieldType == typeof(string)) field.SetValue(record, field.Name);
            else if (field.FieldType == typeof(int)) field.SetValue(record, next++);
        }
        return record;
    }

    /// <summary>The texts and numbers of a record by the names of their fields, written out.</summary>
    internal static Dictionary<string, string> Read(object record) => Fields(record)
        .Where(field => field.FieldType.IsPrimitive || field.FieldType == typeof(string))
        .ToDictionary(field => field.Name, field => Convert.ToString(field.GetValue(record), CultureInfo.InvariantCulture)!);
}
