namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A mission, whoever gives it.</summary>
public sealed class JobsGlobalList : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>The factor on all its rewards.</summary>
    public decimal MissionDifficulty { get; init; }

    /// <summary>One for each seat. "Any" is met by whoever is left, and a seat of "None" stays empty.</summary>
    [DataList("ReqRole")]
    public IReadOnlyList<CharacterRoleEnum> ReqRoles { get; init; } = [];

    /// <summary>In minutes.</summary>
    public int TimeToComplete { get; init; }

    /// <summary>How likely the mission gets onto the board, beside the others that may.</summary>
    [Chance]
    public int MissionWeight { get; init; }
}
