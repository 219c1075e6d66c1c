namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A monster faction that the hunt task can require, with the dungeon level that unlocks it.</summary>
public sealed class DailyHuntMap : BaseItem
{
    public int DungeonLevel { get; init; }
    [RefersTo<MonsterParamTable>(nameof(MonsterParamTable.Faction), Required = true)]
    public string FactionKey { get; init; } = "";
}
