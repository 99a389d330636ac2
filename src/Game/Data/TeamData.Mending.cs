namespace OrvoFootball;

// Repairs what can be wrong in a team's file.
public sealed partial class TeamData {
    /// <summary>
    /// Repairs missing parts and impossible numbers, which files from other users may have, and logs what was wrong.
    /// </summary>
    internal void Mend() {
        // A built-in team whose file was copied under a higher number is the user's own now.
        IsUserCreatedTeam |= TeamIndex >= TeamAssetManager.NUMBER_OF_DEFAULT_TEAMS;
        bool isOwn = IsUserCreatedTeam;

        List<string> mended = [];
        void Ensure(bool isSound, string what, Action mend) {
            if (isSound) return;
            mend();
            mended.Add(what);
        }

        Ensure(teamFile?.IsComplete == true, "names", () => {
            var sound = isOwn ? NewTeamFile() : TeamAssetManager.LoadTeamFile(TeamIndex);
            teamFile = teamFile?.CopyOver(sound) ?? sound;
        });

        RenewAbbreviation();

        float[]?[] colors = [primaryColor, secondaryColor, alternateColor];
        bool hasAllColorsOrNone = colors.All(IsColor) || colors.All(color => color is null);
        Ensure(hasAllColorsOrNone, "colors", RestoreColorsToDefault);

        Ensure(PlayCalling is not null, "play calling",
            () => PlayCalling = TeamResourcesManager.LoadTeamPlayCalling(isOwn ? 0 : TeamIndex));
        Ensure(PlayCalling!.IsComplete, "play-calling weights", PlayCalling.Mend);

        bool hasRoster = MainRoster?.numberOfPlayersOnRoster == TeamAssetManager.NUMBER_OF_PLAYERS_ON_ROSTER
            && MainRoster.GetPlayers()?.Count == TeamAssetManager.NUMBER_OF_PLAYERS_ON_ROSTER
            && MainRoster.FindNumberOfFilledRosterSpots() >= MenInLineUp;
        Ensure(hasRoster, "roster",
            () => MainRoster = isOwn ? TeamResourcesManager.GenerateTeamRoster() : LoadMainRoster());
        Ensure(PracticeSquad?.GetPlayers()?.Count == TeamAssetManager.NUMBER_OF_PLAYERS_ON_PRACTICE_SQUAD,
            "practice squad",
            () => PracticeSquad = new(TeamAssetManager.NUMBER_OF_PLAYERS_ON_PRACTICE_SQUAD));
        int players = MendPlayers(MainRoster!) + MendPlayers(PracticeSquad!);
        if (players > 0) mended.Add($"{players} players");

        Ensure(CoachingStaff?.Length == TeamAssetManager.NUMBER_OF_COACHES_ON_TEAM, "coaches",
            () => CoachingStaff = TeamResourcesManager.GenerateCoachClass(TeamAssetManager.SINGLE_COACHING_STAFF));
        bool haveCoachesNames = Array.TrueForAll(CoachingStaff!,
            coach => coach is null or { FirstName: not null, LastName: not null });
        Ensure(haveCoachesNames, "names of coaches", () => {
            foreach (var coach in CoachingStaff!.OfType<CoachData>()) {
                coach.FirstName ??= "";
                coach.LastName ??= "";
            }
        });

        Ensure(TeamDepthChart?.IsCompleteFor(MainRoster!) == true, "line-ups", () => {
            TeamDepthChart = new(MainRoster!, GetDefensivePlaybook());
            TeamDepthChart.ArrangeNewRoster();
        });
        Ensure(CurrentSeasonStats is not null, "season", () => CurrentSeasonStats = new());

        bool hasUniforms = CustomUniforms?.Contains(null!) == false && (!isOwn || CustomUniforms.Count > 0);
        Ensure(hasUniforms, "uniforms", () => {
            CustomUniforms = [.. CustomUniforms?.OfType<UniformConfig>() ?? []];
            if (isOwn && CustomUniforms.Count == 0) AddFirstUniforms();
        });
        Ensure(CustomLogo is null ? !isOwn : CustomLogo.IsComplete, "logo",
            () => CustomLogo = isOwn ? CreateRandomLogo() : null);
        Ensure(customEndzone is not null && customField is not null, "field", () => {
            customEndzone ??= "";
            customField ??= "";
        });
        AllSeasonStats ??= [];

        if (mended.Count == 0) return;
        World.Current.Log.Warning(
            $"The file of team {TeamIndex} had faults, which were mended: {string.Join(", ", mended)}");
    }

    /// <summary>
    /// Winnipeg was once called "WIN", which read like a result. Saved teams still have that name. It stays if the
    /// user typed it himself. Returns whether it has changed.
    /// </summary>
    internal bool RenewAbbreviation() {
        const int winnipeg = 35;
        bool isOld = GetAbbreviation() == OldWinnipeg && !teamFile.HasTypedAbbreviation;
        if (TeamIndex != winnipeg || GetCity() != "WINNIPEG" || !isOld) return false;
        teamFile.SetAbbreviation("WPG");
        return true;
    }

    internal const string OldWinnipeg = "WIN";

    /// <summary>Returns how many players had impossible values.</summary>
    static int MendPlayers(RosterData roster) {
        int mended = 0;
        for (int slot = 0; slot < roster.numberOfPlayersOnRoster; slot++)
            if (roster.GetPlayer(slot)?.Mend(slot) == true) mended++;
        return mended;
    }

    internal static bool IsColor(float[]? color) =>
        color is { Length: 3 } && Array.TrueForAll(color, channel => channel is >= 0 and <= 1);
}
