namespace OrvoFootball.Tests;

public class OrdinalNumberTests {
    [Fact]
    public void OrdinalNumbersEndInStNdRdOrTh() =>
        Assert.Equal(["1ST", "2ND", "3RD", "4TH", "11TH", "19TH", "23RD", "111TH", "212TH", "221ST", "0TH", "-1TH"],
            new[] { 1, 2, 3, 4, 11, 19, 23, 111, 212, 221, 0, -1 }.Select(Common.GetOrdinalNumberFromInt));
}
