namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>Counts how many units of a gold offer the player has bought in a period. The first purchase starts the period.</summary>
public sealed class GoldOfferLimit(string key, int countPurchased, TimerInterval timer)
{
    public string Key => key;

    public int CountPurchased { get; set; } = countPurchased;

    public TimerInterval Timer => timer;
}
