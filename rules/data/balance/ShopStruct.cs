/*
 * Carries the shop constants as init-only values, which keep 0 if they are not set. Only
 * ShopRefreshTimer can hold a fraction. The rest are int, so dividing one by another drops the
 * remainder, as 5 / 2 gives 2, unless one side is converted first.
 */
namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The balance constants of the shop, such as the numbers and refresh times of its offers.</summary>
public sealed class ShopStruct
{
    public int NeededResourceArg { get; init; }
    public int CraftMaterialDemandMod { get; init; }
    public int SoftToExpExchangeRate { get; init; }
    public int HardToExpExchangeRate { get; init; }
    public int DiscountAmount { get; init; }
    public int ShopOffersResourceAmount { get; init; }
    public int ShopOffersCraftAmount { get; init; }
    public int ShopOffersMiscAmount { get; init; }
    public int ShopOffersBarAmount { get; init; }
    public int ShopOffersTalismanAmount { get; init; }
    public int ShopGoldOfferAmount { get; init; }
    public float ShopRefreshTimer { get; init; }
    public int SpecialOfferShowAmountMax { get; init; }
    public int SpecialOfferShowTimer { get; init; }
    public int CountryIntervalHours { get; init; }
    public int UnlockedDesignHardRefund { get; init; }
}
