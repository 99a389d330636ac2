/*
 * Opens the windows for contracts, free agents and trades by handing lists of steps to Career,
 * which starts a new franchise for each view. Expire prepares many ended contracts and opens the
 * contract window, so the views that begin with it need no step for that. PutIn returns several
 * steps, which the trade view spreads into its own list. It takes a function instead of a slot,
 * because the slots do not exist until the franchise is running.
 */
namespace OrvoFootball;

public static partial class Views {
    /// <summary>
    /// Contracts, free agents and trades in the first week of a franchise, with many expired contracts.
    /// </summary>
    static Dictionary<string, Action<Scene>> Market() => new() {
        ["Player Contracts"] = scene => Career(scene, Expire),
        ["Player Contract Offer"] = scene => Career(scene,
            Expire,
            f => f.playerContractsManager.ShowContractSection(),
            f => {
                // Lowers the salary forty times and makes the offer in the same step, without a
                // pause between.
                for (int i = 0; i < 40; i++) f.playerContractsManager.offerPanel.DecreaseAnnualSalary();
                f.playerContractsManager.OfferContract();
            }),
        ["Player Release"] = scene => Career(scene, f => f.playerContractsManager.ShowWindow(),
            f => f.playerContractsManager.ShowContractSection(),
            f => f.playerContractsManager.ShowReleaseConfirmationWindow()),
        ["Sign All Players"] = scene => Career(scene, Expire, f => f.playerContractsManager.InitContractSimulation()),
        ["Release All Players"] = scene => Career(scene, Expire,
            f => f.playerContractsManager.ShowReleaseAllPlayersWindow()),
        ["Free Agency"] = scene => Career(scene, f => f.freeAgencyManager.ShowWindow(),
            f => f.freeAgencyManager.players.Positions.ShowPrevPosition()),
        ["Free Agent Offer"] = scene => Career(scene, f => f.freeAgencyManager.ShowWindow(), f => {
            // The funds are cut before the offer is made, so the view shows an offer by a team
            // with little money.
            f.franchiseData.availableFunds = 500_000;
            f.freeAgencyManager.ShowContractSection();
            f.freeAgencyManager.OfferContract();
        }),
        ["Practice Squad"] = scene => Career(scene, f => {
            for (int i = 0; i < 6; i++) {
                var passer = PlayerCreator.CreatePlayer(Position.QB, RosterType.MainTeamRoster);
                f.userTeamData.AddPlayerToPracticeSquad(passer, i);
            }
            // The loop has filled slots 0 to 5, so slot 3 holds a player. He becomes the one
            // injured man among healthy ones.
            var injured = f.userTeamData.PracticeSquad.GetPlayer(3)!;
            injured.CurrentInjury = new(default, "", StartingPosition.None, "", 3, 0);
            f.practiceSquadManager.ShowWindow();
        }, f => f.practiceSquadManager.SendPlayerToActiveRoster()),
        ["Trades"] = scene => Career(scene, [
            f => f.tradesManager.ShowWindow(),
            .. PutIn(f => f.tradesManager.userTradeList[0], isPunter: true),
            .. PutIn(f => f.tradesManager.compTradeList[0], isPunter: false),
            .. PutIn(f => f.tradesManager.compTradeList[1], isPunter: true),
            f => f.tradesManager.userTradeList[1].Button.Press(),
            f => f.tradesManager.ShowDraftPickWindow(),
            f => f.tradesManager.draftSlots[1, 6].Button.Press(),
            f => f.tradesManager.OfferTrade(),
        ]),
        ["Trade Item"] = scene => Career(scene, f => f.tradesManager.ShowWindow(),
            f => f.tradesManager.compTradeList[1].Button.Press()),
        ["Trade Player"] = scene => Career(scene, f => f.tradesManager.ShowWindow(),
            f => f.tradesManager.ShowPlayerSelectWindow()),
        ["Trade Pick"] = scene => Career(scene, f => f.tradesManager.ShowWindow(), f => {
            // The array goes by the team's position in the league, so team index 13 has to be
            // converted first. The pick is marked as traded before the window opens.
            f.franchiseData.tradedDraftPicksYear2[f.GetTeamIndexInLeague(13), 1] = 3;
            f.tradesManager.ShowDraftPickWindow();
        }),
    };

    /// <summary>Steps that put the team's best punter or quarterback into a trade.</summary>
    static Action<FranchiseManager>[] PutIn(Func<FranchiseManager, TradeItemSlot> slot, bool isPunter) => [
        f => slot(f).Button.Press(),
        f => f.tradesManager.ShowPlayerSelectWindow(),
        f => {
            // The selection opens at the quarterbacks, and one step back from there leads to the
            // punters.
            if (isPunter) f.tradesManager.players.Positions.ShowPrevPosition();
            f.tradesManager.AddPlayerToTrade();
        },
    ];

    static void Expire(FranchiseManager franchise) {
        // OfType also drops empty roster slots, so the loop needs no check for null.
        foreach (var player in franchise.userTeamData.MainRoster.GetPlayers().OfType<PlayerData>()) {
            // Ends every third contract by index, those of players 0, 3, 6 and so on, so the list
            // mixes expired and running ones.
            if (player.IndexOnTeam % 3 == 0) player.YearsRemainingOnContract = 0;
        }
        // Opens last, so that the window already counts the expired contracts.
        franchise.playerContractsManager.ShowWindow();
    }
}
