namespace OrvoFootball.Tests;

public sealed class InjuryTests {
    [Theory]
    [InlineData(0, false, InjuryType.Mild_Concussion)]
    [InlineData(20, false, InjuryType.Dislocated_Shoulder)]
    [InlineData(99, false, InjuryType.Turf_Toe)]
    [InlineData(6, true, InjuryType.Head_Injury)]
    [InlineData(7, true, InjuryType.Neck_Injury)]
    [InlineData(99, true, InjuryType.Foot_Injury)]
    public void ARandomNumberDecidesWhichInjuryAPlayerGets(int roll, bool isGameInjury, InjuryType injury) =>
        Assert.Equal(injury, InjuryManager.DetermineInjuryType(roll, isGameInjury));
}
