namespace Brassfold.Cinderlot.Lib.Model.Arena.Shop;

/// <summary>What a player must have achieved to buy an offer that everybody sees.</summary>
public abstract class OfferRequirement
{
    public abstract OfferRequirementType Type { get; }
}

/// <summary>The player must have reached a league, or a better one, in this season.</summary>
public sealed class ArenaLeagueOfferRequirement(string leagueKey) : OfferRequirement
{
    public string LeagueKey { get; } = leagueKey;

    public override OfferRequirementType Type => OfferRequirementType.ArenaLeague;
}
