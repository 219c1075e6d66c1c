namespace Brassfold.Cinderlot.Lib.Model.Shop.Generator;

/// <summary>Generates the offers of the shop.</summary>
public interface IGenerator
{
    CommonOffer[] GenerateCommonSoft(Player player);

    CommonOffer[] GenerateCommonHard(Player player);

    List<HardOffer> GenerateHard(Player player);
}

/// <summary>
/// Generates random offers for coins and gems from several tables. The vendor's bonuses and random discounts then reduce some prices and
/// increase some quantities. The offers for real money are always the same.
/// </summary>
public sealed class Generator(ModelServices services) : IGenerator
{
    private const float SmallestDiscount = 0.2f;
    private const float DiscountStep = 0.05f;
    private const int DiscountSteps = 4;

    private readonly CraftMaterialOffersGeneratorPart craftMaterials = new(services);
    private readonly ResourceOffersGeneratorPart resources = new(services);
    private readonly OtherOffersGeneratorPart other = new(services);
    private readonly BarOffersGeneratorPart bar = new(services);
    private readonly TalismanOffersGeneratorPart talismans = new(services);
    private readonly GoldOffersGeneratorPart gold = new(services);

    private ShopStruct Balance => services.Stuff.GlobalVariables.Shop;

    public CommonOffer[] GenerateCommonSoft(Player player) => GenerateCommon(player, CurrencyEnum.Soft);

    /// <summary>Generates the offers for gems. The gold offers come last, and their prices are never reduced.</summary>
    public CommonOffer[] GenerateCommonHard(Player player) =>
        [.. GenerateCommon(player, CurrencyEnum.Hard), .. gold.Generate(player, CurrencyEnum.Hard, Balance.ShopGoldOfferAmount)];

    public List<HardOffer> GenerateHard(Player player) =>
    [
        .. services.Stuff.Get<ShopRealTable>().Select(row => new HardOffer(
            player.IdGenerator.GenerateOfferId(),
            row.Key,
            [new HardOfferContent(row.BaseAmount, row.GraphicsKey)],
            OfferFactory.CreateRealPrice(row.DefaultPrice, row.Discount),
            isDouble: !player.Shop.PurchasedSpecialOffers.Contains(row.Key))),
    ];

    private static void ApplyBonuses(IReadOnlyDictionary<VendorBonus, float> bonuses, CommonOffer offer)
    {
        if (offer.OfferContent is [ResourceOfferContent] && bonuses.TryGetValue(VendorBonus.ResourceDiscount, out float resourceDiscount))
            offer.SetPrice(offer.Price * (1 - resourceDiscount));
        if (!offer.IsRepurchasable) return;

        bool isLimited = offer.OfferContent is [DrawingOfferContent or ItemOfferContent { Item: ContractItem }];
        if (!isLimited && bonuses.TryGetValue(VendorBonus.OfferItemAmountIncrease, out float extraUnits))
            offer.SetQuantity(offer.Quantity + (int)extraUnits);
        if (bonuses.TryGetValue(VendorBonus.OfferItemCostDecrease, out float costDecrease))
            offer.SetPrice(offer.Price * (1 - costDecrease));
    }

    private CommonOffer[] GenerateCommon(Player player, CurrencyEnum currency)
    {
        CommonOffer[] offers =
        [
            .. craftMaterials.Generate(player, currency, Balance.ShopOffersCraftAmount),
            .. resources.Generate(player, currency, Balance.ShopOffersResourceAmount),
            .. other.Generate(player, currency, Balance.ShopOffersMiscAmount),
            .. bar.Generate(player, currency, Balance.ShopOffersBarAmount),
            .. talismans.Generate(player, currency, Balance.ShopOffersTalismanAmount),
        ];

        IReadOnlyDictionary<VendorBonus, float> bonuses = player.Shop.Vendor.Bonuses;
        foreach (CommonOffer offer in offers)
            ApplyBonuses(bonuses, offer);
        ApplyDiscount(offers, Balance.DiscountAmount);
        return offers;
    }

    private void ApplyDiscount(CommonOffer[] offers, int discountAmount)
    {
        List<CommonOffer> candidates = [.. offers];
        List<CommonOffer> chosen = [];
        while (chosen.Count < discountAmount && candidates.Count > 0)
        {
            int position = services.Random.Next(0, candidates.Count);
            chosen.Add(candidates[position]);
            candidates.RemoveAt(position);
        }

        foreach (CommonOffer offer in chosen)
        {
            float discount = services.Random.Next(0, DiscountSteps) * DiscountStep + SmallestDiscount;
            Price.Price reduced = offer.Price * (1 - discount);
            reduced.SetDiscount(new Discount(discount));
            offer.SetPrice(reduced);
        }
    }
}
