namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A monster squad that can appear in a location.</summary>
[NeedsRows]
public sealed class DungeonMobSquadsTable : BaseItem
{
    /// <summary>The key of the location in which the squad can appear.</summary>
    [Indexed]
    [RefersTo<DungeonsTable>]
    [RefersTo<DungeonsEquipmentDropTable>]
    public string Key { get; init; } = "";

    public ThreatLevelEnum ThreatLevel { get; init; }

    [DataName("KeySquad")]
    [RefersTo<MonsterSquadTable>(Required = true)]
    public string SquadKey { get; init; } = "";
}
