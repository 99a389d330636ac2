namespace OrvoFootball;

/// <summary>The numbers that stand for the weather, also in saved settings.</summary>
public static class Weather {
    public const int Clear = 0, Rain = 1, Snow = 2;
}
