namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A mission, whoever gives it.</summary>
public sealed class JobsGlobalList : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>The factor on all its rewards.</summary>
    public decimal MissionDifficulty { get; init; }

    [DataList("ReqRole")]
    public IReadOnlyList<CharacterRoleEnum> ReqRoles { get; init; } = [];

    /// <summary>In minutes.</summary>
    public int TimeToComplete { get; init; }

    public int MissionWeight { get; init; }
}
