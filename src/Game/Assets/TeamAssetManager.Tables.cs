using Utility.Logging;

namespace OrvoFootball;

// The tables of players and coaches.
public static partial class TeamAssetManager {
    public const string RosterHeader =
        "INDEX, FIRST, LAST, SKIN, NUMBER, Height, Weight, POS, "
        + "SPEED, TLKBRK, FUMBLE, CATCH, BLKING, THRACC, KCKPWR, KCKACC, BLKBRK, TACKLE, THRPWR, FITNESS, AWARE, AGIL, "
        + "COVER, HITPWR, ENDUR, VISOR, SLEEVES, BANDS, WRAPS, AGE, POTENTIAL, PORTRAIT, DISCIPLINE";
    public const string StaffHeader =
        "INDEX        FIRST        LAST        SKIN           PORTRAIT        AGE        EXPERIENCE        "
        + "OFFENSE        DEFENSE        EVALUATION        MOTIVATION        DEVELOPMENT        DISCIPLINE        "
        + "BADGE 1        BADGE 2        BADGE 3        POTENTIAL";
    const int StaffColumns = 17;

    /// <summary>
    /// Reads a roster, without the rows that have a missing or bad cell. A mod's table needs all columns, and its
    /// players after the 53rd are dropped.
    /// </summary>
    public static RosterData ParseTeamRoster(string contents, bool isMods, RosterType rosterType) {
        string[] lines = contents.Split('\n');
        int headers = lines[0].Split(',').Length;
        if (isMods && headers != NUMBER_OF_PLAYER_ATTRIBUTES) {
            WriteToModLog(LogType.ERROR,
                $"Found {headers} headers, should be {NUMBER_OF_PLAYER_ATTRIBUTES}.  Columns should be in this order:");
            WriteToModLog(LogType.ERROR, "     " + RosterHeader);
            WriteToModLog(LogType.ERROR, "     Using an automatically generated roster instead");
            return TeamResourcesManager.GenerateTeamRoster();
        }

        var players = new List<PlayerData>();
        foreach (var (number, line, cells) in Rows(lines)) {
            if (ReadPlayer(cells) is not { } player) {
                string message = $"Could not process one of the players. Error on line {number} : '{line.Trim()}'";
                if (isMods) WriteToModLog(LogType.ERROR, message);
                else World.Current.Log.Warning(message);
                continue;
            }
            player.IndexOnTeam = players.Count;
            players.Add(player);
        }

        if (isMods && players.Count < NUMBER_OF_PLAYERS_ON_ROSTER)
            WriteToModLog(LogType.ERROR, $"Not enough players in ROSTER.CSV.  Only found {players.Count} players!");
        if (isMods && players.Count > NUMBER_OF_PLAYERS_ON_ROSTER) {
            WriteToModLog(LogType.WARNING,
                $"Found too many players in ROSTER.CSV.  Found {players.Count} players, discarding the extras.");
            players.RemoveRange(NUMBER_OF_PLAYERS_ON_ROSTER, players.Count - NUMBER_OF_PLAYERS_ON_ROSTER);
        }
        return new RosterData([.. players], rosterType);
    }

    /// <summary>
    /// Reads the coaches, whose rows are in the order of the staff positions. One bad row gives a generated staff. In a
    /// mod, so does a missing one.
    /// </summary>
    public static CoachData?[] ParseCoachingStaffCSVFile(string contents, bool isMods) {
        const string staffReplaced = "    Using an auto-generated coaching staff instead";
        string[] lines = contents.Split('\n');
        if (isMods && lines[0].Split(',').Length != StaffColumns)
            return GenerateStaff("    " + StaffHeader, staffReplaced);

        var staff = new CoachData?[NUMBER_OF_COACHES_ON_TEAM];
        int found = 0;
        foreach (var (number, line, cells) in Rows(lines)) {
            if (ReadCoach(cells) is not { } coach) {
                string message = $"Could not process one of the coaches. Error on line {number} : '{line.Trim()}'";
                if (isMods) return GenerateStaff(message, staffReplaced);
                World.Current.Log.Error(message);
                return GenerateStaff();
            }
            if (found < staff.Length) {
                coach.CoachPosition = (CoachPositions)found;
                staff[found] = coach;
            }
            found++;
        }

        if (isMods && found < staff.Length) {
            string message = $"Not enough coaches in COACHINGSTAFF.CSV.  Only found {found} players! "
                + $"There should be {staff.Length}.";
            return GenerateStaff(message, staffReplaced);
        }
        if (isMods && found > staff.Length)
            WriteToModLog(LogType.WARNING,
                $"Found too many coaches in COACHINGSTAFF.CSV.  Found {found} players, discarding the extras.");
        return staff;
    }

