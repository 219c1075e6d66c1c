using Brassfold.Cinderlot.Lib;
using Brassfold.Cinderlot.Lib.Model;
using Brassfold.Cinderlot.Lib.Storage;
using Cinderlot.Tests.Support;
using Microsoft.Extensions.Time.Testing;
using Msg = Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Tests.Rules.Session;

/// <summary>One player logged in to the real session on a host in memory. Calls go by name, as the client's do.</summary>
internal sealed class Game
{
    private Game(IStuff stuff, InMemoryHost host, InMemoryPlayer record) => (Stuff, Host, Record) = (stuff, host, record);

    public IStuff Stuff { get; }

    public InMemoryHost Host { get; }

    /// <summary>What the host keeps of the player.</summary>
    public InMemoryPlayer Record { get; }

    public FakeTimeProvider Time => Host.Time;

    public InMemoryConnection Connection { get; private set; } = null!;

    /// <summary>The answer to the last login.</summary>
    public Msg.PlayerInitData Snapshot { get; private set; } = null!;

    public ServerSession Session => (ServerSession)Connection.Session;

    /// <summary>The live model, for arranging a test and for looking at what no message tells. Every login replaces it.</summary>
    public Player Player => Session.Model;

    public List<Push> Pushes => Connection.Pushes;

    public IEnumerable<string> PushNames => Pushes.Select(push => push.Method);

    /// <summary>Logs a new player in, who begins in town unless another world is named. The same seed rolls the same.</summary>
    public static Game Start(IStuff? stuff = null, int seed = 1) => Register(stuff, seed).Login();

    /// <summary>A player who has not logged in yet, so that a test can give him a record first.</summary>
    public static Game Register(IStuff? stuff = null, int seed = 1)
    {
        stuff ??= World.Town;
        var host = new InMemoryHost(context => new ServerSession(context, stuff, new Random(seed++)));
        return new Game(stuff, host, host.AddPlayer());
    }

    /// <summary>Logs another new player in on the same host.</summary>
    public Game Join(string nickname) => new Game(Stuff, Host, Host.AddPlayer(nickname)).Login();

    /// <summary>Starts a session on what was last saved. Without a logout before it, this is what a crash leaves.</summary>
    public Game Login()
    {
        Connect();
        Snapshot = Call<Msg.PlayerInitData>("GetInitializePlayerData");
        return this;
    }

    /// <summary>Opens a session and asks nothing of it yet.</summary>
    public void Connect() => Connection = Wait(Host.LoginAsync(Record));

    /// <summary>Closes the session; fails the test when it has logged an error, as a failed save does.</summary>
    public void Logout()
    {
        Connection.CloseAsync().GetAwaiter().GetResult();
        Assert.Empty(Host.Log.Errors);
    }

    /// <summary>Logs out, stays away for a while and logs in again.</summary>
    public Msg.PlayerInitData Relogin(TimeSpan away = default)
    {
        Logout();
        Time.Advance(away);
        return Login().Snapshot;
    }

    public void Call(string method) => Wait(Connection.CallAsync(method));

    public void Call(string method, object? argument) => Wait(Connection.CallAsync(method, argument));

    public T Call<T>(string method) => Wait(Connection.CallAsync<T>(method));

    public T Call<T>(string method, object? argument) => Wait(Connection.CallAsync<T>(method, argument));

    /// <summary>The argument of the last push of that name.</summary>
    public T Pushed<T>(string method) => Connection.Pushed<T>(method);

    /// <summary>Makes a call that must fail, and returns the error's text.</summary>
    public string Refused(string method) => Assert.ThrowsAny<Exception>(() => Call(method)).Message;

    /// <inheritdoc cref="Refused(string)"/>
    public string Refused(string method, object? argument) => Assert.ThrowsAny<Exception>(() => Call(method, argument)).Message;

    // Nothing in this host really waits, so tests need not be asynchronous.
    private static T Wait<T>(Task<T> task) => task.GetAwaiter().GetResult();
}
