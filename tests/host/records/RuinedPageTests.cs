namespace Cinderlot.Host.Tests;

public sealed class RuinedPageTests(EventfulRecords records) : IClassFixture<EventfulRecords>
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
    public async Task A_ruined_page_changes_nothing(bool isRunning)
    {
        string[] sound = await records.FindAsync();

        // Each waits for the disk, so all of them wait together.
        string[][] found = await Task.WhenAll(Pages.Select(page => Task.Run(() => records.FindAsync(page, isRunning))));

        Assert.All(found, people => Assert.Equal(sound, people));
    }

    [Theory]
    [InlineData("sqlite_sequence", "The next has number 10")]
    [InlineData("account", "Blocked: Ok, Blocked, old record, old profile, sign-in Blocked")]
    [InlineData("player_by_nickname")]
    public async Task A_ruined_page_changes_only_what_it_held_if_there_is_no_copy(string ruined, params string[] changed)
    {
        string[] sound = await records.FindAsync();

        Assert.Equal(changed, (await records.FindAsync(ruined, hasCopy: false)).Except(sound));
    }
}
