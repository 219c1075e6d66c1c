using Cinderlot.Tests.Support;

namespace Brassfold.Cinderlot.Tests.Rules;

/// <summary>One player in a real server session. A test sets its scene on <see cref="Player"/> and then plays by remote calls.</summary>
internal sealed partial class Game
{
    private Game(InMemoryHost host, IStuff stuff) => (Host, Stuff, Account) = (host, stuff, host.AddPlayer());

    public InMemoryHost Host { get; }

    public IStuff Stuff { get; }

    public InMemoryPlayer Account { get; }

    public InMemoryConnection Connection { get; private set; } = null!;

    /// <summary>What the last login answered.</summary>
    public Msg.PlayerInitData Snapshot { get; private set; } = null!;

    public ServerSession Session => (ServerSession)Connection.Session;

    public Player Player => Session.ModelPlayer;

    /// <summary>The names of what the last call pushed, in order.</summary>
    public IEnumerable<string> PushNames => Connection.Pushes.Select(push => push.Method);

    /// <summary>Logs a new player in, in the authored world unless other tables are given.</summary>
    public static async Task<Game> StartAsync(IStuff? stuff = null)
    {
        IStuff tables = stuff ?? World.Stuff;
        var game = new Game(new InMemoryHost(context => new ServerSession(context, tables)), tables);
        await game.LoginAsync();
        return game;
    }

    /// <summary>Logs out, which saves, and in again.</summary>
    public async Task LoginAgainAsync()
    {
        await Connection.CloseAsync();
        Assert.Empty(Host.Log.Errors);
        await LoginAsync();
    }

    /// <summary>Calls a remote method; the pushes of earlier calls are forgotten.</summary>
    public Task<object?> CallAsync(string method, object? argument = null)
    {
        Connection.Pushes.Clear();
        return argument is null ? Connection.CallAsync(method) : Connection.CallAsync(method, argument);
    }

    public async Task<TResult> CallAsync<TResult>(string method, object? argument = null) => (TResult)(await CallAsync(method, argument))!;

    public T Pushed<T>(string method) => Connection.Pushed<T>(method);

    /// <summary>Asserts that a call fails with a text, pushes nothing and leaves the player's holdings as they were.</summary>
    public async Task RefusedAsync(string text, string method, object? argument = null)
    {
        string before = DescribeHoldings();

        Exception error = await Assert.ThrowsAnyAsync<Exception>(() => CallAsync(method, argument));

        Assert.Contains(text, error.Message);
        Assert.Equal(before, DescribeHoldings());
        Assert.Empty(Connection.Pushes);
    }

    private async Task LoginAsync()
    {
        Connection = await Host.LoginAsync(Account);
        Snapshot = await CallAsync<Msg.PlayerInitData>("GetInitializePlayerData");
    }
}
