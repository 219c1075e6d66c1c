namespace Brassfold.Cinderlot.Lib.Model.Shop.Generator;

/// <summary>Generates offers of chests. The player can buy only a limited number in each period.</summary>
public sealed class GoldOffersGeneratorPart(ModelServices services) : GeneratorPart<ShopGoldOffers>(services)
{
    protected override OfferLimitType LimitType => OfferLimitType.Gold;

    protected override OfferContent GenerateOfferContent(Player player, ShopGoldOffers row) =>
        OfferContentFactory.Create(row, player, Context);

    protected override int GetQuantity(Player player, ShopGoldOffers row) => player.Shop.GetUnitsForRefill(row);
}
