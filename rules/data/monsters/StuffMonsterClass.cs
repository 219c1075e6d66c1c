namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The skills and the role of a class of monsters.</summary>
public sealed class StuffMonsterClass : BaseItem
{
    /// <summary>A class without behaviour of its own follows the tactic of the heroes' class with the same key.</summary>
    [Unique]
    [RefersTo<StuffMonsterBehaviour, StuffCharacterBaseBehaviour>]
    public string Key { get; init; } = "";

    [DataList("Skill")]
    public IReadOnlyList<string> Skills { get; init; } = [];

    public CharacterRoleEnum Role { get; init; }
}
