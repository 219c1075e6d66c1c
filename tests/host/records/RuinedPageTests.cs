namespace Cinderlot.Host.Tests;

public sealed class RuinedPageTests(EventfulRecords records) : IClassFixture<EventfulRecords>
{
    [Theory]
    [InlineData("sqlite_schema")]
    [InlineData("sqlite_sequence", "The next has number 10")]
    [InlineData("account", "Blocked: Ok, Blocked, old record, old profile, sign-in Blocked")]
    [InlineData("account_token")]
    [InlineData("sqlite_autoindex_account_token_1")]
    [InlineData("account_token_by_player")]
    [InlineData("service_binding")]
    [InlineData("sqlite_autoindex_service_binding_1")]
    [InlineData("sqlite_autoindex_service_binding_2")]
    [InlineData(
        "player",
        "Played: Ok, Played, old record, new profile, sign-in Played",
        "Renamed: Ok, Baptized, old record, new profile, sign-in Renamed",
        "Newcomer: Ok, Newcomer, first record, old profile, sign-in Newcomer")]
    [InlineData("player_by_nickname")]
    [InlineData("player_previous")]
    [InlineData("player_previous_by_player")]
    [InlineData(
        "public_profile",
        "Played: Ok, Played, new record, old profile, sign-in Played",
        "Renamed: Ok, Baptized, new record, old profile, sign-in Renamed",
        "Newcomer: Ok, Newcomer, old record, no profile, sign-in Newcomer")]
    [InlineData("sqlite_autoindex_public_profile_1")]
    [InlineData("public_profile_search")]
    [InlineData("analytics_event")]
    [InlineData("analytics_event_by_time")]
    public async Task A_ruined_page_changes_nothing_but_what_it_held(string ruined, params string[] changed)
    {
        string[] sound = await records.FindAsync();

        Assert.Equal(changed, (await records.FindAsync(ruined)).Except(sound));
        Assert.Equal(changed, (await records.FindAsync(ruined, isRunning: true)).Except(sound));
    }
}
