namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A location of the map: its level, its travel costs and how many squads roam it.</summary>
public sealed class DungeonsTable : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>The number of squads of each threat level.</summary>
    [DataDictValues("MonsterThreat")]
    public IReadOnlyDictionary<ThreatLevelEnum, int> Threads { get; init; } = new Dictionary<ThreatLevelEnum, int>();

    /// <summary>Fuel paid on entering.</summary>
    [DataName("CostTravel"), Within(0), MayBeFree]
    public int TravelCost { get; init; }

    /// <summary>Fuel for each cell, before the car's engine counts.</summary>
    [DataName("CostMovement"), Within(0), MayBeFree]
    public int MovementCost { get; init; }

    /// <summary>Not read.</summary>
    public float EncounterChance { get; init; }

    /// <summary>Minutes of the way home.</summary>
    [DataName("TravelTimeBase")]
    public float BaseTravelTime { get; init; }

    /// <summary>Seconds added for each cell of the way home.</summary>
    [DataName("TravelTimeMapTile")]
    public float MapTileTravelTime { get; init; }

    /// <summary>Players do not see the location until a quest opens it.</summary>
    public bool Hidden { get; init; }

    /// <summary>How hard the location is. Daily tasks, their rewards and daily offers go by the hardest one that is open.</summary>
    [RefersTo<DailyFuelMap>]
    [RefersTo<DailyRewardDropMap>(nameof(DailyRewardDropMap.DungeonLevel))]
    public int DungeonLevel { get; init; }
}
