namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the blueprints for equipment and checks that the equipment exists.</summary>
public sealed class CraftEquipmentBlueprintsReceiver() : FileReceiver<CraftEquipmentBlueprintsMap>("CraftEquipmentBlueprints.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        CraftEquipmentBlueprintsMap[] unknown = [.. Items.Where(row => !stuff.Get<EquipmentCommonTable>().Has(row.ItemKey))];
        if (unknown is not [var first, ..]) return;

        string keys = string.Join(", ", unknown.Select(row => row.ItemKey).Distinct());
        AddError(first.At(nameof(first.ItemKey)), $"Equipment not found in EquipmentCommonTable: {keys}");
    }
}
