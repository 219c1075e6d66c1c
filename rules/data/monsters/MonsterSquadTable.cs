namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The monsters of one encounter.</summary>
public sealed class MonsterSquadTable : BaseItem
{
    [Unique]
    public string Key { get; init; } = "";

    [DataList("Monster")]
    public IReadOnlyList<string> Monsters { get; init; } = [];

    /// <summary>Empty when the squad has none.</summary>
    public string Boss { get; init; } = "";

    /// <summary>Not read.</summary>
    public float FleeChance { get; init; }
}
