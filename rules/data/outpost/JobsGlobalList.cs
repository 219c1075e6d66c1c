namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An outpost mission with its duration, difficulty and required roles. Several factions can offer the same mission.</summary>
public sealed class JobsGlobalList : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>
    /// The factor for the required power, the reward points, the fame and the respect of the mission. Coins and experience do not depend on
    /// it.
    /// </summary>
    public decimal MissionDifficulty { get; init; }

    /// <summary>The role required for each hero slot. Any hero can fill a slot with "Any". A slot with "None" stays empty.</summary>
    [DataList("ReqRole")]
    public IReadOnlyList<CharacterRoleEnum> ReqRoles { get; init; } = [];

    /// <summary>The duration of the mission in minutes.</summary>
    public int TimeToComplete { get; init; }

    /// <summary>The chance that the outpost offers the mission, relative to the other possible missions.</summary>
    [Chance]
    public int MissionWeight { get; init; }
}
