namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The skills and the role of a class of monsters.</summary>
public sealed class StuffMonsterClass : BaseItem
{
    [Unique]
    [RefersTo<StuffMonsterBehaviour>]
    public string Key { get; init; } = "";

    [DataList("Skill")]
    public IReadOnlyList<string> Skills { get; init; } = [];

    public CharacterRoleEnum Role { get; init; }
}
