namespace Brassfold.Cinderlot.Tests.Rules.Core;

public sealed class AnalyticsTests
{
    [Fact]
    public async Task The_host_receives_the_analytics_events_of_the_session_and_of_the_client()
    {
        Game game = await Game.StartAsync();
        var opened = new Msg.AnalyticsEventInfo { EventName = "Opened", IntArgs = { 1, 2 }, StringArgs = { "a", "", "c" } };

        await game.CallAsync(Calls.ZelkorAnalytics, new Msg.AnalyticsRequest([opened]));
        game.Session.CombatResultSquadAnalytics(season: 7, result: 1, ["a", "b", "c"], ["v", "w", "x", "y", "z"]);
        game.Host.Time.Advance(TimeSpan.FromSeconds(59.9));
        await game.LogoutAsync();

        Assert.Equal(
            ["SessionStart", "Opened 1 2 a c", "CombatResultSquad 7 1 a b c - v w x y", "SessionClose 59"],
            game.Host.Analytics.Where(sent => !sent.EventName.StartsWith('_'))
                .Select(sent => string.Join(' ', [sent.EventName, .. sent.IntParameters, .. sent.StringParameters])));
    }

    [Fact]
    public async Task A_client_cannot_send_the_analytics_events_of_the_server()
    {
        Game game = await Game.StartAsync();
        await game.CallAsync(
            Calls.ZelkorAnalytics, new Msg.AnalyticsRequest([new() { EventName = "SessionClose" }, new() { EventName = "Opened" }]));
        Assert.Contains(game.Host.Analytics, sent => sent.EventName == "Opened");
        Assert.DoesNotContain(game.Host.Analytics, sent => sent.EventName == "SessionClose");
    }
}
