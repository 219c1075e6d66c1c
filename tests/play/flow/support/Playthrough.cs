using Brassfold.Cinderlot.View;
using Brassfold.Common.Model.Settings;
using Cinderlot.Engine.Platform;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

/// <summary>
/// Runs the game with all its views and a manual clock, and the host as a separate process. Any error in their logs fails the test.
/// </summary>
/// <remarks>
/// The tests control this game only by clicks, keys and view-models. To check the result, they may read all data of the game and the host.
/// </remarks>
internal sealed class Playthrough : HeadlessGame, IDisposable
{
    private static readonly TimeSpan WaitingFrame = TimeSpan.FromMilliseconds(4);

    /// <summary>Creates a game and a host without any data. Neither of them is running yet.</summary>
    public Playthrough(GameFiles files) : this(new HostProgram(files))
    {
    }

    private Playthrough(HostProgram host) : base(host.SpareFolder, host.Rpc, host.Errors) => Host = host;

    public HostProgram Host { get; }

    public SteppedClock Clock => (SteppedClock)Stage.TimeProvider;

    /// <summary>The names of all scenes that were loaded after the first one since the game was started, in order.</summary>
    public List<string> SceneLoads { get; } = [];

    /// <summary>All states of both state machines since the game was started, in order, except for the initial state.</summary>
    public List<Type> Visited { get; } = [];

    // Reads the preferences from the disk again for every start of the game, as the real program does.
    private Preferences Preferences => new(Path.Combine(Device.PersistentDataPath, "preferences.json"));

    /// <summary>Starts the host and the game with a saved player. No frame has run yet.</summary>
    public static Playthrough Resume(GameFiles files, Action<Seed> seed, Action<TestClient>? earlier = null)
    {
        var game = new Playthrough(files);
        game.SavePlayer(seed, earlier);
        game.Host.Start();
        return game.Launch();
    }

    /// <summary>
    /// Saves a player to the host's data folder, and the player's key to the device. Neither the host nor the game may be running.
    /// </summary>
    /// <param name="seed">Changes the record of the new player.</param>
    /// <param name="earlier">What the player does before the record is saved.</param>
    public void SavePlayer(Action<Seed> seed, Action<TestClient>? earlier = null)
    {
        using TestHost rehearsal = Host.OpenInProcess();
        TestClient player = rehearsal.AddClient().LogIn(seed);
        earlier?.Invoke(player);
        player.Settle();

        Preferences device = Preferences;
        foreach (string key in (string[])["credentials", "privacy_policy_version"])
            device.SetString(key, player.Preferences.GetString(key));
        device.Flush();
    }

    /// <summary>Starts or restarts the game without running a frame.</summary>
    public Playthrough Launch()
    {
        var clock = new SteppedClock(Host);
        var settings = new ClientSettings
        {
            LocalHost = !RequestsEndpoints,
            Port = Connection.Port,
            WebAddress = Host.WebAddress,
            ConnectionTimeout = ResponseTimeout,
            AnswerTimeout = ResponseTimeout,
        };
        SetStage(new() { TimeProvider = clock, Preferences = Preferences, Content = GameStage.Content }).StartGame(Installer.Of(game =>
        {
            game.BindInstance(settings);
            game.BindInstance<ITickable>(clock);
        }));

        SceneLoads.Clear();
        Visited.Clear();
        Stage.Scenes.SceneLoaded += scene => SceneLoads.Add(scene.Name);
        Get<IMainStateMachine>().OnStateChanged += (_, place, _) => Visited.Add(place);
        Get<INestedStateMachine>().OnStateChanged += (_, window, _) => Visited.Add(window);
        return this;
    }

    public override void RunFrames(int count = 1)
    {
        RunningStage?.RunFrames(count);
        Host.Errors.Check();
    }

    /// <summary>Runs frames for this time, with a short pause after each, so that the network can respond.</summary>
    /// <param name="seconds">The duration by the game's clock.</param>
    /// <param name="eachFrame">An assertion to check after each frame.</param>
    public void Pass(double seconds, Action? eachFrame = null)
    {
        DateTimeOffset end = Clock.GetUtcNow().AddSeconds(seconds);
        while (Clock.GetUtcNow() < end)
        {
            RunFrames();
            eachFrame?.Invoke();
            Thread.Sleep(1);
        }
    }

    /// <summary>
    /// Waits until the next batch of analytics is sent and confirmed, so that the next message on the connection belongs to the test.
    /// </summary>
    public void WaitForAnalytics()
    {
        Pass(seconds: 5.1);
        Settle();
    }

    public void Dispose()
    {
        Quit();
        Host.Dispose();
    }

    /// <summary>
    /// Runs one frame, but never faster than in real time. Otherwise, calls could time out although the host is only slow.
    /// </summary>
    protected override void RunWaitingFrame(int frame)
    {
        RunningStage?.Step(WaitingFrame.TotalSeconds);
        Host.Errors.Check();
        Thread.Sleep(WaitingFrame);
    }
}
