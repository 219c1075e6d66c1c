namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A condition that players must meet to get a special offer. It compares a property of the player with a value.</summary>
public sealed class ShopSpecialOffersCustomEventMap : BaseItem
{
    [Indexed]
    public string Key { get; init; } = "";

    public string Property { get; init; } = "";
    public string Condition { get; init; } = "";
    public string Value { get; init; } = "";
}
