namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The respect that one level of relationship with a faction takes.</summary>
[NeedsRows]
public sealed class JobsFactionLevelReq : BaseItem, ILevelsStuff
{
    [Unique, Climbed]
    public int Level { get; init; }

    /// <summary>What it takes from the level before.</summary>
    public int RespectAmount { get; init; }

    public int PointsRequire => RespectAmount;
}
