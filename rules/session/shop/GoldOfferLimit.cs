namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>
/// Counts how many times the player has bought a gold offer within a limited period. The first purchase starts the period.
/// </summary>
public sealed class GoldOfferLimit(string key, int countPurchased, TimerInterval timer)
{
    public string Key => key;

    public int CountPurchased { get; set; } = countPurchased;

    public TimerInterval Timer => timer;
}
