using Brassfold.Cinderlot.Tests.Records;

namespace Brassfold.Cinderlot.Tests.Rules.Core;

public sealed class SharingTests
{
    // Sessions share messages, recipes and builders, each made by whoever needs it first. Tables of its own give a run none ready made.
    [Fact]
    public async Task A_player_is_told_the_same_whoever_plays_beside_him_or_has_played_before()
    {
        List<string> alone = await PlayAsync(World.With());
        IStuff tables = World.With();

        List<string>[] together = await Task.WhenAll(Enumerable.Range(0, 4).Select(_ => Task.Run(() => PlayAsync(tables))));
        List<string> afterwards = await PlayAsync(tables);

        Assert.All([.. together, afterwards], told => Assert.Equal(alone, told));
    }

    /// <summary>All that the server says to a newcomer on his errands, and then to a veteran.</summary>
    private static async Task<List<string>> PlayAsync(IStuff tables)
    {
        Game game = await Game.StartAsync(tables);
        List<string> told = [$"{game.Snapshot}"];
        foreach ((string method, object? argument) in Errands.Prepare(game))
        {
            Errands.MakeRich(game);
            told.Add($"{method}: {await game.CallAsync(method, argument)}");
            told.AddRange(game.Connection.Pushes.Select(push => $"{push}"));
        }

        await game.LogoutAsync();
        game.Account.Store(Veteran.Record(tables, game.Host.Time), new Version(1, 20));
        await game.LoginAsync();
        return [.. told, $"{game.Snapshot}"];
    }
}
