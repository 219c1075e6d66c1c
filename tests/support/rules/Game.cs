using Cinderlot.Tests.Support;

namespace Brassfold.Cinderlot.Tests.Rules;

/// <summary>One player in a real server session. A test sets its scene on <see cref="Player"/> and then plays by remote calls.</summary>
internal sealed partial class Game
{
    private Game(InMemoryHost host, IStuff stuff, string nickname = "Tester")
    {
        Host = host;
        Stuff = stuff;
        Account = host.AddPlayer(nickname);
    }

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

    /// <summary>Logs a new player in, in the authored world unless other tables are given. The same seed rolls the same.</summary>
    public static Task<Game> StartAsync(IStuff? stuff = null, int seed = 1, bool developerTools = false) =>
        Register(stuff, seed, developerTools).LoginAsync();

    /// <summary>A player who has not logged in yet, so that a test can give him a record first.</summary>
    public static Game Register(IStuff? stuff = null, int seed = 1, bool developerTools = false)
    {
        IStuff tables = stuff ?? World.Stuff;
        var host =
            new InMemoryHost(context => ServerSession.Create(context, tables, new Random(seed++))) { DeveloperTools = developerTools };
        return new Game(host, tables);
    }

    /// <summary>Logs another new player in on the same host.</summary>
    public Task<Game> JoinAsync(string nickname) => new Game(Host, Stuff, nickname).LoginAsync();

    /// <summary>Starts a session on what was last saved. Without a logout before it, that is what a crash leaves.</summary>
    public async Task<Game> LoginAsync()
    {
        await ConnectAsync();
        Snapshot = await CallAsync(Calls.GetInitializePlayerData);
        return this;
    }

    /// <summary>Opens a session and asks nothing of it yet.</summary>
    public async Task ConnectAsync() => Connection = await Host.LoginAsync(Account);

    /// <summary>Closes the session, which saves.</summary>
    public async Task LogoutAsync()
    {
        await Connection.CloseAsync();
        Assert.Empty(Host.Log.Errors);
    }

    /// <summary>Logs out, stays away for a while and logs in again.</summary>
    public async Task LoginAgainAsync(TimeSpan away = default)
    {
        await LogoutAsync();
        Host.Time.Advance(away);
        await LoginAsync();
    }

    /// <summary>Calls a remote method; the pushes of earlier calls are forgotten.</summary>
    public Task<object?> CallAsync(string method, object? argument = null)
    {
        Connection.Pushes.Clear();
        return argument is null ? Connection.CallAsync(method) : Connection.CallAsync(method, argument);
    }

    public async Task<TResult> CallAsync<TResult>(string method, object? argument = null) => (TResult)(await CallAsync(method, argument))!;

    public Task CallAsync(Call<Nothing, Nothing> call) => CallAsync(call.Name);

    public async Task<TResult> CallAsync<TResult>(Call<Nothing, TResult> call) => (TResult)(await CallAsync(call.Name))!;

    public async Task<TResult> CallAsync<TArgument, TResult>(Call<TArgument, TResult> call, TArgument argument) =>
        (TResult)(await CallAsync(call.Name, argument))!;

    public T Pushed<T>(string method) => Connection.Pushed<T>(method);

    public T Pushed<T>(Push<T> push) => Pushed<T>(push.Name);

    /// <summary>Asserts that a call fails with a text, pushes nothing and leaves the player's holdings as they were.</summary>
    public async Task RefusedAsync(string text, string method, object? argument = null)
    {
        string before = DescribeHoldings();

        Exception error = await Assert.ThrowsAnyAsync<Exception>(() => CallAsync(method, argument));

        Assert.Contains(text, error.Message);
        Assert.Equal(before, DescribeHoldings());
        Assert.Empty(Connection.Pushes);
    }

    public Task RefusedAsync<TResult>(string text, Call<Nothing, TResult> call) => RefusedAsync(text, call.Name);

    public Task RefusedAsync<TArgument, TResult>(string text, Call<TArgument, TResult> call, TArgument argument) =>
        RefusedAsync(text, call.Name, argument);
}
