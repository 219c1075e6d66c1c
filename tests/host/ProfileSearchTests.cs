using Cinderlot.Tests.Support;
using Google.Protobuf.WellKnownTypes;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Backend;

namespace Cinderlot.Host.Tests;

/// <summary>
/// Runs each search both on the real host and on the in-memory host of the rules' tests, because the results must be equal.
/// </summary>
public class ProfileSearchTests : HostTest
{
    private const int Elo = 1;

    [Fact]
    public async Task A_profile_search_lists_the_profiles_nearest_to_the_requested_value_first_and_its_pages_do_not_overlap()
    {
        // Players 1 to 40 have the values 1010 to 1400. The search starts from 1100, the value of player 10. Players 9 and 11 are equally
        // far from it, as are 8 and 12.
        IDataLayer[] hosts = await PublishAsync([.. Enumerable.Range(1, 40).Select(id => new[] { 0, 1000 + (10 * id) })]);
        var search = new ProfileSearchCriteria(0)
        {
            Ordering = ProfileOrdering.Index,
            OrderingIndex = new OrderingIndexInt(Elo, 1100),
            Take = 8,
        };

        await FindsAsync(hosts, search, [10, 9, 11, 8, 12, 7, 13, 6]);
        search.Skip = 8;
        await FindsAsync(hosts, search, [14, 5, 15, 4, 16, 3, 17, 2]);
    }

    [Fact]
    public async Task A_search_condition_excludes_profiles_that_lack_the_compared_value()
    {
        IDataLayer[] hosts = await PublishAsync([[0, 10], [0, 20], [0, 30], [0]]);
        (DataSearchOperator, long[])[] cases =
        [
            (DataSearchOperator.Equals, [2]), (DataSearchOperator.NotEquals, [1, 3]),
            (DataSearchOperator.Less, [1]), (DataSearchOperator.LessOrEquals, [1, 2]),
            (DataSearchOperator.Greater, [3]), (DataSearchOperator.GreaterOrEquals, [2, 3]),
        ];

        foreach ((DataSearchOperator comparison, long[] expected) in cases)
        {
            var search = new ProfileSearchCriteria(0) { IndexSearchCriteria = { new IndexSearchCriteriaInt(Elo, comparison, 20) } };
            await FindsAsync(hosts, search, expected);
            foreach (IDataLayer host in hosts) Assert.Equal(expected.Length, await host.GetPublicProfilesCountAsync(search));
        }

        await FindsAsync(hosts, new ProfileSearchCriteria(profileType: 1), []);
    }

    [Fact]
    public async Task Profiles_that_are_equally_far_from_the_requested_value_keep_their_order_in_a_descending_search()
    {
        IDataLayer[] hosts = await PublishAsync([[], [5], [int.MinValue], [5], [int.MaxValue]]);
        var search = new ProfileSearchCriteria(0)
        {
            Ordering = ProfileOrdering.Index,
            OrderingIndex = new OrderingIndexInt(0, int.MaxValue),
            OrderingType = OrderingType.Descending,
        };

        await FindsAsync(hosts, search, [3, 2, 4, 5, 1]);
    }

    [Fact]
    public async Task Updating_the_search_index_of_a_profile_does_not_change_its_data()
    {
        HostClient client = await PlayAsync();
        IPlayer player = SessionOf(client).Player;
        await player.UpdatePublicProfileAsync(
            new PlayerPublicProfileChange<StringValue>(0, new() { Value = "squad" }) { Index = Index(1, 2) });
        await player.UpdatePublicProfileAsync(new PlayerPublicProfileChange(0) { Index = Index(7) });
        await Assert.ThrowsAsync<ArgumentException>(() => player.UpdatePublicProfileAsync(new(0) { Index = Index(new int[9]) }));
        await StopAsync();

        IPlayerPublicProfile profile = SessionOf(await PlayAsync(client.Account)).Player.PublicProfiles[0];

        Assert.Equal("squad", profile.ReadObjectData<StringValue>().Value);
        Assert.Equal([7], profile.Index.ReadOnlyIndexInt);
    }

    private static IndexCollection Index(params int[] entries)
    {
        var index = new IndexCollection();
        index.IndexInt.AddRange(entries);
        return index;
    }

    private static async Task FindsAsync(IDataLayer[] hosts, ProfileSearchCriteria search, long[] expected)
    {
        foreach (IDataLayer host in hosts)
            Assert.Equal(expected, (await host.GetPublicProfilesAsync(search)).Select(found => found.PlayerId));
    }

    private async Task<IDataLayer[]> PublishAsync(int[][] indexes)
    {
        var memory = new InMemoryHost(new NotebookRules());
        IDataLayer[] hosts = [];
        foreach (int[] index in indexes)
        {
            InMemoryConnection inMemory = await memory.LoginAsync(memory.AddPlayer());
            hosts = [SessionOf(await PlayAsync()).Context.DataLayer, inMemory.Session.Context.DataLayer];
            foreach (IDataLayer host in hosts)
                await host.Player.UpdatePublicProfileAsync(new PlayerPublicProfileChange(0) { Index = Index(index) });
        }

        return hosts;
    }
}
