namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>Counts the units of a gold offer bought in a window of time, which the first purchase opens.</summary>
public sealed class GoldOfferLimit(string key, int countPurchased, TimerInterval timer)
{
    public string Key => key;

    public int CountPurchased { get; set; } = countPurchased;

    public TimerInterval Timer => timer;
}
