namespace OrvoFootball;

/// <summary>Dollars that the team gets back, and must pay, when it ends a contract early.</summary>
public readonly record struct Buyout(int Refund, int Payout) {
    const float RefundShare = 0.5f, PayoutShare = 0.3f;

    public int Net => Refund - Payout;

    /// <param name="yearsPaidOut">
    /// Years for which a share of the salary is paid out. This year counts for coaches, but not for players.
    /// </param>
    public static Buyout Of(int salary, int yearsPaidOut) =>
        new((int)MathF.Round(salary * RefundShare), (int)MathF.Round((long)salary * yearsPaidOut * PayoutShare));

    /// <summary>Releasing a player without a contract costs nothing.</summary>
    public static Buyout Of(PlayerData player) =>
        player.YearsRemainingOnContract < 1 ? default : Of(player.Salary, player.YearsRemainingOnContract - 1);

    /// <summary>Even a team in debt may release a man if that costs it nothing.</summary>
    public bool IsCoveredBy(int funds) => Net >= 0 || (long)funds + Net >= 0;
}
