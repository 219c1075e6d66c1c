namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One thing that a beaten squad may leave.</summary>
[NeedsRows]
public sealed class MonsterSquadDropTable : BaseItem, IContainDrop
{
    [Indexed]
    [RefersTo<MonsterSquadTable>]
    public string SquadKey { get; init; } = "";

    public ItemDropType DropType { get; init; }
    public string DropKey { get; init; } = "";

    [DataName("DropAmount")]
    public int Amount { get; init; }

    /// <summary>A fraction of one.</summary>
    [Within(0, WithinAttribute.SureChance), Chance]
    public float DropChance { get; init; }

    public IReadOnlyList<ItemDropType> ForbiddenTypes => [];
}
