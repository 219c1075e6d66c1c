/*
 * Wraps the receipt that ReceiptFactory makes for a blueprint row, so each Blueprint has its own
 * Unlocked flag but shares product and price.
 */
namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>Creates locked blueprint recipes from the blueprint tables.</summary>
public static class BlueprintFactory
{
    public static Blueprint Create(CraftItemBlueprintMap row, IStuff stuff) => new(ReceiptFactory.Create(row, stuff));

    public static Blueprint Create(CraftEquipmentBlueprintsMap row, IStuff stuff, StuffHelper stuffHelper) =>
        new(ReceiptFactory.Create(row, stuff, stuffHelper));
}
