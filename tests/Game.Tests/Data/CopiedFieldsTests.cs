using System.Text.RegularExpressions;

namespace OrvoFootball.Tests;

/// <summary>Values that are copied from one record to another must arrive in the field of the same name.</summary>
public sealed class CopiedFieldsTests : IDisposable {
    readonly World game = Scenes.Headless();
    public void Dispose() => game.Dispose();

    [Fact]
    public void RosterRatingsAreCopiedToThePlayerOnTheField() {
        var player = OwnValues.Give(new PlayerData { PlayerPosition = Position.WR });
        var onField = game.Always.Add(new PlayerAI());
        player.TransferAttributes(onField, null!, new UniformConfig(), UniformAssetType.USER);

        // PlayerAI calls ThrowPower throwingPower.
        static string Plain(string name) => name.Replace("ing", "").ToLowerInvariant();
        var record = OwnValues.Read(player).ToDictionary(field => Plain(field.Key), field => field.Value);
        var arrived = OwnValues.Read(onField).Where(field => record.ContainsKey(Plain(field.Key))).ToList();
        Assert.Equal(25, arrived.Count);
        Assert.All(arrived, field => Assert.Equal((field.Key, record[Plain(field.Key)]), (field.Key, field.Value)));
    }

    [Fact]
    public void CopyingAPlayersAttributesCopiesOnlyHisRatingsAndPosition() {
        var player = OwnValues.Give(new PlayerData { PlayerPosition = Position.P });
        var copy = new PlayerData();
        copy.CopyAttributesFrom(player);
        var from = OwnValues.Read(player);
        var fresh = OwnValues.Read(new PlayerData());
        var copied = OwnValues.Read(copy).Where(field => field.Value != fresh[field.Key]).ToList();
        Assert.Equal((20, Position.P), (copied.Count, copy.PlayerPosition));
        Assert.All(copied, field => Assert.Equal((field.Key, from[field.Key]), (field.Key, field.Value)));
    }

    [Fact]
    public void RatingAbbreviationsMatchTheRatingsTheyStandFor() {
        var player = OwnValues.Give(new PlayerData());
        for (int i = 0; i < TeamData.attributeAbbreviations.Count; i++) {
            string name = OwnValues.Read(player).First(field => field.Value == $"{player.GetAttributeByIndex(i)}").Key;
            // Each abbreviation has letters of the name in their order, such as KPW for KickPower.
            string letters = string.Join(".*", TeamData.attributeAbbreviations[i].ToCharArray());
            Assert.Matches(new Regex(letters, RegexOptions.IgnoreCase), name);
        }
    }

    /// <summary>The same holds for the file of the coaches.</summary>
    [Fact]
    public void EachColumnOfARosterFileSetsTheMatchingPlayerAttribute() {
        string[] fields = [
            "", "FirstName", "LastName", "SkinColor", "Number", "Height", "Weight", "",
            "Speed", "TackleBreaking", "Fumbling", "Catching", "Blocking", "ThrowAccuracy", "KickPower",
            "KickAccuracy", "BlockBreaking", "Tackling", "ThrowPower", "Fitness", "Awareness", "Agility",
            "Coverage", "HitPower", "Endurance", "Visor", "Sleeves", "Bands", "Wraps",
            "Age", "Potential", "PortraitID", "Discipline",
        ];
        const int positionColumn = 7;
        string[] cells = [.. fields.Select((_, column) => column == positionColumn ? "WR" : $"{100 + column}")];
        string table = $"{TeamAssetManager.RosterHeader}\n{string.Join(',', cells)}";
        var player = TeamAssetManager.ParseTeamRoster(table, isMods: false, RosterType.MainTeamRoster).GetPlayer(0)!;
        var read = OwnValues.Read(player);
        for (int column = 1; column < fields.Length; column++) {
            if (fields[column] != "")
                Assert.Equal((fields[column], cells[column]), (fields[column], read[fields[column]]));
            Assert.Equal(cells[column], player.GetCharacteristicByIndex(column - 1));
        }

        // In the table of coaches, the columns have the names of the fields.
        string[] headers = [.. Regex.Split(TeamAssetManager.StaffHeader, "  +")
            .Select(header => header.Replace(" ", ""))];
        string staffTable = "\n" + string.Join(',', headers.Select((_, column) => $"{100 + column}"));
        var coach = TeamAssetManager.ParseCoachingStaffCSVFile(staffTable, isMods: false)[0]!;
        var filled = OwnValues.Read(coach)
            .ToDictionary(field => field.Key.Replace("Name", "").ToUpperInvariant(), field => field.Value);
        for (int column = 1; column < headers.Length; column++)
            Assert.Equal((headers[column], $"{100 + column}"), (headers[column], filled[headers[column]]));
    }

