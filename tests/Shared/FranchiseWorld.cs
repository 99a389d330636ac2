using System.Collections.Concurrent;

namespace OrvoFootball.Tests;

/// <summary>
/// A franchise without a window, and the runner that lives it. What it was at a time of the year is made once in a run and kept as bytes, so
/// that whoever needs it has it in a moment.
/// </summary>
public static partial class FranchiseWorld {
    const int UsersTeam = 7;

    static FranchiseManager Franchise => FranchiseManager.self;
    static SGD_FranchiseData League => Franchise.franchiseData;

    /// <summary>A new franchise in the first week of its first season.</summary>
    public static World Start(bool tiers, ulong seed = 1, int userTeam = UsersTeam) {
        var game = Open(seed);
        Franchise.CreateFranchise(userTeam, tiers, unlimitedFunds: false, randomTierPlacement: false);
        if (!Franchise.StartFranchise(randomRosters: false)) throw new InvalidOperationException("The user's team has no place in the league.");
        Franchise.Init();
        return game;
    }

    static World Open(ulong seed) {
        var game = Scenes.Headless(seed);
        (PersistentData.gameType, PersistentData.saveSlot) = (GameType.SeasonMode, "0");
        game.Load(Scenes.FranchiseScene);
        if (!game.RunUntil(() => FranchiseManager.self is { franchiseTabsManager: not null },
            5)) throw new InvalidOperationException("The scene does not start.");
        return game;
    }

    /// <summary>The times of a year that <see cref="At"/> knows, in their order; also any "week 12".</summary>
    public static readonly string[] Times = ["week 1", "week 9", "playoffs", "spring", "after the draft", "week 1 of year 2", "spring of year 30"];

    static readonly ConcurrentDictionary<(string Time, bool Tiers), Lazy<byte[]>> records = new();

    /// <summary>A franchise at that time of the year, as it became by itself: "week 9", "playoffs", "spring", "after the draft".</summary>
    public static World At(string time, bool tiers = true, ulong seed = 1) {
        byte[] record = RecordOf(time, tiers);
        var game = Open(seed);
        SavedGameManager.self.franchiseData = Graph.Read<SGD_FranchiseData>(record);
        // No file is there yet: the franchise in memory counts.
        Franchise.Init();
        return game;
    }

    /// <summary>Each time goes on from the one before, in a game of its own: this thread may not have one yet.</summary>
    static byte[] RecordOf(string time, bool tiers) => records.GetOrAdd((time, tiers), _ => new(() => {
        var (before, live) = StepsTo(time);
        using var game = before is null ? Start(tiers) : At(before, tiers, seed: 2);
        live();
        return Graph.Write(League);
    })).Value;

    static (string? Before, Action Live) StepsTo(string time) {
        switch (time) {
            case "week 1": return (null, () => { });
            case "playoffs": return ("week 9", () => PlayUntil(17));
            case "spring": return ("playoffs", PlaySeason);
            case "after the draft": return ("spring", Draft);
            case "week 1 of year 2": return ("after the draft", FinishSpring);
            case "spring of year 30":
                return ("week 1 of year 2", () => {
                    for (int year = 2; year < 30; year++) {
                        PlaySeason();
                        PassSpring();
                    }
                    PlaySeason();
                }
                );
        }
        int week = time.StartsWith("week ") && int.TryParse(time[5..], out int number) && number is > 1 and < 17 ? number : throw new ArgumentException(time);
        return (week > 9 ? "week 9" : "week 1", () => PlayUntil(week));
    }

    // ---- the runner

    public static void PlayWeek(FranchiseChecks? checks = null) {
        int week = League.currentWeek;
        Franchise.SimulateWeek(true);
        checks?.AfterWeek(week);
    }

    static void PlayUntil(int week) {
        while (League.currentWeek < week) PlayWeek();
    }

    /// <summary>All that is left of the season, with the playoffs.</summary>
    public static void PlaySeason() => PlaySeason(null);

    public static void PlaySeason(FranchiseChecks? checks) {
        while (!Franchise.IsSeasonOver()) PlayWeek(checks);
    }
}
