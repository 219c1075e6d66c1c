namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An item or an amount of currency that players can get for defeating a squad.</summary>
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

    /// <summary>The chance of the drop, as a fraction. A certain drop needs 1.01, because the drawn number can be exactly 1.</summary>
    [Within(0, WithinAttribute.SureChance), Chance]
    public float DropChance { get; init; }

    public IReadOnlyList<ItemDropType> ForbiddenTypes => [];
}