    static CoachData[] GenerateStaff(params string[] errors) {
        foreach (string error in errors) WriteToModLog(LogType.ERROR, error);
        return TeamResourcesManager.GenerateCoachClass(SINGLE_COACHING_STAFF);
    }

    static void WriteToModLog(LogType type, string message) => TeamModManager.TeamModsLogger?.Log(type, message);

    /// <summary>The rows below the header, without the empty ones. The first one has number 1.</summary>
    static IEnumerable<(int Number, string Line, string[] Cells)> Rows(string[] lines) {
        for (int i = 1; i < lines.Length; i++) {
            string[] cells = lines[i].Split(',');
            if (cells.Length > 1) yield return (i, lines[i], [.. cells.Select(AssetManager.TrimString)]);
        }
    }

    /// <summary>
    /// The cells as numbers, with 0 for columns of text. Null if a cell is missing, or holds text in place of a number.
    /// </summary>
    static int[]? ParseNumbers(string[] cells, int columns, ReadOnlySpan<int> textColumns) {
        if (cells.Length < columns) return null;
        int[] numbers = new int[columns];
        for (int i = 0; i < columns; i++)
            if (!textColumns.Contains(i) && !AssetManager.TryParseInt(cells[i], out numbers[i])) return null;
        return numbers;
    }

    static PlayerData? ReadPlayer(string[] cells) {
        if (ParseNumbers(cells, NUMBER_OF_PLAYER_ATTRIBUTES, textColumns: [0, 1, 2, 7]) is not { } n) return null;
        return new PlayerData {
            FirstName = cells[1].ToUpperInvariant(),
            LastName = cells[2].ToUpperInvariant(),
            SkinColor = n[3],
            Number = n[4],
            Height = n[5],
            Weight = n[6],
            PlayerPosition = TeamData.GetPositionFromString(cells[7]),
            Speed = n[8],
            TackleBreaking = n[9],
            Fumbling = n[10],
            Catching = n[11],
            Blocking = n[12],
            ThrowAccuracy = n[13],
            KickPower = n[14],
            KickAccuracy = n[15],
            BlockBreaking = n[16],
            Tackling = n[17],
            ThrowPower = n[18],
            Fitness = n[19],
            Awareness = n[20],
            Agility = n[21],
            Coverage = n[22],
            HitPower = n[23],
            Endurance = n[24],
            Visor = n[25],
            Sleeves = n[26],
            Bands = n[27],
            Wraps = n[28],
            Age = n[29],
            Potential = n[30],
            PortraitID = n[31],
            Discipline = n[32],
        };
    }

    static CoachData? ReadCoach(string[] cells) {
        if (ParseNumbers(cells, StaffColumns, textColumns: [0, 1, 2]) is not { } n) return null;
        return new CoachData {
            FirstName = cells[1].ToUpperInvariant(),
            LastName = cells[2].ToUpperInvariant(),
            Skin = n[3],
            Portrait = n[4],
            Age = n[5],
            Experience = n[6],
            Offense = n[7],
            Defense = n[8],
            Evaluation = n[9],
            Motivation = n[10],
            Development = n[11],
            Discipline = n[12],
            Badge1 = n[13],
            Badge2 = n[14],
            Badge3 = n[15],
            Badge4 = -1,
            Potential = n[16],
        };
    }
}
