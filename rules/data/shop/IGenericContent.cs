namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The type, amount and rarity of one part of an offer or a subscription reward.</summary>
public interface IGenericContent
{
    string ItemType { get; }
    string ItemKey { get; }
    int ItemAmount { get; }
    RarityEnum ItemRarity { get; }
}
