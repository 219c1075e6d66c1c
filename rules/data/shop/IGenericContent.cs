namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One piece of the content of an offer or of a subscription's reward.</summary>
public interface IGenericContent
{
    string ItemType { get; }
    string ItemKey { get; }
    int ItemAmount { get; }
    RarityEnum ItemRarity { get; }
}
