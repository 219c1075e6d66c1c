namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A promo code and the period in which it is accepted.</summary>
public sealed class PromoCodesKeys : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>What players type, in capitals or not.</summary>
    public string CodePhrase { get; init; } = "";

    public string RewardKey { get; init; } = "";
    public DateTime DateStart { get; init; }
    public DateTime DateEnd { get; init; }
}
