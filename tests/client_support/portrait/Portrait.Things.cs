/*
 * Describes the warehouse and the workshop as lines of text: fill levels and items for the one,
 * levels, rarities and receipts for the other.
 */
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.Tests.Play;

public static partial class Portrait
{
    private static IEnumerable<string> DescribeWarehouse(HeadlessGame game)
    {
        IWarehouseModel warehouse = game.Get<IWarehouseModel>();
        yield return $"general tab: {warehouse.GeneralInventoryCount} of {warehouse.GeneralInventoryCapacity}";
        yield return $"equipment tab: {warehouse.EquipmentInventoryCount} of {warehouse.EquipmentInventoryCapacity}";
        foreach (IItem item in warehouse.Items)
        {
            // The first matching case wins, so a stackable item shows only its count, even if it
            // also fits a later case. An item of another kind is still listed, with no details
            // after its key.
            string details = item switch
            {
                IStackableItem stack => $"x{stack.Count}",
                IEquipmentItem piece => $"{piece.Rarity}, locked {piece.IsLocked}, {Numbers(piece)}",
                ITalismanItem { LevelContainer: var level } talisman =>
                    $"level {level.Level} + {level.Points}, locked {talisman.IsLocked}, {Numbers(talisman)}",
                _ => "",
            };
            yield return $"item {item.Key}: {details}";
        }

        // Rounds to two decimals, so 1.504 is written as 1.5, and sorts the finished texts so that
        // the order of the stats does not matter.
        static string Numbers(IStatsProvider item) =>
            string.Join(' ', item.Stats.Values.Select(stat => $"{stat.Type}={stat.Value.Value:0.##}").Order());
    }

    private static IEnumerable<string> DescribeWorkshop(HeadlessGame game)
    {
        IWorkshopModel workshop = game.Get<IWorkshopModel>();
        // Rarities are sorted, but receipts keep the order of the model.
        return
        [
            $"workshop: level {workshop.CurrentLevel}, {string.Join(' ', workshop.Rarities.Select(button => button.Rarity).Order())}",
            $"blacksmith: level {workshop.BlacksmithLevel} + {workshop.BlacksmithLevelProgress.Value:0.###}",
            .. workshop.Receipts.Select(receipt => $"{receipt.GetType().Name} {receipt.Key}: unlocked {receipt.Unlocked}"),
        ];
    }
}
