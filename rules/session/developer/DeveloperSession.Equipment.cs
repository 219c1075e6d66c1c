using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    private sealed partial class DeveloperSession
    {
        private decimal Deviation => stuff.GlobalVariables.Random.AffixDeviation;

        [RemotingMethod(nameof(Calls.GetEquipmentKeys))]
        public Msg.TEquipmentKeysResponse GetEquipmentKeys() =>
            new(itemFactory.GetUniqueEquipmentItemsKeys(), itemFactory.GetCommonEquipmentItemsKeys());

        [RemotingMethod(nameof(Calls.GetUniqueEquipmentSlots))]
        public Msg.TUniqueEquipmentSlotsResponse GetUniqueEquipmentSlots(string key) =>
            new(key, Deviation, itemFactory.GetUniqueEquipmentItemSlots(key).Select(Describe));

        [RemotingMethod(nameof(Calls.GetCommonEquipmentMods))]
        public Msg.TCommonEquipmentModsResponse GetCommonEquipmentMods(int rarity) => new(
            rarity,
            Deviation,
            itemFactory.GetCommonEquipmentMods((RarityEnum)rarity)
                .Select(mod => new Msg.TEquipmentModMessage(mod.Key, mod.Slots.Select(Describe))));

        [RemotingMethod(nameof(Calls.CraftUniqueEquipment))]
        public Msg.CraftItemResponse CraftUniqueEquipment(Msg.TUniqueEquipmentCraftRequest request) => DeliverForFree(
            itemFactory.CreateUniqueEquipmentItem(
                request.Key,
                BlacksmithLevel(request.BlacksmithLevel),
                modelPlayer.IdGenerator,
                request.ConfiguredSlots.Select(chosen => Configure(chosen))));

        [RemotingMethod(nameof(Calls.CraftCommonEquipment))]
        public Msg.CraftItemResponse CraftCommonEquipment(Msg.TCommonEquipmentCraftRequest request) => DeliverForFree(
            itemFactory.CreateCommonEquipmentItem(
                request.Key,
                (RarityEnum)request.Rarity,
                BlacksmithLevel(request.BlacksmithLevel),
                modelPlayer.IdGenerator,
                from chosen in request.ConfiguredMods
                let mod = stuff.Get<CraftModKeyTable>().Row(chosen.Key)
                from affix in chosen.Affixes
                select Configure(affix) with { SourceId = mod.Id, Source = mod.Key }));

        private static Msg.TEquipmentAffixSlotMessage Describe(IAffixSlot slot) =>
            new(slot.Affixes.Select(affix => new Msg.TEquipmentAffixMessage(affix.Key, (int)affix.Type, affix.Delta, affix.Value)));

        private int BlacksmithLevel(int wanted) => Math.Clamp(wanted, 1, stuffHelper.GetBlacksmithMaxLevel());

        private Msg.CraftItemResponse DeliverForFree(EquipmentItem piece) => new(new Msg.PriceMessage(), Deliver(piece));

        /// <summary>
        /// Converts a stat bonus that was selected in the developer panel. The panel sends its value as a share of the maximum. An item
        /// stores the position of the value between the minimum and the maximum, from 0 to 1.
        /// </summary>
        private AffixInfo Configure(Msg.TEquipmentSelctedAffixMessage chosen)
        {
            EquipmentAffix affix = stuff.Get<EquipmentAffix>().Row(chosen.Key);
            var range = new ItemFactory.FStatInterval(affix.BonusAmount, affix.BonusType, Deviation, bsBonuses: []);

            // The panel shows the maximum as a whole number, so the chosen share refers to the rounded maximum.
            decimal value = chosen.Roll * RandomHelper.RoundValue(range.Max);
            return new AffixInfo(affix.Id, affix.Key) { Roll = range.Min < range.Max ? Math.Clamp(range.GetRoll(value), 0, 1) : 0 };
        }
    }
}
