using Brassfold.Cinderlot.View;
using Brassfold.Common.Model.Settings;
using Cinderlot.Engine.Platform;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

/// <summary>The game with all its views, on a stepped clock, against the host's own program. Any logged error fails the test.</summary>
/// <remarks>The checks of this folder act as a player can: by taps, keys and view-models. They may look wherever they like.</remarks>
internal sealed class Playthrough : HeadlessGame, IDisposable
{
    private static readonly TimeSpan WaitingFrame = TimeSpan.FromMilliseconds(4);

    /// <summary>Neither the host nor the game runs yet, and neither has any data.</summary>
    public Playthrough(GameFiles files) : this(new HostProgram(files))
    {
    }

    private Playthrough(HostProgram host) : base(host.SpareFolder, host.Rpc, host.Errors) => Host = host;

    public HostProgram Host { get; }

    public SteppedClock Clock => (SteppedClock)Stage.TimeProvider;

    /// <summary>The names of the scenes that were loaded since the game was started, in their order.</summary>
    public List<string> SceneLoads { get; } = [];

    /// <summary>The states that either machine has been in since the game was started, in their order.</summary>
    public List<Type> Visited { get; } = [];

    // Read from the disk at every start.
    private Preferences Preferences => new(Path.Combine(Device.PersistentDataPath, "preferences.json"));

    /// <summary>Starts both programs with a saved player; no frame has run yet.</summary>
    public static Playthrough Resume(GameFiles files, Action<Seed> seed, Action<TestClient>? earlier = null)
    {
        var game = new Playthrough(files);
        game.SavePlayer(seed, earlier);
        game.Host.Start();
        return game.Launch();
    }

    /// <summary>Before anything runs: puts a player into the host's data folder, and his key on the device.</summary>
    /// <param name="seed">Changes the new player's record.</param>
    /// <param name="earlier">What he did before he was saved.</param>
    public void SavePlayer(Action<Seed> seed, Action<TestClient>? earlier = null)
    {
        using TestHost rehearsal = Host.Rehearse();
        TestClient player = rehearsal.AddClient().LogIn(seed);
        earlier?.Invoke(player);
        player.Settle();

        Preferences device = Preferences;
        foreach (string key in (string[])["credentials", "privacy_policy_version"])
            device.SetString(key, player.Preferences.GetString(key));
        device.Flush();
    }

    /// <summary>Starts the game, or starts it anew; no frame has run yet.</summary>
    public Playthrough Launch()
    {
        var clock = new SteppedClock(Host);
        var settings = new ClientSettings
        {
            LocalHost = !AsksForEndpoints,
            Port = Line.Port,
            WebAddress = Host.WebAddress,
            ConnectionTimeout = AnswerTimeout,
            AnswerTimeout = AnswerTimeout,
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

    /// <summary>Lets the time pass in frames, with a breath after each in which the network can answer.</summary>
    /// <param name="seconds">By the game's clock.</param>
    /// <param name="eachFrame">Asserts what must hold all the while.</param>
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
    /// Lets the waiting batch of analytics go out and be answered, so that the next message on the line is the test's own.
    /// </summary>
    public void FallSilent()
    {
        Pass(seconds: 5.1);
        Settle();
    }

    public void Dispose()
    {
        Quit();
        Host.Dispose();
    }

    /// <summary>Never faster than real time, or a time limit would run out on a host that is merely slow.</summary>
    protected override void RunWaitingFrame(int frame)
    {
        RunningStage?.Step(WaitingFrame.TotalSeconds);
        Host.Errors.Check();
        Thread.Sleep(WaitingFrame);
    }
}
