/*
 * Builds a card with two sections on the same spot, the next game and the season summary, of which
 * one is visible at a time. The constructor creates both up front through BuildSide, with empty
 * texts and no pictures. ShowNextGame and ShowSummary then each switch to their section with
 * ShowSection and fill its elements, passing every team through Show. Either can be called again
 * at any time, since each sets all the texts and pictures of its own section.
 */
namespace OrvoFootball;

/// <summary>The user's next game, or, once there is none, how the season went.</summary>
sealed class MatchupCard {
    static readonly Vector2 Size = new(784, 240);
    /// <summary>
    /// Two sides of 388 on a card of 784 leave a gap of 8 between them: the left one covers 0 to
    /// 388, the right one 396 to 784.
    /// </summary>
    const float SideWidth = 388, LogoSize = 176;

    /// <summary>One team on the card: its logo, abbreviation and record.</summary>
    readonly record struct Side(Element Background, Element Logo, Element Team, Element Record);

    internal readonly Element matchupActiveSeasonSection_GO, matchupInactiveSeasonSection_GO, matchupTitle_Txt,
        seasonWeek_Txt, seasonSummary_Txt, lastGame_Txt;
    readonly Element tierLogo_Img, summaryTierLogo_Img, summaryTitle_Txt;
    readonly Side home, away, user;

    internal MatchupCard(Layout card) {
        // The lambdas below can't assign readonly fields, so they fill these locals, which are
        // copied to the fields at the end. This relies on Place running its lambda before it
        // returns; otherwise the fields would keep null.
        Element title = null!;
        Element week = null!;
        Element summary = null!;
        Element logo = null!;
        Element summaryLogo = null!;
        Element summaryTitle = null!;
        Element lastGame = null!;
        Side guests = default, hosts = default, own = default;
        card.Place(out matchupActiveSeasonSection_GO, default, Size, next => {
            guests = BuildSide(next, isLeft: true);
            hosts = BuildSide(next, isLeft: false);
            next.Flag(out title, "", Theme.Night, "c17").Colored(Theme.Sky).At(262, 0).Sized(260, 36);
            next.Picture(out logo, null).At(272, 2).Sized(32, 32);
            next.Flag(out week, "", Theme.Night, "h20").At(302, 204).Sized(180, 36);
        });
        card.Place(out matchupInactiveSeasonSection_GO, default, Size, over => {
            own = BuildSide(over, isLeft: true);
            over.Text(out summaryTitle, "", "t18").At(428, 20).Colored(Theme.Sky);
            over.Picture(out summaryLogo, null).At(716, 16).Sized(48, 48);
            // The column puts the last game under the summary, so it moves down when the summary
            // wraps over more lines.
            over.Column(text => {
                text.Text(out summary, "", "t28").Wrapped(330);
                text.Text(out lastGame, "", "h20").Colored(Theme.Soft);
            }).Gap(8).At(428, 72);
        });
        // The summary shows no record, so the abbreviation moves down from 76 to 92 to fill the
        // space. Show still writes the hidden record.
        own.Team.At(216, 92);
        own.Record.IsShown = false;
        matchupTitle_Txt = title;
        seasonWeek_Txt = week;
        tierLogo_Img = logo;
        seasonSummary_Txt = summary;
        lastGame_Txt = lastGame;
        summaryTierLogo_Img = summaryLogo;
        summaryTitle_Txt = summaryTitle;
        home = hosts;
        away = guests;
        user = own;
    }

    /// <summary>
    /// Builds the left side as given and the right side as its mirror image.
    /// </summary>
    static Side BuildSide(Layout on, bool isLeft) {
        Element logo = null!;
        Element team = null!;
        Element record = null!;
        // Mirrors a position within the side. The logo, 24 from the left edge and 176 wide, lands
        // at 388 - 24 - 176 = 188 on the right side, which leaves the same 24 to the right edge.
        float X(float left, float width) => isLeft ? left : SideWidth - left - width;
        on.TeamSide(out var background, new(isLeft ? 0 : Size.X - SideWidth, 0), new(SideWidth, Size.Y), Theme.Panel,
            isLeft ? Leaning.Right : Leaning.Left, side => {
                var align = isLeft ? Align.Start : Align.End;
                side.Picture(out logo, null).At(X(24, LogoSize), 30).Sized(LogoSize, LogoSize)
                    .WithShadow().DropsOldPicture = true;
                side.Text(out team, "", "n64").At(X(216, 140), 76).Wide(140).Aligned(align);
                side.Text(out record, "", "t28").At(X(218, 140), 138).Wide(140).Aligned(align);
            });
        return new(background, logo, team, record);
    }

    /// <summary>
    /// The guests are on the left and the hosts on the right. Both colors are computed from both
    /// teams, with isHome choosing whose color is returned.
    /// </summary>
    internal void ShowNextGame(string week, Picture? tier) {
        var hosts = PersistentData.GetHomeTeamData();
        var guests = PersistentData.GetAwayTeamData();
        ShowSection(isNext: true);
        matchupTitle_Txt.Text = "NEXT GAME";
        seasonWeek_Txt.Text = week;
        tierLogo_Img.Picture = tier;
        Show(home, hosts, TeamColor.Of(hosts, guests, isHome: true));
        Show(away, guests, TeamColor.Of(hosts, guests, isHome: false));
    }

    /// <param name="lastGame">Result of the team's last playoff game; empty if it played none.</param>
    internal void ShowSummary(TeamData team, string title, string text, string lastGame, Picture? tier) {
        ShowSection(isNext: false);
        // Text about a game between two tiers is longer, and needs a smaller style.
        seasonSummary_Txt.Styled(text.Contains('|') ? "h24" : "t28");
        lastGame_Txt.Text = lastGame;
        summaryTitle_Txt.Text = title;
        seasonSummary_Txt.Text = text;
        summaryTierLogo_Img.Picture = tier;
        Show(user, team, TeamColor.Of(team));
    }

    void ShowSection(bool isNext) {
        matchupActiveSeasonSection_GO.IsShown = isNext;
        matchupInactiveSeasonSection_GO.IsShown = !isNext;
    }

    /// <summary>
    /// The team needs its current season's stats, even in the summary where the record is hidden,
    /// because RecordOf reads them without a null check.
    /// </summary>
    static void Show(Side side, TeamData team, TeamColor color) {
        side.Background.Filled(color.Background);
        side.Logo.Picture = team.GetLargeLogo();
        side.Team.Text = team.GetAbbreviation();
        side.Record.Text = TeamStandingItem_Card.RecordOf(team);
        side.Team.Color = side.Record.Color = color.Ink;
    }
}
