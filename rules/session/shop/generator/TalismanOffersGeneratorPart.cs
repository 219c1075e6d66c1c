namespace Brassfold.Cinderlot.Lib.Model.Shop.Generator;

/// <summary>Generates offers of individual talismans. Some of them can be bought only a limited number of times.</summary>
public sealed class TalismanOffersGeneratorPart(ModelServices services) : GeneratorPart<ShopTalismanOffersMap>(services)
{
    protected override OfferLimitType LimitType => OfferLimitType.Talisman;

    protected override bool StuffTablesPredicate(Player player, ShopTalismanOffersMap row) =>
        HasForgeLevel(player, row.ForgeUnlockLevel) && player.Shop.GetUnitsLeft(row) > 0;

    protected override OfferContent GenerateOfferContent(Player player, ShopTalismanOffersMap row) =>
        OfferContentFactory.Create(row, player, Context);

    protected override int GetQuantity(Player player, ShopTalismanOffersMap row) => 1;

    protected override bool GetIsRepurchasable(ShopTalismanOffersMap row) => false;
}
