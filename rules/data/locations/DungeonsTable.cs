namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A location, with its difficulty, its travel costs and the number of its monster squads.</summary>
public sealed class DungeonsTable : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>The number of monster squads of each threat level.</summary>
    [DataDictValues("MonsterThreat")]
    public IReadOnlyDictionary<ThreatLevelEnum, int> Threads { get; init; } = new Dictionary<ThreatLevelEnum, int>();

    /// <summary>The fuel that players pay to enter the location.</summary>
    [DataName("CostTravel"), Within(0), MayBeFree]
    public int TravelCost { get; init; }

    /// <summary>The fuel for each cell of the path, before the car's efficiency is applied.</summary>
    [DataName("CostMovement"), Within(0), MayBeFree]
    public int MovementCost { get; init; }

    /// <summary>An unused column of the table. The game ignores its value.</summary>
    public float EncounterChance { get; init; }

    /// <summary>The minimum duration of the return to town if the heroes push the car, in minutes.</summary>
    [DataName("TravelTimeBase")]
    public float BaseTravelTime { get; init; }

    /// <summary>The additional duration of this return for each cell of the path, in seconds.</summary>
    [DataName("TravelTimeMapTile")]
    public float MapTileTravelTime { get; init; }

    /// <summary>Whether the location is hidden until a quest makes it visible.</summary>
    public bool Hidden { get; init; }

    /// <summary>
    /// The difficulty of the location. The hardest visible and unlocked location determines a player's daily tasks, the rewards for daily
    /// and weekly tasks, and the daily offers.
    /// </summary>
    [RefersTo<DailyFuelMap>]
    [RefersTo<DailyRewardDropMap>(nameof(DailyRewardDropMap.DungeonLevel))]
    public int DungeonLevel { get; init; }
}
