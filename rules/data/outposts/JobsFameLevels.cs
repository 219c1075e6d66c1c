namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One level of the player's fame at the outposts.</summary>
public sealed class JobsFameLevels : BaseItem, ILevelsStuff
{
    [Unique, Climbed]
    public int Level { get; init; }

    /// <summary>The fame that it takes from the level before.</summary>
    public int FameReq { get; init; }

    /// <summary>The power that a mission asks for each of its roles, before its difficulty is applied.</summary>
    public int MissionPowerReq { get; init; }

    /// <summary>A mission's reward points before its difficulty is applied.</summary>
    public int MissionBasePointsAmount { get; init; }

    /// <summary>How many missions a player may accept in a day.</summary>
    public int DailyMissionsAmount { get; init; }

    public int PointsRequire => FameReq;
}
