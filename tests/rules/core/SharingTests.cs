using Brassfold.Cinderlot.Tests.Records;

namespace Brassfold.Cinderlot.Tests.Rules.Core;

public sealed class SharingTests
{
    // Sessions with the same tables share messages, recipes and builders, which the first session creates. The player who is alone and the
    // four simultaneous players get separate tables, so that none of these objects exist yet.
    [Fact]
    public async Task A_player_receives_the_same_messages_no_matter_how_many_players_are_online()
    {
        List<string> alone = await PlayAsync(World.With());
        IStuff tables = World.With();

        List<string>[] together = await Task.WhenAll(Enumerable.Range(0, 4).Select(_ => Task.Run(() => PlayAsync(tables))));
        List<string> afterwards = await PlayAsync(tables);

        Assert.All([.. together, afterwards], messages => Assert.Equal(alone, messages));
    }

    /// <summary>Returns all messages that the server sends, first to a new player and then to an advanced one.</summary>
    private static async Task<List<string>> PlayAsync(IStuff tables)
    {
        Game game = await Game.StartAsync(tables);
        List<string> messages = [$"{game.Snapshot}"];
        foreach ((string method, object? argument) in SampleRequests.Prepare(game))
        {
            SampleRequests.MakeRich(game);
            messages.Add($"{method}: {await game.CallAsync(method, argument)}");
            messages.AddRange(game.Connection.Pushes.Select(push => $"{push}"));
        }

        await game.LogoutAsync();
        game.Account.Store(FullRecord.Create(tables, game.Host.Time), new Version(1, 20));
        await game.LoginAsync();
        return [.. messages, $"{game.Snapshot}"];
    }
}
