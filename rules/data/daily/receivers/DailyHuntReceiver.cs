namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the factions for the hunt task. If none is available to beginners, they do not get any daily tasks.</summary>
public sealed class DailyHuntReceiver() : FileReceiver<DailyHuntMap>("DailyHunt.csv")
{
    private const int FirstDungeonLevel = 1;

    protected override void ValidateRules(IStuff stuff)
    {
        bool isAsked = stuff.Get<DailyQuestMap>().Any(task => task.Type == TaskTypeEnum.task_hunt);
        if (isAsked && Items.All(row => row.DungeonLevel > FirstDungeonLevel)) AddBuildError("DailyHunt has no faction for new players. ");
    }
}
