namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The respect that players need for one relationship level with a faction.</summary>
[NeedsRows]
public sealed class JobsFactionLevelReq : BaseItem, ILevelsStuff
{
    [Unique, Consecutive]
    public int Level { get; init; }

    /// <summary>The respect needed to get from the previous level to this one.</summary>
    public int RespectAmount { get; init; }

    public int PointsRequire => RespectAmount;
}
