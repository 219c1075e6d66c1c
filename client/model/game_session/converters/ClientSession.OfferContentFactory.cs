/*
 * Converts one entry of an offer into the class for its kind. GetOfferContent picks the class by
 * the type number and reads only the fields that this kind uses, passing items to ItemFactory and
 * drawings to DrawingFactory. FindFixedStats and GetRange supply the stat ranges, the first from
 * interval messages and the second from the plain minimum and maximum of a character's stats.
 */
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Client;

public sealed partial class ClientSession
{
    /// <summary>Converts the contents of an offer.</summary>
    public static class OfferContentFactory
    {
        /// <summary>
        /// Three kinds share the first arm, since they differ only in the item inside, and GetItem
        /// chooses that by the item's own type. The equipment arm hands over fixed and random
        /// ranges together and needs StatIntervals to be present, while the drawing and blueprint
        /// arms accept its absence. A new member of OfferContentEnum needs an arm here.
        /// </summary>
        public static OfferContent GetOfferContent(Msg.OfferContent content)
        {
            var rarity = (RarityEnum)content.Rarity;
            return ((OfferContentEnum)content.Type).OrThrow(_ => new NotSupportedException()) switch
            {
                OfferContentEnum.ItemOfferContent or OfferContentEnum.SubscriptionOfferContent or OfferContentEnum.QuestItemOfferContent =>
                    new ItemOfferContent(ItemFactory.GetItem(content.Item), rarity),
                OfferContentEnum.ResourceOfferContent =>
                    new ResourceOfferContent((ResourceEnum)content.ResourceType, content.Amount, rarity),
                OfferContentEnum.ServiceOfferContent => new ServiceOfferContent(content.ServiceKey, rarity),
                OfferContentEnum.DrawingOfferContent =>
                    new DrawingOfferContent(DrawingFactory.Create(content.Drawing), rarity, FindFixedStats(content)),
                OfferContentEnum.HardOfferContent => new HardOfferContent((int)content.Amount, content.GraphicsKey),
                OfferContentEnum.CurrencyOfferContent =>
                    new CurrencyOfferContent((CurrencyEnum)content.CurrencyType, (int)content.Amount, rarity),
                OfferContentEnum.CharacterOfferContent => new CharacterOfferContent(
                    content.CharacterKey, rarity, content.ClassKey, content.AppearanceKey, (CharacterRoleEnum)content.Role,
                    content.PowerMin, content.PowerMax, Stats: [.. content.Stats.Select(GetRange)]),
                OfferContentEnum.EquipmentItemOfferContent =>
                    new EquipmentItemOfferContent(content.Key, content.GraphicsKey, rarity, StatFactory.Create(content.StatIntervals)),
                OfferContentEnum.BlueprintOfferContent =>
                    new BlueprintOfferContent(ItemFactory.GetItem(content.Item), rarity, FindFixedStats(content), content.ModAmount),
            };
        }

        /// <summary>
        /// The pattern matches only a list with at least one element, so missing intervals, a
        /// missing list and an empty list all give null. Two ranges give an array of two. Random
        /// ranges are not included.
        /// </summary>
        private static StatInterval[]? FindFixedStats(Msg.OfferContent content) =>
            content.StatIntervals?.Stats is [_, ..] stats ? [.. stats.Select(StatFactory.Create)] : null;

        /// <summary>
        /// The message has no stat group, so it is looked up by type; a stat type without an entry
        /// in StatsGroup cannot be converted.
        /// </summary>
        private static StatInterval GetRange(Msg.StatMessage stat) =>
            new((StatType)stat.Type, Shared.Stats.StatFactory.StatsGroup[(StatType)stat.Type], stat.Min, stat.Max);
    }
}
