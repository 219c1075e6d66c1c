namespace Brassfold.Cinderlot.Lib.Model.Shop.Generator;

/// <summary>Offers as many of the best chests as their purchase windows have left.</summary>
public sealed class GoldOffersGeneratorPart(ModelServices services) : GeneratorPart<ShopGoldOffers>(services)
{
    protected override OfferLimitType LimitType => OfferLimitType.Gold;

    protected override OfferContent GenerateOfferContent(Player player, ShopGoldOffers row) =>
        OfferContentFactory.Create(row, player, Context);

    protected override int GetQuantity(Player player, ShopGoldOffers row) => player.Shop.GetUnitsForRefill(row);
}
