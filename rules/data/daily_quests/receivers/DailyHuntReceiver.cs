namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the factions for the hunt task. Without one for new players, they would lose the connection at each login.</summary>
public sealed class DailyHuntReceiver() : FileReceiver<DailyHuntMap>("DailyHunt.csv")
{
    private const int FirstDungeonLevel = 1;

    protected override void ValidateRules(IStuff stuff)
    {
        bool hasHuntTask = stuff.Get<DailyQuestMap>().Any(task => task.Type == TaskTypeEnum.task_hunt);
        if (hasHuntTask && Items.All(row => row.DungeonLevel > FirstDungeonLevel))
            AddBuildError("DailyHunt has no faction for new players. ");
    }
}
