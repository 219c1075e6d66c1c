namespace Brassfold.Cinderlot.Lib.Model.Shop.Generator;

/// <summary>
/// Generates offers of resources. They are more likely if the player's store is almost empty. Amount and price depend on the size of the
/// store.
/// </summary>
public sealed class ResourceOffersGeneratorPart(ModelServices services) : GeneratorPart<ShopResourcesTable>(services)
{
    private const int SoftPriceStep = 10;

    protected override float CalculateOfferWeightModifier(Player player, ShopResourcesTable row)
    {
        IResourceHolder store = player.ResourcesHolder.Resources[row.ResourceType];

        // Purchases can overfill a store. Without this limit, the weight of the offer could be negative, which would distort the chances of
        // all other offers.
        float fullness = store.Amount >= store.Capacity ? 1 : store.Amount / store.Capacity;
        return (Stuff.GlobalVariables.Shop.NeededResourceArg - 1) * (1 - fullness) + 1;
    }

    protected override OfferContent GenerateOfferContent(Player player, ShopResourcesTable row) =>
        OfferContentFactory.Create(row, row.Amount * player.ResourcesHolder.Resources[row.ResourceType].Capacity);

    protected override Price.Price GenerateOfferPrice(Player player, ShopResourcesTable row)
    {
        StuffBarrackStorage storage = Stuff.Get<StuffBarrackStorage>().Row(player.Manor.Buildings[row.ResourceType].Level);
        int amount = row.Currency == CurrencyEnum.Hard
            ? Mathf.RoundToInt(row.Cost * storage.OfferCostModHard)
            : Mathf.RoundToInt(storage.OfferCostModSoft * row.Cost / SoftPriceStep) * SoftPriceStep;
        return PriceFactory.Create(row.Currency, amount);
    }

    protected override int GetQuantity(Player player, ShopResourcesTable row) => 1;

    protected override bool GetIsRepurchasable(ShopResourcesTable row) => false;
}
