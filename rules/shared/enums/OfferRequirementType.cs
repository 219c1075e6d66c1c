namespace Brassfold.Cinderlot.Model;

/// <summary>The type of a condition that players must meet to buy an offer. The only one is a minimum arena league.</summary>
public enum OfferRequirementType
{
    ArenaLeague = 0,
}
