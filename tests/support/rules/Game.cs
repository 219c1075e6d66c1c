using Cinderlot.Tests.Support;

namespace Brassfold.Cinderlot.Tests.Rules;

/// <summary>A player in a real server session. Tests prepare <see cref="Player"/> directly and then call remote methods.</summary>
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

    /// <summary>The response to the last login.</summary>
    public Msg.PlayerInitData Snapshot { get; private set; } = null!;

    public ServerSession Session => (ServerSession)Connection.Session;

    public Player Player => Session.ModelPlayer;

    /// <summary>The names of the messages that the last call has pushed, in their order.</summary>
    public IEnumerable<string> PushNames => Connection.Pushes.Select(push => push.Method);

    /// <summary>
    /// Creates a player and logs him in. By default, it uses the real game content. The same seed gives the same random results.
    /// </summary>
    public static Task<Game> StartAsync(IStuff? stuff = null, int seed = 1, bool developerTools = false) =>
        Register(stuff, seed, developerTools).LoginAsync();

    /// <summary>Creates a player without logging him in, so that the test can first set his record.</summary>
    public static Game Register(IStuff? stuff = null, int seed = 1, bool developerTools = false)
    {
        IStuff tables = stuff ?? World.Stuff;
        var host =
            new InMemoryHost(context => ServerSession.Create(context, tables, new Random(seed++))) { DeveloperTools = developerTools };
        return new Game(host, tables);
    }

    /// <summary>Creates another player on the same host and logs him in.</summary>
    public Task<Game> JoinAsync(string nickname) => new Game(Host, Stuff, nickname).LoginAsync();

    /// <summary>Starts a session with the last saved record. Without a logout before, this is the situation after a crash.</summary>
    public async Task<Game> LoginAsync()
    {
        await ConnectAsync();
        Snapshot = await CallAsync(Calls.GetInitializePlayerData);
        return this;
    }

    /// <summary>Opens a session without requesting the player's data.</summary>
    public async Task ConnectAsync() => Connection = await Host.LoginAsync(Account);

    /// <summary>Closes the session, which saves the player.</summary>
    public async Task LogoutAsync()
    {
        await Connection.CloseAsync();
        Assert.Empty(Host.Log.Errors);
    }

    /// <summary>Logs out, advances the clock and logs in again.</summary>
    public async Task LoginAgainAsync(TimeSpan away = default)
    {
        await LogoutAsync();
        Host.Time.Advance(away);
        await LoginAsync();
    }

    /// <summary>Calls a remote method. Removes the pushes of earlier calls first.</summary>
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

    /// <summary>Asserts that a call fails with this error text, sends no pushes and does not change the player's belongings.</summary>
    public async Task RejectedAsync(string text, string method, object? argument = null)
    {
        string before = DescribeHoldings();

        Exception error = await Assert.ThrowsAnyAsync<Exception>(() => CallAsync(method, argument));

        Assert.Contains(text, error.Message);
        Assert.Equal(before, DescribeHoldings());
        Assert.Empty(Connection.Pushes);
    }

    public Task RejectedAsync<TResult>(string text, Call<Nothing, TResult> call) => RejectedAsync(text, call.Name);

    public Task RejectedAsync<TArgument, TResult>(string text, Call<TArgument, TResult> call, TArgument argument) =>
        RejectedAsync(text, call.Name, argument);
}
