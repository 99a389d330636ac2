using System.Globalization;
using System.Reflection;

namespace OrvoFootball.Tests;

/// <summary>
/// Gives every field of a record a different value, so that a test notices if two fields are swapped.
/// </summary>
static class OwnValues {
    static FieldInfo[] Fields(object of) => of.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public);

    /// <summary>
    /// Sets each text to its field's name, and each int to the next higher number. Other fields stay as they are.
    /// </summary>
    internal static T Give<T>(T record) where T : notnull {
        int next = 11;
        foreach (var field in Fields(record)) {
            if (field.FieldType == typeof(string)) field.SetValue(record, field.Name);
            else if (field.FieldType == typeof(int)) field.SetValue(record, next++);
        }
        return record;
    }

    /// <summary>The record's texts and numbers, written out, by the names of their fields.</summary>
    internal static Dictionary<string, string> Read(object record) => Fields(record)
        .Where(field => field.FieldType.IsPrimitive || field.FieldType == typeof(string))
        .ToDictionary(field => field.Name,
            field => Convert.ToString(field.GetValue(record), CultureInfo.InvariantCulture)!);
}
