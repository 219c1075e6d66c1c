namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One level of the player's fame at the outpost.</summary>
public sealed class JobsFameLevels : BaseItem, ILevelsStuff
{
    [Unique, Consecutive]
    public int Level { get; init; }

    /// <summary>The fame needed to get from the previous level to this one.</summary>
    public int FameReq { get; init; }

    /// <summary>The power that a mission requires for each of its roles, before its difficulty is applied.</summary>
    public int MissionPowerReq { get; init; }

    /// <summary>The reward points of a mission, before its difficulty is applied.</summary>
    public int MissionBasePointsAmount { get; init; }

    /// <summary>The number of missions that a player may accept each day.</summary>
    public int DailyMissionsAmount { get; init; }

    public int PointsRequire => FameReq;
}
