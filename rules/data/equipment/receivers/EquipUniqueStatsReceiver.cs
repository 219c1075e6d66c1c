namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the affix slots of unique equipment. Every row needs an affix.</summary>
public sealed class EquipUniqueStatsReceiver() : FileReceiver<StuffEquipUniqueStats>("EquipmentUniqueStats.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (StuffEquipUniqueStats row in Items.Where(row => row.Affix == ""))
            AddError(row.At(nameof(row.Affix)), $"Unique affix with key '{row.Key}' is empty. ");
    }
}
