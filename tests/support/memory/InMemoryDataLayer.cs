/*
 * Answers the profile searches, counts and analytics calls of one player's session from the lists
 * that the host keeps in memory. Both searches go through Find, which starts from all players of
 * the host and keeps those whose profile passes every index test. A profile search then sorts the
 * matches by SortKey and cuts out the requested page. The host's SearchFailure affects only the
 * count.
 */
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Backend;

namespace Cinderlot.Tests.Support;

/// <summary>Finds players of an <see cref="InMemoryHost"/> with the same search rules as the real host's database.</summary>
internal sealed class InMemoryDataLayer(InMemoryHost host, InMemoryPlayer player) : IDataLayer
{
    public IPlayer Player => player;

    public ClientInfo ClientInfo => player.ClientInfo;

    public string ClientIpAddress => player.IpAddress;

    public Task<IPlayerPublicProfile[]> GetPublicProfilesAsync(ProfileSearchCriteria criteria)
    {
        // The sort is stable and the players are already sorted by ID, so players with equal values stay in this order.
        var found = Find(criteria).OrderBy(match => SortKey(criteria, match) is null);
        // The first sort puts false before true, so matches without a key come last in both
        // directions. Only this second sort depends on the direction.
        found = criteria.OrderingType == OrderingType.Descending
            ? found.ThenByDescending(match => SortKey(criteria, match))
            : found.ThenBy(match => SortKey(criteria, match));
        return Task.FromResult(found.Skip(criteria.Skip).Take(criteria.Take).Select(match => match.Profile).ToArray());
    }

    public Task<int> GetPublicProfilesCountAsync(ProfileCountSearchCriteria criteria) =>
        host.SearchFailure is null ? Task.FromResult(Find(criteria).Count()) : Task.FromException<int>(host.SearchFailure);

    /// <summary>
    /// Events of all sessions go into the host's one list, and the reported result is always a
    /// success.
    /// </summary>
    public SendAnalyticsEventResult SendAnalytics(AnalyticsEvent analyticsEvent)
    {
        host.Analytics.Add(analyticsEvent);
        return new(true);
    }

    public ValueTask DisposeAsync() => ValueTask.CompletedTask;

    /// <summary>
    /// The cast to a nullable number must come before the lookup. With the entries 5 and 0, index 1
    /// gives 0 but index 2 gives null, so a missing entry differs from a stored zero.
    /// </summary>
    private static long? Entry(IPlayerPublicProfile profile, int index) =>
        profile.Index.ReadOnlyIndexInt.Select(entry => (long?)entry).ElementAtOrDefault(index);

    /// <summary>
    /// A missing entry fails every test, even NotEquals.
    /// </summary>
    private static bool Matches(IndexSearchCriteriaInt test, long? entry) => entry is not null && test.Operator switch
    {
        DataSearchOperator.Equals => entry == test.Value,
        DataSearchOperator.NotEquals => entry != test.Value,
        DataSearchOperator.Less => entry < test.Value,
        DataSearchOperator.LessOrEquals => entry <= test.Value,
        DataSearchOperator.Greater => entry > test.Value,
        DataSearchOperator.GreaterOrEquals => entry >= test.Value,
        _ => throw new NotSupportedException($"Unknown search operator {test.Operator}"),
    };

    /// <summary>
    /// With CloseTo, the key is the distance: for 10, the entries 7 and 12 give 3 and 2, so
    /// ascending order puts 12 first.
    /// </summary>
    private static object? SortKey(ProfileSearchCriteria criteria, Match match) => (criteria.Ordering, criteria.OrderingIndex) switch
    {
        (ProfileOrdering.PlayerLastUpdate, _) => match.Owner.LastUpdate,
        (ProfileOrdering.PlayerCreationDate, _) => match.Owner.Created,
        (ProfileOrdering.PlayerNickname, _) => match.Owner.Nickname,
        (ProfileOrdering.Index, OrderingIndexInt { CloseTo: { } closeTo } by) =>
            Entry(match.Profile, by.Index) is { } entry ? Math.Abs(entry - closeTo) : null,
        (ProfileOrdering.Index, var by) => Entry(match.Profile, by!.Index),
        _ => match.Owner.Id,
    };

    /// <summary>
    /// Without index tests, every player with a profile of this type matches.
    /// </summary>
    private IEnumerable<Match> Find(ProfileCountSearchCriteria criteria) =>
        from owner in host.Players
        let profile = owner.PublicProfiles.GetValueOrDefault(criteria.ProfileType)
        where profile is not null
        where criteria.IndexSearchCriteria.Cast<IndexSearchCriteriaInt>().All(test => Matches(test, Entry(profile, test.Index)))
        select new Match(owner, profile);

    private sealed record Match(InMemoryPlayer Owner, IPlayerPublicProfile Profile);
}
