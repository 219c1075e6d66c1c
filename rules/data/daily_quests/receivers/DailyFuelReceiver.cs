namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the fuel amounts for the fuel task. They must be at least 1.</summary>
public sealed class DailyFuelReceiver() : FileReceiver<DailyFuelMap>("DailyFuel.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (DailyFuelMap row in Items.Where(row => row.Difficulty < 1))
            AddBuildError(row.At(nameof(row.Difficulty)), $"task_fuel requires {row.Difficulty}, so it is complete from the start. ");
    }
}
