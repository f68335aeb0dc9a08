namespace Gildrun.Data;

/// <summary>Sums of 32-bit balances, which stop at their limit instead of wrapping round.</summary>
public static class Amounts
{
    public static int Clamp(long amount) => int.CreateSaturating(amount);

    public static int Add(int amount, int more) => Clamp((long)amount + more);
}
