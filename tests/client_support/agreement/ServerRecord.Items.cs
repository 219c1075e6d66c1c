using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.Model.Workshop;
using Save = Brassfold.Cinderlot.Lib.Save;

namespace Brassfold.Cinderlot.Tests.Play;

// Compares items, the warehouse and the workshop.
public sealed partial class ServerRecord
{
    private bool HasModsOnTheBench => Get<IEquipmentCraftWindowModel>().Mods.Any(slot => slot.Value is not null);

    private static IEnumerable<string> Unlocked<TReceipt>(IWorkshopModel workshop) where TReceipt : IReceipt =>
        workshop.Receipts.OfType<TReceipt>().Where(receipt => receipt.Unlocked.Value).Select(receipt => receipt.Key);

    private void AddItems()
    {
        Add<Save.V16.Item, IItem>()
            .Same(saved => saved.Id, item => item.Id)
            .Same(saved => saved.Key, item => item.Key)
            .Same(saved => $"{(ItemEnum)saved.Type}", item => item.GetType().Name)
            .Same(saved => saved.Count, item => (item as IStackableItem)?.Count.Value ?? 0)
            .Same(
                saved => saved.Rarity,
                item => item is IEquipmentItem { IsUnique: false } or ITalismanItem ? item.Rarity : FieldRules.Unknown)
            .Same(saved => saved.IsLocked, item => item is ILockableItem { IsLocked.Value: true })
            .Same(saved => saved.IsUnique, item => item is IEquipmentItem { IsUnique: true })
            .Same(saved => saved.IsReliquary, item => item is IEquipmentItem { IsReliquary: true })
            .Same(saved => saved.Affixes, item => (item as IEquipmentItem)?.Affixes ?? [])
            .Same(saved => saved.Level, item => (item as ITalismanItem)?.LevelContainer.Level ?? 0)
            .Same(saved => saved.Points, item => (item as ITalismanItem)?.LevelContainer.Points ?? 0)
            .Same(saved => saved.Perks, item => (item as TalismanItem)?.Perks ?? [])
            .Same(
                saved => saved.Stats,
                item => item is IEquipmentItem { IsReliquary: true } or ITalismanItem ? ((IStatsProvider)item).Stats.Values : [])
            .ServerOnly(saved => (saved.BaseStats, saved.BSLevel, saved.Nanite), OnlyItsEffect)
            .ServerOnly(saved => saved.MercyPoints, RandomDraws);

        Add<Save.V12.Stat, IReadOnlyStat>()
            .Same(saved => saved.Type, stat => stat.Type)
            .Same(saved => saved.Value, stat => stat.Value);

        Add<Save.V16.Affix, IAffixInfo>()
            .Same(saved => saved.AffixId, affix => game.Host.Stuff.Get<EquipmentAffix>().Row(affix.AffixKey).Id)
            .Same(saved => saved.SourceId, affix => game.Host.Stuff.Get<CraftModKeyTable>().Find(affix.Source)?.Id ?? 0)
            .ServerOnly(saved => saved.Roll, OnlyItsEffect);

        Add<Save.V16.Inventory, IWarehouseModel>()
            .Same(saved => saved.Items, warehouse => warehouse.Items)
            .Same(saved => saved.EquipmentInventoryCapacity, warehouse => warehouse.EquipmentInventoryCapacity)
            .Same(saved => saved.GeneralInventoryCapacity, warehouse => warehouse.GeneralInventoryCapacity);

        // While mods are on the workbench, the server saves them with the warehouse. The client's list of mods is then shorter than the
        // saved one.
        Add<Save.V16.Items, IEnumerable<IItem>>()
            .Same(saved => saved.ModItems, items => HasModsOnTheBench ? FieldRules.Unknown : items.OfType<IModItem>())
            .Same(saved => saved.ChestItems, items => items.OfType<IChestItem>())
            .Same(saved => saved.CraftItems, items => items.OfType<ICraftItem>())
            .Same(saved => saved.EquipmentItems, items => items.OfType<IEquipmentItem>())
            .Same(saved => saved.QuestItems, items => items.OfType<IQuestItem>())
            .Same(saved => saved.TalismanItems, items => items.OfType<ITalismanItem>())
            .Same(saved => saved.ContractItems, items => items.OfType<IContractItem>())
            .Same(saved => saved.BlueprintItems, items => items.OfType<IBlueprintItem>())
            .Same(saved => saved.NaniteItems, items => items.OfType<INaniteItem>());

        Add<Save.V9.Workshop, IWorkshopModel>()
            .Same(saved => saved.Level, workshop => workshop.CurrentLevel)
            .Same(saved => saved.BlacksmithLevel, workshop => workshop.BlacksmithLevel)
            .Same(saved => saved.Drawings, Unlocked<IDrawing>)
            .Same(saved => saved.Blueprints, Unlocked<IBlueprint>)
            .Same(saved => saved.Rarities, workshop => workshop.Rarities.Select(button => button.Rarity))
            .ServerOnly(saved => (saved.BlacksmithExp, saved.CraftHistoryLog), OnlyItsEffect);
    }
}
