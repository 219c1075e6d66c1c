using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.View;
using Brassfold.Cinderlot.View.Map;
using Brassfold.Common.Model.Account;
using Brassfold.Common.Model.Settings;
using Brassfold.Common.ViewModel;
using Cinderlot.Engine.Platform;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>A game whose host runs in the same process, open to the test. Any error that either logs fails it.</summary>
/// <example>
/// Tests stay synchronous: frames run only inside the methods that wait.
/// <code>
/// using var game = TestClient.Play(seed => seed.Veteran());
/// game.Get&lt;ITavernModel&gt;().PurchaseTavernCapacity();
/// game.Settle();
/// game.AssertSameAfterLogin();
/// </code>
/// </example>
public sealed partial class TestClient : HeadlessGame, IDisposable
{
    private static readonly string[] PlaceScenes =
        [SceneManager.MENU_SCENE_NAME, SceneManager.MAP_SCENE_NAME, SceneManager.BATTLE_SCENE_NAME];

    private readonly Installer[] installers;

    internal TestClient(TestHost host, Installer[] installers)
        : base(host.NewFolder(), new StreamProxy(() => host.Backend.RpcEndPoint), host.Errors)
    {
        Host = host;
        this.installers = installers;
    }

    public TestHost Host { get; }

    public Preferences Preferences { get; } = new();

    /// <summary>
    /// Has the next start of the program leave windows for later, as it does before a player's eyes. A press or a key makes them all.
    /// </summary>
    public bool IsWatched { get; set; }

    /// <summary>From where the next start of the program mails bug reports.</summary>
    public MailSettings? Mail { get; set; }

    /// <summary>The game's own page, for its next start.</summary>
    public Uri? GamePage { get; set; }

    public IClientSession Session => Get<IClient>().Session;

    /// <summary>The player as the server holds him; to be read after <see cref="HeadlessGame.Settle"/>.</summary>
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

    /// <summary>Starts the program; no frame has run yet.</summary>
    public TestClient Launch()
    {
        ContentLibrary content = Host.WithScreens ? GameStage.Content : ContentLibrary.Empty;
        Stage stage = SetStage(new() { TimeProvider = Host.Clock, Preferences = Preferences, Content = content });
        DefineMissingScenes(stage.Scenes);
        stage.Scenes.IsWatched = IsWatched;

        var settings = new ClientSettings
        {
            LocalHost = !AsksForEndpoints,
            Port = Line.Port,
            WebAddress = Host.WebAddress,
            ConnectionTimeout = AnswerTimeout,
            AnswerTimeout = AnswerTimeout,
            Mail = Mail,
            GamePage = GamePage,
            DeveloperTools = Host.WithScreens && Host.Settings.DeveloperTools,
        };
        var bindings = Installer.Of(game =>
        {
            game.BindInstance(settings);
            game.Bind<GroundPictures>().AsSelf().WithArgument("resources", new SharedPictures(stage.Resources));
        });
        stage.StartGame([bindings, .. installers]);
        return this;
    }

    /// <summary>As above, on a whole record in place of whatever the server has of the player.</summary>
    public TestClient Launch(SavedPlayer record, Version dataVersion)
    {
        Host.Rules.StoreForNextLogin(record, dataVersion);
        return Launch();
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
    public TestClient LogIn(SavedPlayer record)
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
}
