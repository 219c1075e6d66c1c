namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One item of an offer or of a subscription reward.</summary>
public interface IGenericContent
{
    string ItemType { get; }
    string ItemKey { get; }
    int ItemAmount { get; }
    RarityEnum ItemRarity { get; }
}
