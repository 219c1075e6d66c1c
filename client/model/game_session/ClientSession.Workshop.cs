using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.Model.Workshop;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    void UpgradeWorkshop();
    Task<IReadOnlyList<IReadOnlyStatIntervalBase>> GetCraftingEquipmentItemStats(string drawingKey, RarityEnum rarity);
    Task CraftItem(string receiptKey, int amount);
    Task UpgradeCar(string receiptKey);
    Task<EquipmentItem?> CraftEquipmentItem(string receiptKey, RarityEnum rarity);
    Task ReserveMod(int index, string modItemKey);
    Task UnreserveMod(int index);
    Task ReleaseMods();
}

public sealed partial class ResponseHandlerModel
{
    public IWorkshopModelInternal WorkshopModel => Get<IWorkshopModelInternal>();
    public IEquipmentCraftWindowModelInternal EquipmentCraftWindowModel => Get<IEquipmentCraftWindowModelInternal>();
    public IUpgradeCarWindowModelInternal UpgradeCarWindowModel => Get<IUpgradeCarWindowModelInternal>();
}

// This part handles the workshop: its recipes, its blacksmith and the crafted items. Prices are subtracted when the response arrives.
public sealed partial class ClientSession
{
    public void UpgradeWorkshop() => Send(Calls.UpgradeWorkshop);

    public async Task<IReadOnlyList<IReadOnlyStatIntervalBase>> GetCraftingEquipmentItemStats(string drawingKey, RarityEnum rarity) =>
        StatFactory.Create(await ExecuteAsync(
            Calls.GetCraftingEquipmentItemStats, new() { DrawingKey = drawingKey, Rarity = (int)rarity }));

    public async Task CraftItem(string receiptKey, int amount)
    {
        Msg.CraftItemResponse answer =
            await ExecuteAsync(Calls.CraftItem, new() { DrawingKey = receiptKey, Count = amount });
        ReportCraftMaterial(EconomyGetCraftMaterial.CraftMaterialSourceEnum.craft, answer.ItemsChanges);
        ApplyCraft(answer.PricePaid, answer.ItemsChanges);
        OxmireAnalytics.Report(() => new WorkshopItemsCraft(receiptKey, amount));
        ReportWorkshopResourceUsage(answer.PricePaid, answer.ItemsChanges);
    }

    public async Task UpgradeCar(string receiptKey)
    {
        Msg.UpgradeCarResponse answer = await ExecuteAsync(Calls.UpgradeCar, receiptKey);
        ApplyCraft(answer.PricePaid, answer.ItemsChanges);
        Models.GarageModel.UpgradeCar((CarStatsEnum)answer.StatType, answer.NewValue);
        Models.UpgradeCarWindowModel.UpgradeResponse((CarStatsEnum)answer.StatType);
        OxmireAnalytics.Report(() => new ProgressCarUpgrade(receiptKey));
        ReportWorkshopResourceUsage(answer.PricePaid, answer.ItemsChanges);
    }

    public async Task<EquipmentItem?> CraftEquipmentItem(string receiptKey, RarityEnum rarity)
    {
        Msg.CraftEquipmentItemReponse answer = await ExecuteAsync(
            Calls.CraftEquipmentItem, new() { DrawingKey = receiptKey, Rarity = (int)rarity });
        ApplyCraft(answer.PricePaid, answer.ItemsChanges);
        foreach (int slot in answer.RemovedReservedModIndexes)
        {
            if (Models.EquipmentCraftWindowModel.RemoveReservedModItem(slot) is { } mod)
                OxmireAnalytics.Report(() => new WorkshopModPopularity(mod.Key, receiptKey, mod.Rarity));
        }

        ReportWorkshopResourceUsage(answer.PricePaid, answer.ItemsChanges);
        OxmireAnalytics.Report(() => new WorkshopEquipmentCraft(receiptKey, rarity, noMods: answer.RemovedReservedModIndexes.Count == 0));

        // Returns the object from the warehouse and not a copy, because only this object is updated when the player locks the item.
        ulong craftedId = answer.ItemsChanges.AddedItems[0].Id;
        return Models.WarehouseModel.Items.OfType<EquipmentItem>().FirstOrDefault(item => item.Id == craftedId);
    }

    public async Task ReserveMod(int index, string modItemKey)
    {
        Msg.ReserveModResponse answer =
            await ExecuteAsync(Calls.ReserveMod, new() { Index = index, ModItemKey = modItemKey });
        ChangeItemsContainer(Models.WarehouseModel, answer.ItemsChanges);
        Models.EquipmentCraftWindowModel.AddReservedModItem(answer.Index, ItemFactory.GetModItem(answer.ReservedModItem));
    }

