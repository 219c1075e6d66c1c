namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the steps of the daily and weekly tasks. A step without a required amount would be completed immediately.</summary>
public sealed class DailyQuestsReceiver() : FileReceiver<DailyQuestMap>("DailyQuests.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        // Skips the fuel task, because DailyFuel.csv contains its required amounts.
        foreach (DailyQuestMap row in Items.Where(row => row.Difficulty < 1 && row.Type != TaskTypeEnum.task_fuel))
            AddBuildError(row.At(nameof(row.Difficulty)), $"{row.Type} requires {row.Difficulty}, so it is complete from the start. ");
    }
}
