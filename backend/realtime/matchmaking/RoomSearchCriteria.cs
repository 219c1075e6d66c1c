/*
 * Bundles the filters of a room search: an optional exact room, index criteria, and flags that
 * exclude empty or full rooms.
 */
namespace Zelkor.ZelkorLib.Data.Realtime;

/// <summary>Defines which rooms a search returns. By default, full rooms are excluded.</summary>
public sealed class RoomSearchCriteria
{
    public RoomSearchCriteria()
    {
    }

    public RoomSearchCriteria(bool excludeEmpty, bool excludeFull)
    {
        ExcludeEmpty = excludeEmpty;
        ExcludeFull = excludeFull;
    }

    /// <summary>
    /// Leaves the flags at their initial values, so ExcludeFull stays true here too unless the
    /// caller resets it.
    /// </summary>
    public RoomSearchCriteria(Guid exactGuid) => ExactGuid = exactGuid;

    public IndexSearchCriteriaCollection IndexSearchCriteria { get; } = [];
    public Guid? ExactGuid { get; set; }
    public bool ExcludeEmpty { get; set; }
    public bool ExcludeFull { get; set; } = true;

    public override string ToString() =>
        $"{nameof(RoomSearchCriteria)}[exact_guid={ExactGuid}, exclude_full={ExcludeFull}, exclude_empty={ExcludeEmpty}, " +
        $"index_criteria_count={IndexSearchCriteria.Count}]";
}