    public async Task UnreserveMod(int index)
    {
        Msg.UnreserveModResponse answer =
            await ExecuteAsync(Calls.UnreserveMod, new() { Index = index });
        PutBackIntoWarehouse(answer.ItemsChanges);
        Models.EquipmentCraftWindowModel.RemoveReservedModItem(answer.Index);
    }

    public async Task ReleaseMods()
    {
        Msg.ReleaseModsResponse answer = await ExecuteAsync(Calls.ReleaseMods);
        PutBackIntoWarehouse(answer.ItemsChanges);
        foreach (Msg.UnreservedModItem slot in answer.UnreservedModItems) Models.EquipmentCraftWindowModel.RemoveReservedModItem(slot.Key);
    }

    [RemotingMethod(nameof(Pushes.UpgradeWorkshopResponse))]
    public void UpgradeWorkshopResponse(Msg.UpgradeWorkshopResponse answer)
    {
        ApplyCraft(answer.SpendedPrice, answer.ItemsChanges);
        ChangeItemsContainer(Models.WarehouseModel, answer.FreeBlueprintsItemsChanges);
        Models.WorkshopModel.AddRarity((RarityEnum)answer.UnlockedRarity);

        WorkshopLevel level = ToWorkshopLevel(answer.WorkshopUpgradeInfo);
        Models.WorkshopModel.SetWorkshopUpgradeInfo(level);
        OxmireAnalytics.Report(() => new ProgressCityBuildingUpgrade(ProgressCityBuildingUpgrade.BuildingsEnum.workshop, level.Level));
    }

    [RemotingMethod(nameof(Pushes.BlacksmithExpChangedEvent))]
    public void BlacksmithExpChangedEvent(Msg.BlacksmithExpChangedEvent message) =>
        Models.WorkshopModel.SetBlacksmithLevelProgress(message.LevelProgress);

    [RemotingMethod(nameof(Pushes.BlacksmithUpgradedEvent))]
    public void BlacksmithUpgradedEvent(Msg.BlacksmithUpgradedEvent message)
    {
        SetBlacksmith(message.Blacksmith);
        Models.EquipmentCraftWindowModel.UpdateStats();
    }

    [RemotingMethod(nameof(Pushes.DrawingsUnlocked))]
    public void DrawingsUnlocked(Msg.DrawingsUnlocked message)
    {
        ILookup<bool, Drawing> drawings = message.Drawings.Select(DrawingFactory.Create).ToLookup(drawing => drawing.Unlocked.Value);
        Models.WorkshopModel.AddRangeDrawings(drawings[true]);
        foreach (Drawing removed in drawings[false]) Models.WorkshopModel.RemoveDrawing(removed);
    }

    [RemotingMethod(nameof(Pushes.BlueprintsUnlocked))]
    public void BlueprintsUnlocked(Msg.BlueprintsUnlocked message) =>
        Models.WorkshopModel.AddRangeBlueprints(message.Blueprints.Select(BlueprintFactory.Create));

    private static WorkshopLevel ToWorkshopLevel(Msg.WorkshopUpgradeInfo info) => new(
        info.Level,
        (RarityEnum)info.UnlockedRarity,
        [.. info.UnlockedDrawings.Select(DrawingFactory.Create), .. info.FreeBlueprints.Select(BlueprintFactory.Create)],
        PriceFactory.FindPrice(info.Price));

    private void SetWorkshopStartData(Msg.Workshop data)
    {
        SetBlacksmith(data.Blacksmith);
        Models.WorkshopModel.SetStartData(
            data.Rarities.Select(rarity => (RarityEnum)rarity),
            data.LockedRarities.Select(locked => KeyValuePair.Create((RarityEnum)locked.Rarity, locked.UnlockLevel)),
            ToWorkshopLevel(data.WorkshopUpgradeInfo),
            data.MaxLevel);
        Models.WorkshopModel.SetReceipts(
            [.. data.Drawings.Select(DrawingFactory.Create), .. data.Blueprints.Select(BlueprintFactory.Create)]);
        Models.EquipmentCraftWindowModel.SetStartData();
    }

    private void SetBlacksmith(Msg.Blacksmith blacksmith) => Models.WorkshopModel.SetBlacksmith(
        blacksmith.Level, blacksmith.LevelProgress, blacksmith.IsMaxLevel, blacksmith.Bonuses.Select(StatFactory.Create),
        blacksmith.NextBonus is { Type: not (int)StatType.None } next ? StatFactory.Create(next) : null);

    private void ApplyCraft(Msg.PriceMessage paid, Msg.ItemsHolderChangeMessage? items)
    {
        SubtractPrice(PriceFactory.GetPrice(paid));
        ChangeItemsContainer(Models.WarehouseModel, items);
    }
}
