namespace Cinderlot.Host.Tests;

public sealed class DamagedPageTests(PlayerHistories records) : IClassFixture<PlayerHistories>
{
    private static readonly string[] Pages =
    [
        "sqlite_schema", "sqlite_sequence", "account", "account_token", "sqlite_autoindex_account_token_1", "account_token_by_player",
        "service_binding", "sqlite_autoindex_service_binding_1", "sqlite_autoindex_service_binding_2", "player", "player_by_nickname",
        "player_previous", "player_previous_by_player", "public_profile", "sqlite_autoindex_public_profile_1", "public_profile_search",
        "analytics_event", "analytics_event_by_time",
    ];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_damaged_page_causes_no_data_loss_if_a_copy_of_the_records_exists(bool isRunning)
    {
        string[] intact = await records.FindAsync();

        // Checks all pages at the same time, because the host takes two seconds to confirm that a page is damaged.
        string[][] found = await Task.WhenAll(Pages.Select(page => Task.Run(() => records.FindAsync(page, isRunning))));

        Assert.All(found, players => Assert.Equal(intact, players));
    }

    [Theory]
    [InlineData("sqlite_sequence", "The next player has ID 10")]
    [InlineData("account", "Blocked: Ok, Blocked, old record, old profile, sign-in Blocked")]
    [InlineData("player_by_nickname")]
    public async Task Without_a_copy_of_the_records_only_the_data_on_a_damaged_page_is_lost(string damagedPage, params string[] changed)
    {
        string[] intact = await records.FindAsync();

        Assert.Equal(changed, (await records.FindAsync(damagedPage, hasCopy: false)).Except(intact));
    }
}
