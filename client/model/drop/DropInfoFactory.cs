/*
 * Picks the DropInfo class by the drop type of the row, and looks up the sample item where one is
 * needed. Failures are thrown, and ChestContentDatabaseModel skips the drop.
 */
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Drop;

/// <summary>Converts a row of a chest or of a drop table to a drop that the UI can show.</summary>
public static class DropInfoFactory
{
    /// <summary>
    /// There is no default arm, so a new ItemDropType needs one here. Without it, the switch throws
    /// an exception that Describe does not catch.
    /// </summary>
    public static IDropInfo Create(IChestContent row, IEnumerable<IItem> samples) => row.DropType switch
    {
        ItemDropType.Currency => new CurrencyDropInfo(row),
        ItemDropType.Resources => new ResourceDropInfo(row),
        ItemDropType.CommonEquipment or ItemDropType.CraftItem or ItemDropType.Talisman or ItemDropType.Mod or ItemDropType.UniqueEquipment
            or ItemDropType.QuestItem or ItemDropType.Chest or ItemDropType.Blueprint or ItemDropType.Contract or ItemDropType.Drawing
            or ItemDropType.Nanite =>
            new ItemDropInfo(row, FindSample(row.DropKey, samples)),
        ItemDropType.DTable or ItemDropType.Character =>
            throw new NotSupportedException($"drop type {row.DropType} not supported by {nameof(DropInfoFactory)}"),
    };

    /// <summary>
    /// The first sample with the key wins.
    /// </summary>
    private static IItem FindSample(string key, IEnumerable<IItem> samples) => samples.FirstOrDefault(item => item.Key == key)
        ?? throw new ArgumentNullException("[CreateItemDropInfo] no item found in items drop stuff for dropkey: " + key);
}
