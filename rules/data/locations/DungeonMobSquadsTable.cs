namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A squad that may appear on a location.</summary>
[NeedsRows]
public sealed class DungeonMobSquadsTable : BaseItem
{
    /// <summary>The location.</summary>
    [Indexed]
    [RefersTo<DungeonsTable>]
    [RefersTo<DungeonsEquipmentDropTable>]
    public string Key { get; init; } = "";

    public ThreatLevelEnum ThreatLevel { get; init; }

    [DataName("KeySquad")]
    [RefersTo<MonsterSquadTable>(Required = true)]
    public string SquadKey { get; init; } = "";
}
