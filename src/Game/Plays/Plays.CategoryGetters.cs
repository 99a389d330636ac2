using static OrvoFootball.PlayConcept;

namespace OrvoFootball;

// The lists from which the computer calls plays: one for each kind of play, and on defense for each distance to go.
public partial class Plays {
    public IReadOnlyList<PlayDataOff> GetPlayCategory_InsideRun(bool isPlayerOne) =>
        Category(Kind.InsideRun, isPlayerOne);
    public IReadOnlyList<PlayDataOff> GetPlayCategory_OutsideRun(bool isPlayerOne) =>
        Category(Kind.OutsideRun, isPlayerOne);
    public IReadOnlyList<PlayDataOff> GetPlayCategory_ShortPass(bool isPlayerOne) =>
        Category(Kind.ShortPass, isPlayerOne);
    public IReadOnlyList<PlayDataOff> GetPlayCategory_MidPass(bool isPlayerOne) => Category(Kind.MidPass, isPlayerOne);
    public IReadOnlyList<PlayDataOff> GetPlayCategory_DeepPass(bool isPlayerOne) =>
        Category(Kind.DeepPass, isPlayerOne);
    public IReadOnlyList<PlayDataOff> GetPlayCategory_ScreenPass(bool isPlayerOne) =>
        Category(Kind.ScreenPass, isPlayerOne);
    public IReadOnlyList<PlayDataOff> GetPlayCategory_PlayAction(bool isPlayerOne) =>
        Category(Kind.PlayAction, isPlayerOne);

    public IReadOnlyList<PlayDataDef> GetPlayCategory_ManCoverage_Goalline(bool isPlayerOne) =>
        Category(Man_Coverage, Distance.Goalline, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_ManCoverage_Close(bool isPlayerOne) =>
        Category(Man_Coverage, Distance.Close, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_ManCoverage_Short(bool isPlayerOne) =>
        Category(Man_Coverage, Distance.Short, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_ManCoverage_Medium(bool isPlayerOne) =>
        Category(Man_Coverage, Distance.Medium, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_ManCoverage_Long(bool isPlayerOne) =>
        Category(Man_Coverage, Distance.Long, isPlayerOne);

    public IReadOnlyList<PlayDataDef> GetPlayCategory_ManZoneDouble_Goalline(bool isPlayerOne) =>
        Category(Man_Zone_Double, Distance.Goalline, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_ManZoneDouble_Close(bool isPlayerOne) =>
        Category(Man_Zone_Double, Distance.Close, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_ManZoneDouble_Short(bool isPlayerOne) =>
        Category(Man_Zone_Double, Distance.Short, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_ManZoneDouble_Medium(bool isPlayerOne) =>
        Category(Man_Zone_Double, Distance.Medium, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_ManZoneDouble_Long(bool isPlayerOne) =>
        Category(Man_Zone_Double, Distance.Long, isPlayerOne);

    public IReadOnlyList<PlayDataDef> GetPlayCategory_Cover2_Goalline(bool isPlayerOne) =>
        Category(Cover_Two, Distance.Goalline, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_Cover2_Close(bool isPlayerOne) =>
        Category(Cover_Two, Distance.Close, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_Cover2_Short(bool isPlayerOne) =>
        Category(Cover_Two, Distance.Short, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_Cover2_Medium(bool isPlayerOne) =>
        Category(Cover_Two, Distance.Medium, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_Cover2_Long(bool isPlayerOne) =>
        Category(Cover_Two, Distance.Long, isPlayerOne);

    public IReadOnlyList<PlayDataDef> GetPlayCategory_Cover3_Goalline(bool isPlayerOne) =>
        Category(Cover_Three, Distance.Goalline, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_Cover3_Close(bool isPlayerOne) =>
        Category(Cover_Three, Distance.Close, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_Cover3_Short(bool isPlayerOne) =>
        Category(Cover_Three, Distance.Short, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_Cover3_Medium(bool isPlayerOne) =>
        Category(Cover_Three, Distance.Medium, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_Cover3_Long(bool isPlayerOne) =>
        Category(Cover_Three, Distance.Long, isPlayerOne);

    public IReadOnlyList<PlayDataDef> GetPlayCategory_Cover4_Goalline(bool isPlayerOne) =>
        Category(Cover_Four, Distance.Goalline, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_Cover4_Close(bool isPlayerOne) =>
        Category(Cover_Four, Distance.Close, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_Cover4_Short(bool isPlayerOne) =>
        Category(Cover_Four, Distance.Short, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_Cover4_Medium(bool isPlayerOne) =>
        Category(Cover_Four, Distance.Medium, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_Cover4_Long(bool isPlayerOne) =>
        Category(Cover_Four, Distance.Long, isPlayerOne);

    public IReadOnlyList<PlayDataDef> GetPlayCategory_ManBlitz_Goalline(bool isPlayerOne) =>
        Category(Man_Blitz, Distance.Goalline, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_ManBlitz_Close(bool isPlayerOne) =>
        Category(Man_Blitz, Distance.Close, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_ManBlitz_Short(bool isPlayerOne) =>
        Category(Man_Blitz, Distance.Short, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_ManBlitz_Medium(bool isPlayerOne) =>
        Category(Man_Blitz, Distance.Medium, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_ManBlitz_Long(bool isPlayerOne) =>
        Category(Man_Blitz, Distance.Long, isPlayerOne);

    public IReadOnlyList<PlayDataDef> GetPlayCategory_ZoneBlitz_Goalline(bool isPlayerOne) =>
        Category(Zone_Blitz, Distance.Goalline, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_ZoneBlitz_Close(bool isPlayerOne) =>
        Category(Zone_Blitz, Distance.Close, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_ZoneBlitz_Short(bool isPlayerOne) =>
        Category(Zone_Blitz, Distance.Short, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_ZoneBlitz_Medium(bool isPlayerOne) =>
        Category(Zone_Blitz, Distance.Medium, isPlayerOne);
    public IReadOnlyList<PlayDataDef> GetPlayCategory_ZoneBlitz_Long(bool isPlayerOne) =>
        Category(Zone_Blitz, Distance.Long, isPlayerOne);
}
