namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the levels of talismans. The table needs at least one level.</summary>
public sealed class TalismanLevelsReceiver() : FileReceiver<TalismanLevels>("TalismanLevels.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        if (Items.Count == 0) AddError("TalismanLevels needs at least one level. ");
        if (Items.DistinctBy(row => row.Level).Count() < Items.Count) AddError("Duplicate levels in TalismanLevels. ");
    }
}
