namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A promo code and the period in which players can use it.</summary>
public sealed class PromoCodesKeys : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>The text that players enter to redeem the promo code. Upper and lower case are equal.</summary>
    public string CodePhrase { get; init; } = "";

    public string RewardKey { get; init; } = "";
    public DateTime DateStart { get; init; }
    public DateTime DateEnd { get; init; }
}
