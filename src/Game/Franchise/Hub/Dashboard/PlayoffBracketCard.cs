namespace OrvoFootball;

/// <summary>
/// The small playoff bracket. A tier's runs from left to right. Two conferences start at the edges and meet halfway.
/// </summary>
sealed class PlayoffBracketCard {
    const int TierSlots = 14, LeagueSlots = 26;
    const float TierSlotSize = 46, LeagueSlotSize = 34, HalfTierSlot = TierSlotSize / 2;
    static readonly float[] columnLefts = [20, 102, 184];
    /// <summary>
    /// Position of each game of a conference, round by round: its top, and its distance from the left or right edge.
    /// </summary>
    static readonly (float Y, float FromEdge)[] conferenceGames =
        [(96, 0), (224, 0), (352, 0), (160, 50), (288, 50), (224, 100)];

    readonly Element playoffCardTitle_Txt, playoffBracketLogo_Img, tierPlayoffDisplay_GO, nflPlayoffDisplay_GO;
    readonly PlayoffSlot_Card[] playoffSlots_TierStyle, playoffSlots_NFLStyle;
    readonly Drawing lines;

    internal PlayoffBracketCard(Layout card) {
        card.Text(out playoffCardTitle_Txt, "", "caption").At(20, 12).Colored(Theme.Sky);
        Drawing drawn = null!;
        Element logo = null!;
        PlayoffSlot_Card[] tier = [];
        PlayoffSlot_Card[] league = [];
        card.Place(out tierPlayoffDisplay_GO, default, new(384, 512), bracket => {
            bracket.Drawn(out drawn).Sized(384, 512);
            bracket.Picture(out logo, null).Sized(106, 106);
            tier = [.. Enumerable.Range(0, TierSlots)
                .Select(_ => new PlayoffSlot_Card(bracket, TierSlotSize, isTier: true))];
        });
        card.Place(out nflPlayoffDisplay_GO, default, new(384, 512), bracket => {
            bracket.Text("American", "t15").At(20, 56).Colored(Theme.Dim);
            bracket.Text("National", "t15").At(264, 56).Wide(100).Aligned(Align.End).Colored(Theme.Dim);
            bracket.Picture(CareerPictures.Award("orvo_bowl_trophy")).At(137, 96).Sized(110, 110);
            bracket.Text("Orvo\nBowl", "t22").At(92, 328).Wide(200).Aligned(Align.Middle);
            var backgrounds = bracket.Place(default, new(384, 512), _ => { });
            league = [.. Enumerable.Range(0, LeagueSlots)
                .Select(_ => new PlayoffSlot_Card(bracket, LeagueSlotSize, isTier: false))];
            PlaceLeague(new(backgrounds), league);
        });
        lines = drawn;
        playoffBracketLogo_Img = logo;
        playoffSlots_TierStyle = tier;
        playoffSlots_NFLStyle = league;
    }

    // ---- two conferences

    static void PlaceLeague(Layout backgrounds, PlayoffSlot_Card[] places) {
        // In each round the games of the first conference come before those of the second.
        int place = 0;
        int firstGame = 0;
        foreach (int gamesInRound in (int[])[3, 2, 1]) {
            var round = conferenceGames.AsSpan(firstGame, gamesInRound);
            foreach (var (y, fromEdge) in round) PlaceGame(24 + fromEdge, y);
            foreach (var (y, fromEdge) in round) PlaceGame(326 - fromEdge, y);
            firstGame += gamesInRound;
        }
        // The final.
        PlaceGame(175, 224);

        void PlaceGame(float x, float y) {
            backgrounds.Box(Theme.White.WithAlpha(0.06f))
                .At(x - 4, y - 4).Sized(LeagueSlotSize + 8, 2 * LeagueSlotSize + 12);
            places[place++].At(x, y);
            places[place++].At(x, y + LeagueSlotSize + 4);
        }
    }

    internal void ShowLeague(SGD_FranchiseData league) {
        ShowBracket(isTier: false, "PLAYOFFS");
        int[] teams = [
            .. league.playoffsR1_league, .. league.playoffsR2_league,
            .. league.playoffsR3_league, .. league.playoffsR4_league,
        ];
        for (int place = 0; place < teams.Length; place++) playoffSlots_NFLStyle[place].SetInfo(teams[place]);
    }

    void ShowBracket(bool isTier, string title) {
        playoffCardTitle_Txt.Text = title;
        tierPlayoffDisplay_GO.IsShown = isTier;
        nflPlayoffDisplay_GO.IsShown = !isTier;
    }

    // ---- a tier

    /// <param name="tier">The tier whose bracket is shown: the user's, or the one below it if his team has to play
    /// against that tier's champion.</param>
    internal void ShowTier(SGD_FranchiseData league, int tier, Picture? trophy) {
        ShowBracket(isTier: true, $"PLAYOFFS  |  TIER {tier}");
        playoffBracketLogo_Img.Picture = trophy;
        lines.Clear();
        var places = playoffSlots_TierStyle;
        foreach (var place in places) place.HideSlot();
        int seeds = tier == 1 ? 8 : 4;
        // A bracket of four teams is centered on the card.
        float top = seeds == 8 ? 60 : 172;
        float[] first = [.. Enumerable.Range(0, seeds).Select(i => top + i * 54 + i / 2 * 4)];
        float[] second = MiddlesOf(first);
        float[] third = MiddlesOf(second);
        if (seeds == 4) third = [third[0], third[0] + TierSlotSize + 40];
        FillColumn(0, league.GetPlayoffScheduleByTier_R1(tier), firstSlot: 0, first);
        FillColumn(1, league.GetPlayoffScheduleByTier_R2(tier), firstSlot: 8, second);
        int[] last = league.GetPlayoffScheduleByTier_R3(tier);
        // Below tier 1 the champion plays the last team of the tier above.
        FillColumn(2, tier == 1 ? last : [.. last.Reverse()], firstSlot: 12, third);
        DrawLines(0, first);
        DrawLines(1, second);
        DrawLines(2, third);
        float end = (third[0] + third[1]) / 2;
        playoffBracketLogo_Img.At(264, end + HalfTierSlot - 53);
    }

    static float[] MiddlesOf(float[] places) =>
        [.. Enumerable.Range(0, places.Length / 2).Select(i => (places[2 * i] + places[2 * i + 1]) / 2)];

    void FillColumn(int column, int[] teams, int firstSlot, float[] tops) {
        for (int i = 0; i < tops.Length && i < teams.Length; i++) {
            var slot = playoffSlots_TierStyle[firstSlot + i];
            slot.At(columnLefts[column], tops[i]);
            slot.SetInfo(teams[i]);
        }
    }

    /// <summary>Draws lines from each pair of teams to the next round.</summary>
    void DrawLines(int column, float[] tops) {
        float left = columnLefts[column] + TierSlotSize;
        float turn = left + 18;
        void Line(float x, float y, float toX, float toY) => lines.Line(new(x, y), new(toX, toY), 2, Theme.Line);
        for (int i = 0; i + 1 < tops.Length; i += 2) {
            float upper = tops[i] + HalfTierSlot;
            float lower = tops[i + 1] + HalfTierSlot;
            float middle = (upper + lower) / 2;
            Line(left, upper, turn, upper);
            Line(left, lower, turn, lower);
            Line(turn, upper, turn, lower);
            Line(turn, middle, turn + 18, middle);
        }
    }
}
