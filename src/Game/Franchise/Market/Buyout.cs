namespace OrvoFootball;

/// <summary>What the end of a running contract brings and costs.</summary>
public readonly record struct Buyout(int Refund, int Payout) {
    const float RefundShare = 0.5f, PayoutShare = 0.3f;

    public int Net => Refund - Payout;

    /// <param name="yearsPaidOut">The years of which a part is due. For players this year is none of them, for coaches it is.</param>
    public static Buyout Of(int salary, int yearsPaidOut) =>
        new((int)MathF.Round(salary * RefundShare), (int)MathF.Round((long)salary * yearsPaidOut * PayoutShare));

    /// <summary>Who has no contract goes for nothing.</summary>
    public static Buyout Of(PlayerData player) =>
        player.YearsRemainingOnContract < 1 ? default : Of(player.Salary, player.YearsRemainingOnContract - 1);

    /// <summary>A team in debt may still let go whoever costs it nothing.</summary>
    public bool IsCoveredBy(int funds) => Net >= 0 || (long)funds + Net >= 0;
}
