namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The number of workers in the manor at one level.</summary>
public sealed class StuffManorLevel : BaseItem
{
    [Unique, Consecutive]
    public int Level { get; init; }

    public int WorkerAmount { get; init; }
}
