using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Warehouse;
using Tarnel.Rpc;
using ServiceTypeEnum = Brassfold.Cinderlot.Lib.Storage.Maps.ServiceTypeEnum;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    void LockItem(ulong itemId);
    void UnlockItem(ulong itemId);
    void ExpandEquipmentInventoryCapacity(long spendId);
    void ExpandGeneralInventoryCapacity(long spendId);
}

public sealed partial class ResponseHandlerModel
{
    public IWarehouseModelInternal WarehouseModel => Get<IWarehouseModelInternal>();
    public ITalismanWindowModelInternal TalismanWindowModel => Get<ITalismanWindowModelInternal>();
    public IItemReforgeModel ItemReforgeModel => Get<IItemReforgeModel>();
}

// This part handles the warehouse: its items at login, their locks and its capacity.
public sealed partial class ClientSession
{
    public void LockItem(ulong itemId) => Send(Calls.LockItem, new Msg.LockItemArgs(itemId));

    public void UnlockItem(ulong itemId) => Send(Calls.UnlockItem, new Msg.UnlockItemArgs(itemId));

    public void ExpandEquipmentInventoryCapacity(long spendId) => ExpandInventory(Calls.ExpandEquipmentInventory, spendId);

    public void ExpandGeneralInventoryCapacity(long spendId) => ExpandInventory(Calls.ExpandGeneralInventory, spendId);

    [RemotingMethod(nameof(Pushes.LockItemResponse))]
    public void LockItemResponse(Msg.LockItemResponse answer) => Models.WarehouseModel.SetItemIsLocked(answer.ItemId, answer.IsLocked);

    [RemotingMethod(nameof(Pushes.UnlockItemResponse))]
    public void UnlockItemResponse(Msg.UnlockItemResponse answer) => Models.WarehouseModel.SetItemIsLocked(answer.ItemId, answer.IsLocked);

    private static IEnumerable<IStuffAffix> ConvertAffixes(IEnumerable<Msg.Affix> affixes) =>
        from affix in affixes
        let type = (StatType)affix.Type
        select new StuffAffix(affix.Key, type, Shared.Stats.StatFactory.StatsGroup[type], (RarityEnum)affix.Rarity, affix.Value);

    /// <summary>Returns an item for each type of nanite, with a count of 0.</summary>
    private static IEnumerable<NaniteItem> ConvertNanites(IEnumerable<Msg.NaniteKey> kinds, IEnumerable<Msg.NaniteEffects> effects) =>
        from kind in kinds
        let stats = effects.FirstOrDefault(effect => effect.Key == kind.Key)?.Stats.Select(StatFactory.CreateNaniteStats)
        select new NaniteItem(id: 0, kind.Key, kind.Group, kind.ArtKey, weight: 0, (RarityEnum)kind.Rarity, stats, count: 0);

    private static IEnumerable<IItemReforgePriceItem> ConvertReforgePrices(IEnumerable<Msg.ReforgePriceMessage> prices) =>
        prices.Select(row => new ItemReforgePriceItem(row.Key, (RarityEnum)row.Rarity, PriceFactory.GetPrice(row.Price)));

    private void SetWarehouseStartData(Msg.Inventory inventory)
    {
        Models.WarehouseModel.SetItems(
        [
            .. inventory.ModItems.Select(ItemFactory.GetModItem),
            .. inventory.ChestItems.Select(ItemFactory.GetChestItem),
            .. inventory.CraftItems.Select(ItemFactory.GetCraftItem),
            .. inventory.EquipmentItems.Select(ItemFactory.GetEquipmentItem),
            .. inventory.TalismanItems.Select(ItemFactory.GetTalismanItem),
            .. inventory.QuestItems.Select(ItemFactory.GetQuestItem),
            .. inventory.ContractItems.Select(ItemFactory.GetContractItem),
            .. inventory.BlueprintItems.Select(ItemFactory.GetBlueprintItem),
            .. inventory.NaniteItems.Select(ItemFactory.GetNaniteItem),
        ]);
        Models.WarehouseModel.SetStartData(
            inventory.EquipmentInventoryCapacity,
            inventory.GeneralInventoryCapacity,
            PriceFactory.GetPrice(inventory.ExpandInventoryItemsHolderCapacityPrice),
            inventory.ExpandEquipmentInventoryItemsHolderCapacityAmount);
        Models.TalismanWindowModel.SetStartData(
            inventory.TalismanUpgradeExpResponse.Select(row =>
                new TalismanUpgradeExp((RarityEnum)row.Rarity, row.EquipBaseExperience, row.TalismanBaseExperience)),
            inventory.RemainedExpPenalty);
    }

    /// <summary>
    /// Sets the tables from which the UI calculates the ranges of rolled stats, and the nanites and prices for reforging.
    /// </summary>
    private void SetReforgeStartData(Msg.PlayerInitData playerData)
    {
        Msg.AffixesDatabaseResponce database = playerData.AffixesDatabase;
        Models.AffixesDatabaseModel.Init(ConvertAffixes(database.Affixes), ConvertAffixes(database.ItemBases), database.Deviation);
        Models.ItemReforgeModel.SetNaniteKeys(ConvertNanites(playerData.NaniteKeys, playerData.NaniteEffects));
        Models.ItemReforgeModel.InitPrices(ConvertReforgePrices(playerData.ReforgePrices));
    }

    private void ExpandInventory(Call<Nothing, Msg.ExpandInventoryResponse> call, long spendId) =>
        ExecuteAsync(call).ContinueWithCallbacks(expansion => ConfirmExpansions([expansion], spendId));

    /// <summary>Applies expansions of the warehouse that were bought together, and confirms their total price.</summary>
    private void ConfirmExpansions(IEnumerable<Msg.ExpandInventoryResponse> expansions, long spendId)
    {
        var charged = new Msg.PriceMessage();
        foreach (Msg.ExpandInventoryResponse expansion in expansions)
        {
            charged.PriceUnits.AddRange(expansion.PriceItemResponse.PriceUnits);
            Models.WarehouseModel.SetInventoryCapacity((InventoryState)expansion.TabType, expansion.Capacity);
            ReportServiceUsage(ServiceTypeEnum.storageupgrade, 0, expansion.PriceItemResponse);
        }

        ConfirmSpending(spendId, charged, Spendings.Warehouse.ExpandInventoryCapacity);
    }
}
