namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>Creates locked designs from the design tables.</summary>
public static class DrawingFactory
{
    public static Drawing Create(CraftItemTable row, IStuff stuff) => new(ReceiptFactory.Create(row, stuff));

    public static Drawing Create(CraftEquipmentTable row, IStuff stuff, StuffHelper stuffHelper) =>
        new(ReceiptFactory.Create(row, stuff, stuffHelper), row.Rarity);

    public static Drawing Create(CraftCarUpgradeTable row, IStuff stuff) => new(ReceiptFactory.Create(row, stuff));

    /// <summary>Creates the design with this key. Its rarity is set only for common equipment.</summary>
    public static Drawing Create(string key, IStuff stuff, StuffHelper stuffHelper) =>
        new(ReceiptFactory.Create(key, stuff, stuffHelper), stuff.Get<CraftEquipmentTable>().Find(key)?.Rarity ?? RarityEnum.None);

    /// <summary>
    /// Creates the designs of all matching rows: first items, then equipment, then car upgrades. The result is evaluated lazily, so
    /// changes that the caller makes while reading it can affect the following rows.
    /// </summary>
    public static IEnumerable<Drawing> CreateAll(Func<ICraftTable, bool> wanted, IStuff stuff, StuffHelper stuffHelper) =>
        stuff.Get<CraftItemTable>().Where<CraftItemTable>(wanted).Select(row => Create(row, stuff))
            .Concat(stuff.Get<CraftEquipmentTable>().Where<CraftEquipmentTable>(wanted).Select(row => Create(row, stuff, stuffHelper)))
            .Concat(stuff.Get<CraftCarUpgradeTable>().Where<CraftCarUpgradeTable>(wanted).Select(row => Create(row, stuff)));
}
