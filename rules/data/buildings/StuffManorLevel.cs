namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>How many workers the manor has at one level.</summary>
public sealed class StuffManorLevel : BaseItem
{
    [Unique, Climbed]
    public int Level { get; init; }

    public int WorkerAmount { get; init; }
}
