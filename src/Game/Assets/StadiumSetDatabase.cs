namespace OrvoFootball;

/// <summary>The stadiums to choose from, a last entry "Random", and the current choice.</summary>
public static class StadiumSetDatabase {
    internal const string BundleName = "stadium_sets";
    const string RandomEntry = "Random";
    /// <summary>The preview of a stadium without any team's name in it.</summary>
    public const string OwnPreview = "own_stadium_preview";

    sealed class Statics {
        public readonly List<StadiumSet> stadiumList = [];
        public StadiumSet? ownStadium;
        public bool isDatabaseLoaded;
        public int currentIndex;
    }
    static List<StadiumSet> stadiumList => Shared<Statics>.Value.stadiumList;
    /// <summary>Made up for a home team whose city has no stadium.</summary>
    static ref StadiumSet? ownStadium => ref Shared<Statics>.Value.ownStadium;
    static ref bool isDatabaseLoaded => ref Shared<Statics>.Value.isDatabaseLoaded;
    static ref int currentIndex => ref Shared<Statics>.Value.currentIndex;

    public static void ValidateDatabase() => LoadDatabase();

    public static void LoadDatabase() {
        if (isDatabaseLoaded) return;
        isDatabaseLoaded = true;
        LoadDatabaseForce();
    }

    public static void LoadDatabaseForce() {
        currentIndex = 0;
        var sets = PersistentData.instance.LoadBundle(BundleName)?.LoadAll<StadiumSet>() ?? [];
        stadiumList.AddRange(sets.Where(set => set.useInMobileBuilds));
        stadiumList.Add(new StadiumSet {
            homeTeamStadium = RandomEntry,
            stadiumName = RandomEntry,
            stadiumLocation = RandomEntry,
            capacity = RandomEntry,
        });
    }

    public static bool IsRandomized => currentIndex == stadiumList.Count - 1;
    public static void SetCurrentStadiumIndex(int index) => currentIndex = index;

    /// <summary>Chooses the stadium of a city, or the first one if the city has none.</summary>
    public static void SetStadiumForHomeCity(string teamCity) {
        ValidateDatabase();
        int found = stadiumList.FindIndex(set =>
            set.homeTeamStadium.Equals(teamCity, StringComparison.OrdinalIgnoreCase));
        currentIndex = Math.Max(found, 0);
    }

    /// <summary>
    /// Chooses the stadium of a team. If its city has none, as for most teams made by users, one named after the city
    /// is added at the top of the list.
    /// </summary>
    public static void SetHomeStadium(TeamData team) {
        ValidateDatabase();
        if (ownStadium is not null) stadiumList.Remove(ownStadium);
        string city = team.GetCity();
        SetStadiumForHomeCity(city);
        var found = GetStadiumData();
        if (found.homeTeamStadium.Equals(city, StringComparison.OrdinalIgnoreCase)) return;
        ownStadium = found with {
            homeTeamStadium = city,
            stadiumName = $"{city} Stadium",
            stadiumLocation = city,
            previewName = OwnPreview,
        };
        stadiumList.Insert(0, ownStadium);
    }

    public static StadiumSet GetStadiumData() {
        ValidateDatabase();
        return stadiumList[currentIndex];
    }

    public static void SetNextStadium() => currentIndex = currentIndex >= stadiumList.Count - 1 ? 0 : currentIndex + 1;
    public static void SetPrevStadium() => currentIndex = currentIndex <= 0 ? stadiumList.Count - 1 : currentIndex - 1;

    public static int GetTotalStadiums() {
        ValidateDatabase();
        return stadiumList.Count;
    }

    /// <summary>A random stadium. Never the entry "Random", unless there is nothing else.</summary>
    public static StadiumSet GetRandomStadium() {
        ValidateDatabase();
        currentIndex = World.Current.Dice.Int(0, stadiumList.Count - 1);
        return GetStadiumData();
    }

    /// <summary>Forgets the list: the next request loads it again.</summary>
    public static void ClearStadiumDatabase() {
        isDatabaseLoaded = false;
        stadiumList.Clear();
        PersistentData.instance.UnloadAssetBundle(BundleName, unloadAllObjects: true);
    }
}
