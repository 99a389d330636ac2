namespace OrvoFootball.Tools.League;

/// <summary>
/// Builds a roster in the order that a new depth chart expects. Stars, starters and backups give the team the strengths
/// that the teams' table asks for, with the kinds of players that suit its style.
/// </summary>
sealed class RosterMaker(NameBook names) {
    readonly Dictionary<string, Row> roles = Row.Read("roles.tsv").ToDictionary(role => role["role"]);
    readonly ILookup<string, Row> builds = Row.Read("builds.tsv").ToLookup(build => build["position"]);

    /// <summary>
    /// Roster spots of each position with their roles, the best first: so the depth chart picks the right starters.
    /// </summary>
    static readonly (string Position, string ThreeFour, string FourThree)[] Places = [
        ("QB", "0:QB 30:QB 50:QB", ""),
        ("RB", "1:RB 31:RB 48:RB", ""),
        ("FB", "2:FB", ""),
        ("WR", "3:WRX 4:WRZ 5:WRY 6:WRX 7:WRY 33:WRZ", ""),
        ("TE", "8:TE 35:TE2 32:TE", ""),
        ("OL", "9:T 13:T 11:C 10:G 12:G 34:T 36:G 37:C 38:T", ""),
        ("DL", "14:END 15:NT 16:END 17:DE 39:NT 40:END 41:DT 42:DE", "14:DE 15:DT 16:DT 17:DE 39:DE 40:DT 41:DE 42:NT"),
        ("LB", "18:OLB 21:OLB 19:ILB 20:ILB 43:OLB 44:ILB 49:SLB", "18:WLB 19:ILB 20:SLB 21:ILB 43:WLB 44:SLB 49:ILB"),
        ("DB", "22:CB 25:CB 23:SS 24:FS 26:NB 27:CB 46:FS 47:SS", ""),
        ("K", "28:K", ""),
        ("P", "29:P", ""),
    ];

    /// <summary>Players for the last three spots (45, 51 and 52), where the team's style needs them.</summary>
    static string LastPlaces(int runShare, bool threeFour) {
        if (runShare >= 57) return "RB:RB TE:TE2 LB:ILB";
        if (runShare <= 38) return "WR:WRY WR:WRX DB:CB";
        return threeFour ? "WR:WRX LB:OLB DB:CB" : "WR:WRX DL:DT DB:CB";
    }

    public PlayerData[] Make(Row team, Row style, int runShare, Dice dice) {
        bool threeFour = team["defensive_playbook"] == "THREE FOUR";
        var places = new Dictionary<string, List<(int Row, string Role)>>();
        foreach (var (position, inThreeFour, inFourThree) in Places) {
            string spots = threeFour || inFourThree == "" ? inThreeFour : inFourThree;
            places[position] = [.. spots.Split(' ')
                .Select(spot => spot.Split(':'))
                .Select(spot => (int.Parse(spot[0]), spot[1]))];
        }
        foreach (var (row, place) in new[] { 45, 51, 52 }.Zip(LastPlaces(runShare, threeFour).Split(' '))) {
            string[] words = place.Split(':');
            places[words[0]].Add((row, words[1]));
        }

        var levels = Strengths.Levels(team, style, runShare, dice);
        var sketches = new Sketch[TeamAssetManager.NUMBER_OF_PLAYERS_ON_ROSTER];
        foreach (var (position, spots) in places) {
            int[] overalls = Strengths.Overalls(position, levels[position], spots.Count, style, dice);
            for (int i = 0; i < spots.Count; i++) {
                bool isBackup = i >= Strengths.StartersOf(position);
                var sketch = Draw(spots[i].Role, overalls[i], isBackup, style, dice);
                sketch.Become(overalls[i]);
                sketches[spots[i].Row] = sketch;
            }
        }
        KeepFullbackInPlace(sketches, places["RB"]);
        Tune(team, sketches, dice);
        GiveIdentities(sketches, style, dice);
        new Units(team, sketches, places).Fit();
        return [.. sketches.Select(sketch => sketch.Player)];
    }

