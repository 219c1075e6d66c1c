namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>How much fuel the fuel task asks for at one dungeon level.</summary>
public sealed class DailyFuelMap : BaseItem
{
    [Indexed]
    public int DungeonLevel { get; init; }

    /// <summary>The fuel to be burnt.</summary>
    public int Difficulty { get; init; }
}
