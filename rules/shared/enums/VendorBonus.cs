namespace Brassfold.Cinderlot.Model;

/// <summary>The advantage that a shopkeeper's level gives to the player.</summary>
public enum VendorBonus
{
    None = 0,
    ResourceDiscount = 1,
    OfferItemCostDecrease = 2,
    OfferItemAmountIncrease = 3,
    HardGainIncrease = 4,
}
