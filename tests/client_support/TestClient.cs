using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.View;
using Brassfold.Common.Model.Account;
using Brassfold.Common.Model.Settings;
using Brassfold.Common.ViewModel;
using Cinderlot.Engine.Platform;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>The real game without a screen, on a device of its own. Any error that it or its host logs fails the test.</summary>
/// <example>
/// Tests stay synchronous: frames run only inside the methods that wait.
/// <code>
/// using var game = TestClient.Play(seed => seed.Veteran());
/// game.Get&lt;ITavernModel&gt;().Hire(recruit);
/// game.Settle();
/// game.AssertSameAfterLogin();
/// </code>
/// </example>
public sealed partial class TestClient : IDisposable
{
    private static readonly string[] PlaceScenes =
        [SceneManager.MENU_SCENE_NAME, SceneManager.MAP_SCENE_NAME, SceneManager.BATTLE_SCENE_NAME];

    private readonly Installer[] installers;
    private readonly Queue<string> lastLines = [];
    private Stage? stage;

    internal TestClient(TestHost host, Installer[] installers)
    {
        Host = host;
        this.installers = installers;
        Device = new HeadlessDevice { PersistentDataPath = host.NewFolder() };
        Line = new StreamProxy(() => host.Backend.RpcEndPoint);
    }

    public TestHost Host { get; }

    /// <summary>Between this client and the host's RPC service.</summary>
    public StreamProxy Line { get; }

    public HeadlessDevice Device { get; }

    public Preferences Preferences { get; } = new();

    /// <summary>Has the web API name the endpoint, which is how versions and maintenance are learnt; the line is then passed by.</summary>
    public bool AsksForEndpoints { get; set; }

    public Stage Stage => stage ?? throw new InvalidOperationException("The game is not running");

    public IClientSession Session => Get<IClient>().Session;

    public long PlayerId => Get<IAccountManager>().Account.Id;

    /// <summary>The main machine's state.</summary>
    public IReadOnlyState? Place => Get<IMainStateMachine>().CurrentState;

    /// <summary>The nested machine's state.</summary>
    public IReadOnlyState? Window => Get<INestedStateMachine>().CurrentState;

    /// <summary>The player as the server holds him; to be read after <see cref="Settle"/>.</summary>
    public Lib.Model.Player OnServer => Host.Rules.SessionOf(PlayerId).ModelPlayer;

    /// <summary>A new guest who stands in the game, on a host of his own.</summary>
    /// <param name="seed">Changes his record before he sees it; he then no longer counts as a new player.</param>
    /// <param name="world">The tables; the quiet world unless given.</param>
    /// <param name="installers">Run last, so that their bindings win.</param>
    public static TestClient Play(Action<Seed>? seed = null, IStuff? world = null, params Installer[] installers) =>
        Play(new TestHost(world), seed, installers);

    /// <summary>The same with all scenes and windows, which can be tapped and pictured.</summary>
    public static TestClient Watch(Action<Seed>? seed = null, IStuff? world = null, params Installer[] installers) =>
        Play(new TestHost(world) { WithScreens = true }, seed, installers);

    private static TestClient Play(TestHost host, Action<Seed>? seed, Installer[] installers)
    {
        try
        {
            return host.AddClient(installers).LogIn(seed);
        }
        catch
        {
            host.ExpectError("");
            host.Dispose();
            throw;
        }
    }

    /// <summary>Anything of the container. It also makes this client the current one, so act on the result at once.</summary>
    public T Get<T>() where T : notnull
    {
        Stage.Enter();
        return Stage.Container.Resolve<T>();
    }

    /// <summary>Starts the program; no frame has run yet.</summary>
    public TestClient Launch()
    {
        Quit();
        ContentLibrary content = Host.WithScreens ? GameStage.Content : ContentLibrary.Empty;
        stage = new Stage(new() { TimeProvider = Host.Clock, Preferences = Preferences, Device = Device, Content = content });
        stage.Logger.Received += Logger_Received;
        DefineMissingScenes(stage.Scenes);

        var settings = new ClientSettings { LocalHost = !AsksForEndpoints, Port = Line.Port, WebAddress = Host.WebAddress };
        stage.StartGame([Installer.Of(game => game.BindInstance(settings)), .. installers]);
        return this;
    }

    /// <summary>Starts the program anew and runs until the player, a guest unless the device knows him, stands in the game.</summary>
    public TestClient LogIn(Action<Seed>? seed = null)
    {
        Launch();
        if (seed is not null) Host.Rules.SeedNextLogin(seed);

        RunUntil(() => Place is ILaunchSuccedState or IPrivacyPolicyState or ISwitchAccountState);
        if (Place is IPrivacyPolicyState) Get<IPrivacyPolicyModel>().Accept();
        RunUntil(() => Place is ILaunchSuccedState or ISwitchAccountState);
        if (Place is ISwitchAccountState) Get<ILoginModel>().LoginGuest();
        RunUntil(() => Place is ILaunchSuccedState);
        Settle();
        return this;
    }

    /// <summary>As above, with a whole record in place of whatever the server has of the player.</summary>
    public TestClient LogIn(Lib.Save.V20.Player record)
    {
        Host.Rules.StoreForNextLogin(record);
        return LogIn();
    }

    /// <summary>Another device that has this one's account, and has not been started.</summary>
    public TestClient SecondDevice()
    {
        TestClient second = Host.AddClient(installers);
        second.Preferences.SetString("credentials", Preferences.GetString("credentials"));
        return second;
    }

    /// <summary>Ends the program; the device keeps its files and preferences.</summary>
    public void Quit()
    {
        stage?.Dispose();
        stage = null;
    }

    /// <summary>Ends the host with all its clients.</summary>
    public void Dispose() => Host.Dispose();

    internal void Unplug()
    {
        Quit();
        Line.Dispose();
    }

    private void DefineMissingScenes(SceneSet scenes)
    {
        if (!scenes.CanLoad(GameStage.FirstScene)) scenes.Define(GameStage.FirstScene, scene => scene.AddRoot("Game").Add<MainBehaviour>());
        if (!scenes.CanLoad(SceneManager.COMMON_SCENE_NAME)) scenes.Define(SceneManager.COMMON_SCENE_NAME);
        if (!scenes.CanLoad(SceneManager.TEST_SCENE_NAME)) scenes.Define(SceneManager.TEST_SCENE_NAME);

        // As the views of these scenes would, so that the view-models follow the machines from the first window on.
        foreach (string scene in PlaceScenes.Where(scene => !scenes.CanLoad(scene)))
            scenes.Define(scene, _ => Get<IReadOnlyList<IViewModel>>());
    }

    private void Logger_Received(string condition, string stackTrace, LogType type)
    {
        if (type is not (LogType.Log or LogType.Warning)) Host.Report($"client: {condition}\n{stackTrace}");
        if (lastLines.Count == 25) lastLines.Dequeue();
        lastLines.Enqueue(condition[..Math.Min(condition.Length, 300)]);
    }
}
