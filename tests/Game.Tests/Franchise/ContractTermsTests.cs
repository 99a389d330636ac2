namespace OrvoFootball.Tests;

public class ContractTermsTests {
    [Theory]
    // He accepts 10% less than the 2,000,000 he wants if the length is right. At the full salary any length will do.
    [InlineData(2_000_000, 1_800_000, 6, 0.1f, null)]
    [InlineData(2_000_000, 1_800_000, 7, 0.1f, " or a shorter contract")]
    [InlineData(2_000_000, 1_800_000, 1, 0.1f, " or a longer contract")]
    [InlineData(2_000_000, 2_000_000, 7, 0.1f, null)]
    [InlineData(5_000_000, 4_500_000, 3, 0.1f, null)]
    [InlineData(5_000_000, 4_400_000, 4, 0.1f, "")]
    [InlineData(3_000_000, 2_850_000, 4, 0.05f, null)]
    [InlineData(3_000_000, 2_800_000, 4, 0.05f, "")]
    // Players accept 100,000 less than they want, however little they earn.
    [InlineData(600_000, 500_000, 4, 0.05f, null)]
    public void PlayersAcceptOffersCloseToTheirDemand(int wanted, int offered, int years, float tolerance,
        string? objection) =>
        Assert.Equal(objection, new ContractTerms(offered, years).Objection(new(wanted, 4), tolerance));

    /// <summary>
    /// The team gets back half of this year's salary, and pays 30% of the salary for each later year.
    /// </summary>
    [Theory]
    [InlineData(10_000_000, 3, 5_000_000, 6_000_000)]
    [InlineData(10_000_000, 1, 5_000_000, 0)]
    [InlineData(10_000_000, 0, 0, 0)]
    public void ATeamStillPaysPartOfAReleasedPlayersContract(int salary, int years, int refund,
        int payout) {
        var buyout = Buyout.Of(new PlayerData { Salary = salary, YearsRemainingOnContract = years });
        Assert.Equal(new Buyout(refund, payout), buyout);
        // A team in debt can still release players, as long as that costs nothing.
        Assert.Equal(buyout.Net >= 0, buyout.IsCoveredBy(-1));
        Assert.True(buyout.IsCoveredBy(1_000_000) && !new Buyout(0, 1).IsCoveredBy(0));
    }
}
