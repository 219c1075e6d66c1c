namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The skills and the role of a monster class.</summary>
public sealed class StuffMonsterClass : BaseItem
{
    /// <summary>
    /// The key of the class. If no row of MonsterBehaviour.csv refers to it, monsters of this class use the default tactic of the hero
    /// class with the same key.
    /// </summary>
    [Unique]
    [RefersTo<StuffMonsterBehaviour, StuffCharacterBaseBehaviour>]
    public string Key { get; init; } = "";

    [DataList("Skill")]
    public IReadOnlyList<string> Skills { get; init; } = [];

    public CharacterRoleEnum Role { get; init; }
}
