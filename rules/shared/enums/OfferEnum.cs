namespace Brassfold.Cinderlot.Model;

/// <summary>
/// The type of a shop offer: one for game currency (CommonOffer), a pack of gems (HardOffer) or an offer for a limited time (SpecialOffer).
/// </summary>
public enum OfferEnum
{
    CommonOffer = 0,
    HardOffer = 1,
    SpecialOffer = 2,
}
