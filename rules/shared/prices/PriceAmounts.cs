namespace Brassfold.Cinderlot.Model.Shared;

public static class PriceAmounts
{
    /// <summary>So many times an amount, cut toward zero; none if that is too much to count.</summary>
    /// <remarks>In single precision on both ends: the price shown must be the price charged, also where both are one off.</remarks>
    public static int? Times(int amount, float factor)
    {
        float product = amount * factor;
        return Math.Abs((double)product) <= int.MaxValue ? (int)product : null;
    }
}
