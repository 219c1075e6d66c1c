namespace Brassfold.Cinderlot.Model;

/// <summary>The type of a condition that players must meet to buy an offer.</summary>
public enum OfferRequirementType
{
    ArenaLeague = 0,
}