    Sketch Draw(string roleName, int overall, bool isBackup, Row style, Dice dice) {
        var role = roles[roleName];
        string position = role["position"];
        bool lastsLong = position is "QB" or "K" or "P";
        int age;
        if (isBackup && dice.Int(0, 100) < 60) {
            age = dice.Int(21, 25);
        } else {
            float drawn = dice.Around(lastsLong ? 29 : 27, lastsLong ? 4.2f : 2.8f);
            age = (int)Math.Clamp(MathF.Round(drawn), 21, lastsLong ? 41 : 35);
        }
        // The best players need a few years to get that good.
        int youngest = overall switch {
            >= 90 => 24,
            >= 85 => 23,
            >= 80 => 22,
            _ => 21,
        };
        age = Math.Max(age, youngest);
        int roomToGrow = age switch {
            <= 23 => dice.Int(6, 21),
            <= 25 => dice.Int(3, 14),
            <= 28 => dice.Int(0, 7),
            _ => dice.Int(-3, 4),
        };

        string wanted = style.Words("builds")
            .Select(build => build.Split(':'))
            .FirstOrDefault(build => build[0] == position)?[1] ?? "";
        var build = dice.Int(0, 100) < 25 || roleName == "FB"
            ? null
            : dice.Pick([.. builds[position]], b => b["build"] == wanted ? 4 : 1);
        return new Sketch(role, build, age, roomToGrow, dice);
    }

    /// <summary>
    /// The game makes the second-best runner the fullback, so no backup may be rated above the fullback.
    /// </summary>
    public static void KeepFullbackInPlace(Sketch[] sketches, List<(int Row, string Role)> runners) {
        var fullback = sketches[2];
        while (fullback.Player.GetOverall() >= sketches[1].Player.GetOverall()) fullback.Become(fullback.Overall - 1);
        foreach (var (row, _) in runners.Skip(1)) {
            if (sketches[row].Overall >= fullback.Player.GetOverall())
                sketches[row].Become(fullback.Player.GetOverall() - 1 - row % 4);
        }
    }

    /// <summary>
    /// Makes single starters a little better or worse until the game calculates the strengths that the table asks for.
    /// </summary>
    static void Tune(Row team, Sketch[] sketches, Dice dice) {
        var data = new TeamData {
            MainRoster = new RosterData([.. sketches.Select(sketch => sketch.Player)], RosterType.MainTeamRoster)
        };
        void Reach(int wanted, Func<int> rating, int[] rows) {
            for (int i = 0; i < 200 && rating() != wanted; i++) {
                var sketch = sketches[dice.Pick(rows)];
                sketch.Become(sketch.Overall + Math.Sign(wanted - rating()));
            }
        }
        Reach(team.Int("offense"), data.GetTeamRating_OFF, [0, 1, 3, 4, 5, 8, 9, 10, 11, 12, 13]);
        Reach(team.Int("defense"), data.GetTeamRating_DEF, [14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24, 25]);
        if (Math.Abs(data.GetTeamRating_SPC() - team.Int("special_teams")) > 2)
            Reach(team.Int("special_teams"), data.GetTeamRating_SPC, [28, 29]);
    }

    void GiveIdentities(Sketch[] sketches, Row style, Dice dice) {
        var numbers = new HashSet<int>();
        var portraits = new HashSet<(int, int)>();
        for (int i = 0; i < sketches.Length; i++) {
            var player = sketches[i].Player;
            player.IndexOnTeam = i;
            (player.FirstName, player.LastName, player.SkinColor) = names.Next(dice, style.Words("people"));
            do {
                player.Number = PlayerCreator.GetJerseyNumberByPosition(player.PlayerPosition);
            } while (!numbers.Add(player.Number));
            do {
                player.PortraitID = PlayerCreator.GetPortrait();
            } while (!portraits.Add((player.SkinColor, player.PortraitID)));
            player.Sleeves = PlayerCreator.GetSleeves();
            player.Wraps = PlayerCreator.GetWraps();
            player.Visor = PlayerCreator.GetVisor();
            player.Bands = PlayerCreator.GetBands();
        }
    }
}
