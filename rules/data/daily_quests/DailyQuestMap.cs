namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One step of a daily or weekly task.</summary>
public sealed class DailyQuestMap : BaseItem
{
    public TaskTypeEnum Type { get; init; }
    public DailyGroupEnum Timer { get; init; }

    /// <summary>The progress that completes the step. For the fuel task, <see cref="DailyFuelMap"/> defines it instead.</summary>
    public int Difficulty { get; init; }

    /// <summary>The score that the player gets for the step.</summary>
    public int Reward { get; init; }
}
