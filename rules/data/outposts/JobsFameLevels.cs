namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One level of the player's fame at the outposts.</summary>
public sealed class JobsFameLevels : BaseItem, ILevelsStuff
{
    [Unique, Climbed]
    public int Level { get; init; }

    public int FameReq { get; init; }
    public int MissionPowerReq { get; init; }

    /// <summary>A mission's reward points before its difficulty is applied.</summary>
    public int MissionBasePointsAmount { get; init; }

    public int DailyMissionsAmount { get; init; }

    public int PointsRequire => FameReq;
}
