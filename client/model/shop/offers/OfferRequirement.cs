namespace Brassfold.Cinderlot.Model.Shop;

public interface IOfferRequirement
{
    IReadOnlyModelItem<bool> Match { get; }
}

public interface IArenaLeagueOfferRequirement : IOfferRequirement
{
    string LeagueKey { get; }
}

/// <summary>A requirement for buying an offer. The shop sets whether the player meets it.</summary>
public abstract class OfferRequirement : IOfferRequirement
{
    private readonly ModelItem<bool> match = new(false);

    public IReadOnlyModelItem<bool> Match => match;

    public void SetMatch(bool value) => match.Set(value);
}

/// <summary>Requires that the player has reached this arena league or a higher one in the current season.</summary>
public sealed class ArenaLeagueOfferRequirement(string leagueKey) : OfferRequirement, IArenaLeagueOfferRequirement
{
    public string LeagueKey { get; } = leagueKey;
}
