namespace Brassfold.Cinderlot.Model;

/// <summary>Whether players can buy only the first available offer of a group, or each of them.</summary>
public enum OfferGroupType
{
    Consecutive = 0,
    Simultaneous = 1,
}
