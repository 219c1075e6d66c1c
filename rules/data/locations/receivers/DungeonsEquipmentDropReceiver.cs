namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the equipment that drops on locations. Where none can, a squad that should leave some could not be beaten.</summary>
public sealed class DungeonsEquipmentDropReceiver() : FileReceiver<DungeonsEquipmentDropTable>("DungeonsEquipmentDrop.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (DungeonsEquipmentDropTable row in Items)
        {
            if (row.UsedEquipment.Count == 0 || row.Chances.Values.All(chance => chance < 0.01f))
                AddFlaw(row.At(nameof(row.Chances)), $"No equipment can drop on {row.Key}. ");
        }
    }
}
