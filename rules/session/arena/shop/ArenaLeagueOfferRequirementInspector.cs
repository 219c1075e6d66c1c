namespace Brassfold.Cinderlot.Lib.Model.Arena.Shop;

/// <summary>Checks whether the player's <see cref="Arena.HighestSeasonLeague"/> is at least the required league.</summary>
public sealed class ArenaLeagueOfferRequirementInspector(IStuff stuff) : OfferRequirementInspector<ArenaLeagueOfferRequirement>
{
    private readonly Leagues leagues = new(stuff);

    protected override bool Match(ArenaLeagueOfferRequirement requirement, Player player) =>
        leagues.PriorityOf(player.Arena.HighestSeasonLeague) <= leagues.PriorityOf(requirement.LeagueKey);
}
