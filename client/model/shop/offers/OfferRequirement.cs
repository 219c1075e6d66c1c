namespace Brassfold.Cinderlot.Model.Shop;

public interface IOfferRequirement
{
    IReadOnlyModelItem<bool> Match { get; }
}

public interface IArenaLeagueOfferRequirement : IOfferRequirement
{
    string LeagueKey { get; }
}

/// <summary>What a buyer must have reached. The dealer says whether he has.</summary>
public abstract class OfferRequirement : IOfferRequirement
{
    private readonly ModelItem<bool> match = new(false);

    public IReadOnlyModelItem<bool> Match => match;

    public void SetMatch(bool value) => match.Set(value);
}

/// <summary>Asks for a league of the arena, or a better one.</summary>
public sealed class ArenaLeagueOfferRequirement(string leagueKey) : OfferRequirement, IArenaLeagueOfferRequirement
{
    public string LeagueKey { get; } = leagueKey;
}
