namespace Brassfold.Cinderlot.Model;

/// <summary>What an offer can demand of its buyer.</summary>
public enum OfferRequirementType
{
    ArenaLeague = 0,
}