    [Fact]
    public void EachUniformSettingIsWrittenUnderItsOwnKey() {
        static string Plain(string name) => Regex.Replace(name.Replace("_", "").ToUpperInvariant(), "SET|HAS|S$", "");
        foreach (string line in Cases.Of(OwnValues.Give(new UniformConfig()).ToText().Split(Environment.NewLine))) {
            string? key = line.Split('=')[0];
            string? field = line.Split('=')[1];
            // Key and field differ only in form: LOGO_ON_HELMET stands for HasLogoOnHelmet.
            Assert.Equal(Plain(key), Plain(field));
        }
    }

    [Fact]
    public void HomeAndAwayTeamsHaveTheirOwnNamesColorsAndUniforms() {
        static Picture Own() => new(1, 1, () => [default]);
        var user = new TeamData(3);
        var comp = new TeamData(5);
        PersistentData.SetUserTeam(user);
        PersistentData.SetCompTeam(comp);
        Picture[] home = [Own(), Own(), Own()];
        Picture[] away = [Own(), Own(), Own()];
        PersistentData.homeHelmet = home[0];
        PersistentData.homeJersey = home[1];
        PersistentData.homePants = home[2];
        PersistentData.awayHelmet = away[0];
        PersistentData.awayJersey = away[1];
        PersistentData.awayPants = away[2];
        PersistentData.homeUniformConfig = new UniformConfig();
        PersistentData.awayUniformConfig = new UniformConfig();
        foreach (bool userIsHome in Cases.Of([true, false])) {
            PersistentData.userIsHome = userIsHome;
            var (host, guest) = userIsHome ? (user, comp) : (comp, user);
            Assert.Equal((host.TeamIndex, guest.TeamIndex),
                (PersistentData.GetHomeTeamIndex(), PersistentData.GetAwayTeamIndex()));
            Assert.Equal((host.GetCity(), guest.GetCity()),
                (PersistentData.GetHomeTeamCity(), PersistentData.GetAwayTeamCity()));
            Assert.Equal((host.GetName(), guest.GetName()),
                (PersistentData.GetHomeTeamName(), PersistentData.GetAwayTeamName()));
            Assert.Equal((host.GetAbbreviation(), guest.GetAbbreviation()),
                (PersistentData.GetHomeTeamAbbreviation(), PersistentData.GetAwayTeamAbbreviation()));
            Assert.Equal((host.GetPrimaryColor(), guest.GetPrimaryColor()),
                (PersistentData.GetHomeBackgroundColor(), PersistentData.GetAwayBackgroundColor()));

            Picture?[] users = [
                PersistentData.GetUserHelmetTexture(),
                PersistentData.GetUserJerseyTexture(),
                PersistentData.GetUserPantTexture(),
            ];
            Picture?[] comps = [
                PersistentData.GetCompHelmetTexture(),
                PersistentData.GetCompJerseyTexture(),
                PersistentData.GetCompPantTexture(),
            ];
            Assert.Equal(userIsHome ? home : away, users);
            Assert.Equal(userIsHome ? away : home, comps);
            Assert.Same(userIsHome ? PersistentData.homeUniformConfig : PersistentData.awayUniformConfig,
                PersistentData.GetUserUniformConfig());
            Assert.Same(userIsHome ? PersistentData.awayUniformConfig : PersistentData.homeUniformConfig,
                PersistentData.GetCompUniformConfig());
        }
    }
}
