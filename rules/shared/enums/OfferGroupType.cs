namespace Brassfold.Cinderlot.Model;

/// <summary>Whether the offers of a group appear one after another or together.</summary>
public enum OfferGroupType
{
    Consecutive = 0,
    Simultaneous = 1,
}
