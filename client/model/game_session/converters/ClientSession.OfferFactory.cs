/*
 * Turns offer messages into common, hard or special offers, and purchase conditions into
 * requirement objects. GetOffer chooses by the type number, and the three converters share
 * GetContents for what is sold and PriceFactory for the cost. Requirements are read only for
 * common offers and go through OfferRequirementFactory. In both factories NotSupported builds the
 * exception for a rejected type, so that its text names the type.
 */
using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.Model.Client;

public sealed partial class ClientSession
{
    /// <summary>Converts messages about offers to the client's offers.</summary>
    public static class OfferFactory
    {
        /// <summary>
        /// A new member of OfferEnum needs an arm here, since the switch has no fallback.
        /// </summary>
        public static Offer GetOffer(Msg.Offer offer) => ((OfferEnum)offer.Type).OrThrow(NotSupported) switch
        {
            OfferEnum.CommonOffer => GetCommonOffer(offer),
            OfferEnum.HardOffer => GetHardOffer(offer),
            OfferEnum.SpecialOffer => GetSpecialOffer(offer),
        };

        /// <summary>
        /// The price must be present, because GetPrice throws on null at once. The contents and
        /// requirements are passed as lazy sequences, so an unsupported one shows up only when they
        /// are enumerated.
        /// </summary>
        public static CommonOffer GetCommonOffer(Msg.Offer offer) => new(
            offer.Id, offer.Key, GetContents(offer), PriceFactory.GetPrice(offer.Price),
            offer.Quantity, offer.IsRepurchasable, offer.Requirements.Select(OfferRequirementFactory.Create));

        /// <summary>
        /// Converts a pack of gems. The field WasShown marks a pack with twice the usual amount, because the message has no separate field
        /// for this.
        /// </summary>
        public static HardOffer GetHardOffer(Msg.Offer offer) =>
            new(offer.Id, offer.Key, isDouble: offer.WasShown, GetContents(offer), PriceFactory.GetPrice(offer.Price));

        /// <summary>
        /// WasShown keeps its literal meaning here, unlike in GetHardOffer. An offer outside a
        /// group has a null GroupInfo, so readers must check for that before using index or count.
        /// </summary>
        public static SpecialOffer GetSpecialOffer(Msg.Offer offer) =>
            new(offer.Id, offer.Key, GetContents(offer), PriceFactory.GetPrice(offer.Price), offer.WasShown)
            {
                Priority = offer.Priority,
                MidArtKey = offer.MidArtKey,
                LargeArtKey = offer.LargeArtKey,
                GroupInfo = offer.Group is { } group
                    ? new SpecialOfferGroupInfo(group.ID, (OfferGroupType)group.Type, group.Index, group.Count)
                    : null,
                ActivatingDelayMilliseconds = offer.ActivatingDelayMilliseconds,
                IsActive = offer.IsActive,
                DurationMilliseconds = offer.DurationMilliseconds,
                DailyOffer = offer.DailyOffer,
                DailyOfferIndex = offer.DailyOfferIndex,
            };

        private static IEnumerable<OfferContent> GetContents(Msg.Offer offer) => offer.Content.Select(OfferContentFactory.GetOfferContent);

        private static NotSupportedException NotSupported(OfferEnum type) => new($"{type} is not supported in Conveter.GetOffer");
    }

    /// <summary>Converts the requirements that a buyer must meet.</summary>
    public static class OfferRequirementFactory
    {
        /// <summary>
        /// The league key is read only for the arena requirement. A further type needs both an arm
        /// here and a class derived from OfferRequirement.
        /// </summary>
        public static OfferRequirement Create(Msg.OfferRequirement requirement) =>
            ((OfferRequirementType)requirement.Type).OrThrow(NotSupported) switch
            {
                OfferRequirementType.ArenaLeague => new ArenaLeagueOfferRequirement(requirement.LeagueKey),
            };

        private static NotSupportedException NotSupported(OfferRequirementType type) =>
            new($"{type} is not supported in OfferRequirementFactory.Create");
    }
}
