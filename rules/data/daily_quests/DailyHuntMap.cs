namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A monster faction that the hunt task can require, from one dungeon level on.</summary>
public sealed class DailyHuntMap : BaseItem
{
    public int DungeonLevel { get; init; }
    [RefersTo<MonsterParamTable>(nameof(MonsterParamTable.Faction), Required = true)]
    public string FactionKey { get; init; } = "";
}
