namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An item that players can find after defeating a squad.</summary>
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

    /// <summary>The chance of the drop, where 1 is 100 %.</summary>
    [Within(0, WithinAttribute.SureChance), Chance]
    public float DropChance { get; init; }

    public IReadOnlyList<ItemDropType> ForbiddenTypes => [];
}
