namespace Brassfold.Cinderlot.Lib.Model.Arena.Shop;

/// <summary>Checks whether the player has reached the required league in this season.</summary>
public sealed class ArenaLeagueOfferRequirementInspector(IStuff stuff) : OfferRequirementInspector<ArenaLeagueOfferRequirement>
{
    private readonly Leagues leagues = new(stuff);

    protected override bool Match(ArenaLeagueOfferRequirement requirement, Player player) =>
        leagues.PriorityOf(player.Arena.HighestSeasonLeague) <= leagues.PriorityOf(requirement.LeagueKey);
}
