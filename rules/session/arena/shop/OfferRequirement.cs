namespace Brassfold.Cinderlot.Lib.Model.Arena.Shop;

/// <summary>A condition for buying an offer. Players who do not meet it may still see the offer.</summary>
public abstract class OfferRequirement
{
    public abstract OfferRequirementType Type { get; }
}

/// <summary>Requires that the player's <see cref="Arena.HighestSeasonLeague"/> is this league or a better one.</summary>
public sealed class ArenaLeagueOfferRequirement(string leagueKey) : OfferRequirement
{
    public string LeagueKey { get; } = leagueKey;

    public override OfferRequirementType Type => OfferRequirementType.ArenaLeague;
}
