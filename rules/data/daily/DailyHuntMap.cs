namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A faction that the hunt task may name from one dungeon level on.</summary>
public sealed class DailyHuntMap : BaseItem
{
    public int DungeonLevel { get; init; }
    [RefersTo<MonsterParamTable>(nameof(MonsterParamTable.Faction), Required = true)]
    public string FactionKey { get; init; } = "";
}
