namespace Brassfold.Cinderlot.Lib.Model.Arena.Shop;

/// <summary>Compares the league that an offer asks for with the best one of the player's season.</summary>
public sealed class ArenaLeagueOfferRequirementInspector(IStuff stuff) : OfferRequirementInspector<ArenaLeagueOfferRequirement>
{
    private readonly Leagues leagues = new(stuff);

    protected override bool Match(ArenaLeagueOfferRequirement requirement, Player player) =>
        leagues.PriorityOf(player.Arena.HighestSeasonLeague) <= leagues.PriorityOf(requirement.LeagueKey);
}
