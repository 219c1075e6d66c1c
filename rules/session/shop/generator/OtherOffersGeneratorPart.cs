namespace Brassfold.Cinderlot.Lib.Model.Shop.Generator;

/// <summary>Generates offers of various items, and of the next use of each service that the shop sells.</summary>
public sealed class OtherOffersGeneratorPart(ModelServices services) : GeneratorPart<ShopMiscTable>(services)
{
    protected override bool StuffTablesPredicate(Player player, ShopMiscTable row) =>
        !IsService(row) || player.Services.Get(row.ItemKey).UsesLeft > 0;

    protected override OfferContent GenerateOfferContent(Player player, ShopMiscTable row) =>
        OfferContentFactory.Create(row, player, Context);

    protected override Price.Price GenerateOfferPrice(Player player, ShopMiscTable row)
    {
        if (!IsService(row)) return base.GenerateOfferPrice(player, row);

        Services.Service service = player.Services.Get(row.ItemKey);
        return PriceFactory.Create(Stuff.Get<StuffService>().WithKey(service.Key).First(step => step.Index == service.Index + 1));
    }

    protected override int GetQuantity(Player player, ShopMiscTable row) => row.ItemAmount;

    protected override bool GetIsRepurchasable(ShopMiscTable row) => !IsService(row);

    private static bool IsService(ShopMiscTable row) => row.ItemType == OfferContentFactory.Service;
}
