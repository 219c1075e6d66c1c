namespace Brassfold.Cinderlot.Model;

/// <summary>The bonus that a level of the shopkeeper gives to the player, such as a discount.</summary>
public enum VendorBonus
{
    None = 0,
    ResourceDiscount = 1,
    OfferItemCostDecrease = 2,
    OfferItemAmountIncrease = 3,
    HardGainIncrease = 4,
}
