namespace Brassfold.Cinderlot.Model;

/// <summary>An advantage that a vendor grants in the shop.</summary>
public enum VendorBonus
{
    None = 0,
    ResourceDiscount = 1,
    OfferItemCostDecrease = 2,
    OfferItemAmountIncrease = 3,
    HardGainIncrease = 4,
}
