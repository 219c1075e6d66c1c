using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    private sealed partial class DeveloperSession
    {
        [RemotingMethod(nameof(Calls.GetAllItemsKeys))]
        public Msg.TAllItemsKeysResponse GetAllItemsKeys() => new(
            modItems: stuff.Get<CraftModKeyTable>().Select(row => row.Key),
            chestItems: stuff.Get<ChestKey>().Select(row => row.Key),
            craftItems: stuff.Get<StuffCraftMaterial>().Select(row => row.Key),
            questItems: stuff.Get<StuffQuestItems>().Select(row => row.Key),
            contractItems: stuff.Get<TavernContracts>().Select(row => row.Key),
            talismanItems: stuff.Get<TalismanKeys>().Select(row => row.Key),
            blueprintItems: stuff.Get<CraftItemBlueprintMap>().Select(row => row.Key)
                .Concat(stuff.Get<CraftEquipmentBlueprintsMap>().Select(row => row.Key)),
            naniteItems: stuff.Get<CraftNaniteKeys>().Select(row => row.Key));

        [RemotingMethod(nameof(Calls.CreateItem))]
        public Msg.ItemsHolderChangeMessage CreateItem(Msg.TCreateItemMessage request) => Deliver(
            itemFactory.Create(request.Key, request.Count, modelPlayer.IdGenerator, modelPlayer.Workshop.Blacksmith.Level, random));

        [RemotingMethod(nameof(Calls.GetTalismanBonuses))]
        public Msg.TTalismanStatBonusesMessage GetTalismanBonuses() => new(
            from row in stuff.Get<TalismanBonuses>()
            where row.BonusType == TalismanBonusTypeEnum.CharacterStat
            let stat = Enum.Parse<StatType>(row.BonusKey)
            select new Msg.TTalismanStatMessage(row.TalismanKey, row.TalismanLevel, new((int)stat, row.BonusMinValue, row.BonusMaxValue)));

        [RemotingMethod(nameof(Calls.CreateTalisman))]
        public Msg.ItemsHolderChangeMessage CreateTalisman(Msg.TTalismanCreateRequest request) => Deliver(itemFactory.CreateTalismanItem(
            request.Key,
            modelPlayer.IdGenerator,
            request.Stats.Select(stat => KeyValuePair.Create((StatType)stat.Type, (decimal)stat.Value)),
            request.Perks,
            request.Level));

        /// <summary>Puts an item into the warehouse, even if the warehouse is full.</summary>
        private Msg.ItemsHolderChangeMessage Deliver(Item item)
        {
            modelPlayer.Inventory.Put(item, out ItemsHolder.PutResult delivered, force: true);
            return ItemsHolderChangeMessageFactory.Create(stuff, delivered);
        }
    }
}
