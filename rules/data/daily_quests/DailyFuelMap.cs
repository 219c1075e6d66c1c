namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The amount of fuel that the fuel task requires at one dungeon level.</summary>
public sealed class DailyFuelMap : BaseItem
{
    [Indexed]
    public int DungeonLevel { get; init; }

    /// <summary>The amount of fuel that the player must use to complete the task.</summary>
    public int Difficulty { get; init; }
}
