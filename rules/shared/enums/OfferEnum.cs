namespace Brassfold.Cinderlot.Model;

/// <summary>The type of a shop offer.</summary>
public enum OfferEnum
{
    CommonOffer = 0,
    HardOffer = 1,
    SpecialOffer = 2,
}
