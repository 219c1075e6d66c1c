namespace Brassfold.Cinderlot.Lib.Model.Shop.Generator;

/// <summary>Generates offers that match the level of the tavern.</summary>
public sealed class BarOffersGeneratorPart(ModelServices services) : GeneratorPart<ShopBarOffersTable>(services)
{
    protected override bool StuffTablesPredicate(Player player, ShopBarOffersTable row) =>
        row.TavernLevelUnlock <= player.Tavern.Level && player.Tavern.Level < row.TavernLevelLock;

    protected override OfferContent GenerateOfferContent(Player player, ShopBarOffersTable row) =>
        OfferContentFactory.Create(row, player, Context);

    protected override int GetQuantity(Player player, ShopBarOffersTable row) => row.ItemAmount;
}
