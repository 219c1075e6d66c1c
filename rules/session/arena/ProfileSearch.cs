using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Backend;

namespace Brassfold.Cinderlot.Lib.Model.Arena;

/// <summary>Builds the criteria with which the arena searches for public profiles.</summary>
public static class ProfileSearch
{
    /// <summary>Returns criteria that find all players who have finished the calibration of the current season.</summary>
    public static ProfileSearchCriteria GetBasePvpProfileSearchCriteria(Arena arena) => new ProfileSearchCriteria(ArenaProfiles.ProfileType)
        .With(PvpProfileIndex.Season, DataSearchOperator.Equals, arena.CurrentSeason)
        .With(PvpProfileIndex.Calibrated, DataSearchOperator.Equals, 1);

    public static ProfileSearchCriteria With(this ProfileSearchCriteria criteria, PvpProfileIndex index, DataSearchOperator test, int value)
    {
        criteria.IndexSearchCriteria.Add(new IndexSearchCriteriaInt((int)index, test, value));
        return criteria;
    }

    public static ProfileSearchCriteria ClosestTo(this ProfileSearchCriteria criteria, PvpProfileIndex index, int value, int take)
    {
        criteria.Ordering = ProfileOrdering.Index;
        criteria.OrderingIndex = new OrderingIndexInt((int)index, value);
        criteria.Take = take;
        return criteria;
    }

    public static ProfileSearchCriteria BestFirst(this ProfileSearchCriteria criteria, int skip, int take)
    {
        criteria.Ordering = ProfileOrdering.Index;
        criteria.OrderingType = OrderingType.Descending;
        criteria.OrderingIndex = new OrderingIndexInt((int)PvpProfileIndex.Elo);
        criteria.Skip = skip;
        criteria.Take = take;
        return criteria;
    }
}
