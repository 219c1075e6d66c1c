namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The monsters of one squad.</summary>
public sealed class MonsterSquadTable : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    [DataList("Monster")]
    public IReadOnlyList<string> Monsters { get; init; } = [];

    /// <summary>The key of the monster that is the squad's boss. Empty if the squad has none.</summary>
    public string Boss { get; init; } = "";

    /// <summary>An unused column of the table. The game ignores its value.</summary>
    public float FleeChance { get; init; }
}
