using Brassfold.Cinderlot.Lib.Model.Arena;
using Brassfold.Cinderlot.Lib.Model.Arena.Shop;

namespace Brassfold.Cinderlot.Lib.Model.Shop.Generator;

/// <summary>Generates the offers of the arena's shop. Some of them may require a better league than the player has reached.</summary>
public sealed class PromoterOffersGeneratorPart(ModelServices services) : GeneratorPart<PromoterShop>(services)
{
    private const string NeverRemoved = "0";

    protected override bool StuffTablesPredicate(Player player, PromoterShop row)
    {
        // Leagues are compared by their priority. The best league has the smallest priority.
        var leagues = new Leagues(Stuff);
        int reached = leagues.PriorityOf(player.Arena.HighestSeasonLeague);
        bool isTooFarAhead = leagues.PriorityOf(row.LeagueTierUnlock) + Stuff.GlobalVariables.Arena.OfferLeagueDeltaMax < reached;
        bool isOutgrown = row.LeagueTierRemove != NeverRemoved && leagues.PriorityOf(row.LeagueTierRemove) >= reached;
        return !isTooFarAhead && !isOutgrown && !SellsKnownDrawing(player, row);
    }

    protected override OfferContent GenerateOfferContent(Player player, PromoterShop row) =>
        OfferContentFactory.Create(row, player, Context);

    protected override int GetQuantity(Player player, PromoterShop row) => row.ItemAmount;

    protected override IEnumerable<OfferRequirement> GetOfferRequirements(PromoterShop row) =>
        [new ArenaLeagueOfferRequirement(row.LeagueTierUnlock)];
}
