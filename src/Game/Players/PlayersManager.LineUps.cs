namespace OrvoFootball;

// Who is on the field when a match begins: the starters of both teams, in their uniforms.
public partial class PlayersManager {
    /// <summary>Turns the eleven men of a side into the starters of its team, and dresses them and the bench.</summary>
    public void CreateTeamPlayers(bool isUserTeam) {
        var side = Sides.Of(isUserTeam);
        var team = side.Team;
        foreach (var player in team.MainRoster.GetPlayers()) if (player is not null) {
            player.OnUserTeam = isUserTeam;
            player.Fatigue = 100;
        }

        var chart = team.TeamDepthChart;
        int[] starters = [
            chart.GetStartingLTIndex(),
            chart.GetStartingLGIndex(),
            chart.GetStartingCIndex(),
            chart.GetStartingRGIndex(),
            chart.GetStartingRTIndex(),
            chart.GetStartingQBIndex(),
            chart.GetStartingRBIndex(),
            chart.GetStartingWRXIndex(),
            chart.GetStartingWRYIndex(),
            chart.GetStartingWRZIndex(),
            chart.GetStartingTEIndex(),
        ];

        // Mod teams may have no uniform.
        var config = side.Uniform ?? new UniformConfig();
        var helmet = side.Helmet!;
        var jersey = side.Jersey!;
        var pants = side.Pants!;
        var lineUp = side.Men;
        // All eleven share one material for their pants, so that it has to be changed only once.
        var pantsMaterial = lineUp[0].uniManager.GetOriginalPantsMaterial().Copy();

        // The user's men begin as the offense, unless the match starts in mid-game with the user on defense.
        bool userAttacks = MatchManager.instance?.currentMatchState != MatchState.UserOnDefense;
        for (int i = 0; i < lineUp.Count; i++) {
            var man = lineUp[i];
            man.uniManager.SetHelmet(config, helmet);
            man.uniManager.SetPantsMaterial(pantsMaterial);
            man.uniManager.SetPants(pants);
            team.MainRoster.TransferAttributes(starters[i], man, jersey, config,
                isUserTeam ? UniformAssetType.USER : UniformAssetType.COMP);
            man.SetPlayerIndex(i);
            man.onOffense = isUserTeam == userAttacks;
        }

        (side.IsHome ? homeSideline : awaySideline)?.Init(team, isUserTeam);
    }

    /// <summary>Both teams stand beside the field and look at it.</summary>
    public void SetPlayersForPregame() {
        PlaceAtSideline(curUserScriptRef, -FieldManager.OUT_OF_BOUNDS, 90);
        PlaceAtSideline(curCompScriptRef, FieldManager.OUT_OF_BOUNDS, -90);
    }

    static void PlaceAtSideline(List<PlayerAI> lineUp, float x, float heading) {
        const float firstSpotZ = 15, rowLength = 18;
        var dice = World.Current.Dice;
        for (int i = 0; i < lineUp.Count; i++) {
            float spotX = x + dice.Float(0, 1);
            float spotZ = firstSpotZ + i * rowLength / lineUp.Count + dice.Float(0, 1);
            lineUp[i].SetPosition(new(spotX, 0, spotZ));
            lineUp[i].SetRotation(new Vector3(0, heading + dice.Float(-10, 10), 0));
        }
    }
}
