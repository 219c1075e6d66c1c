namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the steps of the daily and weekly tasks. One that asks for nothing would be done before the day begins.</summary>
public sealed class DailyQuestsReceiver() : FileReceiver<DailyQuestMap>("DailyQuests.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        // How much fuel is to be burnt stands in a table of its own.
        foreach (DailyQuestMap row in Items.Where(row => row.Difficulty < 1 && row.Type != TaskTypeEnum.task_fuel))
            AddFlaw(row.At(nameof(row.Difficulty)), $"{row.Type} asks for {row.Difficulty}, so it is done before it begins. ");
    }
}
