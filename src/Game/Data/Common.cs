namespace OrvoFootball;

/// <summary>Helpers for texts and lists that many screens show.</summary>
public static class Common {
    /// <summary>The name of an enumeration's value as it is shown: Head_Coach reads HEAD COACH.</summary>
    public static string EnumToString(string e) => e.Replace('_', ' ').ToUpperInvariant();

    /// <summary>1ST, 2ND, 3RD, 4TH, but 11TH and 112TH: a draft has more than a hundred picks.</summary>
    public static string GetOrdinalNumberFromInt(int number) {
        bool isTeen = number % 100 is >= 11 and <= 13;
        string ending = (number % 10) switch {
            1 when !isTeen => "ST",
            2 when !isTeen => "ND",
            3 when !isTeen => "RD",
            _ => "TH",
        };
        return number + ending;
    }

    /// <summary>"A. LAST", or only the last name where there is no first one.</summary>
    public static string InitialAndLastName(string firstName, string lastName) =>
        string.IsNullOrEmpty(firstName) ? lastName : $"{firstName[0]}. {lastName}";

    /// <summary>
    /// Swaps the best item to the front, then the best of the others behind it, and so on. Equal items may change their
    /// order, but always in the same way.
    /// </summary>
    public static void SortBySwapping<T>(IList<T> items, Func<T, T, bool> isBetter) {
        for (int place = 0; place < items.Count - 1; place++) {
            int best = place;
            for (int i = place + 1; i < items.Count; i++)
                if (isBetter(items[i], items[best])) best = i;
            (items[place], items[best]) = (items[best], items[place]);
        }
    }
}
