namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The monsters of one squad.</summary>
public sealed class MonsterSquadTable : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    [DataList("Monster")]
    public IReadOnlyList<string> Monsters { get; init; } = [];

    /// <summary>Empty if the squad has no boss.</summary>
    public string Boss { get; init; } = "";

    /// <summary>Not used.</summary>
    public float FleeChance { get; init; }
}
