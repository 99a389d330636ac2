using Orvo;

namespace OrvoFootball.Tests;

public class CustomPlaybookTests {
    const string Offense = "Name=My Book\nType=Offense\n";
    const string Defense = "Name=Wall\nType=Defense\n";
    const string NoPrefix = "is no formation";
    const string Across = "Found two of the same formation across lines";
    const string Mixed = "Found two different prefixes within the same line";
    const string Twice = "Found two of the same sub-formation within the same line";
    const string NoOffense = "Did not find a matching offensive sub-formation";
    const string NoDefense = "Did not find a matching defensive sub-formation";

    static CustomPlaybook Read(string text) => new([.. AssetManager.ReadPairs(text.Split('\n'))]);

    /// <summary><c>expected</c> leaves out the formations that every playbook has.</summary>
    [Theory]
    [InlineData(Offense + "Formation1=SH00", "shotgunPlays_Normal")]
    [InlineData(Offense + "Formation1=SH00 ,SH01\r\n", "shotgunPlays_Normal", "shotgunPlays_NormalYFlex")]
    [InlineData(Offense + "Formation2=IF00\n# Formation=PI00\nFormation1=\"SH00\"\nFormationDeep=\nformation=EM01",
        "iFormPlays_Normal", "shotgunPlays_Normal")]
    [InlineData(Defense + "Formation1=FT00\nFormation2=NC00", "fourThreePlays", "nickelPlays")]
    [InlineData("Name=Wall\nType=offence\nFormation1=VT00\nFormation2=TF00", "fiveThreePlays", "threeFourPlays")]
    public void FormationsKeepTheOrderInWhichThePlaybookFileListsThem(string text, params string[] expected) {
        using var game = Scenes.Headless();
        var plays = Plays.self;
        var book = Read(text);
        Assert.Equal(text.StartsWith(Offense), book.IsOffense);
        var chosen = expected.Select(name => (FormationData)typeof(Plays).GetField(name)!.GetValue(plays)!);
        FormationData[] all = book.IsOffense
            ? [
                plays.goallinePlays_Heavy, .. chosen,
                plays.hailMaryPlays_Normal, plays.clockManagementPlays, plays.specialOffPlays,
            ]
            : [plays.sixTwoPlays, .. chosen, plays.dimePlays, plays.specialDefPlays];
        Assert.Equal(all, book.Playbook);
    }

    [Theory]
    [InlineData(Offense, "There were not enough formations specified for offense")]
    [InlineData(Offense + "Formation1= ", "There were not enough formations specified for offense")]
    [InlineData(Defense + "Formation1=FT00", "There were not enough formations specified for defense")]
    [InlineData(Offense + "Formation1=SH00,SH01\nFormation2=SH05", Across)]
    [InlineData(Defense + "Formation1=VT00\nFormation2=VT00", Across)]
    [InlineData(Offense + "Formation1=SH00,PI01", Mixed)]
    [InlineData(Offense + "Formation1=SH00, SH01", Mixed)]
    [InlineData(Offense + "Formation1=SH00,SH00", Twice)]
    [InlineData(Offense + "Formation1=SH00,,SH01", NoPrefix)]
    [InlineData(Offense + "Formation1=sh00", NoOffense)]
    [InlineData(Offense + "Formation1=SH11", NoOffense)]
    [InlineData(Defense + "Formation1=VT00\nFormation2=NC01", NoDefense)]
    [InlineData("Name=A=B\nType=Offense\nFormation1=SH00", "Name")]
    [InlineData("Name=A\nFormation1=SH00", "Type")]
    [InlineData(Offense + "Formation1=SH00\nFormation1=PI00", "Formation1")]
    public void AFaultyPlaybookFileIsRefusedWithAReason(string text, string reason) {
        using var game = Scenes.Headless();
        Assert.Contains(reason, Assert.Throws<FormatException>(() => Read(text)).Message);
    }

    [Theory]
    [InlineData("123456789 123456789 1234567890", "123456789 123456789 12345")]
    [InlineData("123456789 123456789 1234 67890", "123456789 123456789 1234")]
    public void APlaybookNameIsCutTo25Characters(string name, string expected) {
        using var game = Scenes.Headless();
        Assert.Equal(expected, Read($"Name={name}\nType=Offense\nFormation1=SH00").Name);
    }
}
