using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.View;
using Brassfold.Cinderlot.View.Map;
using Brassfold.Common.Model.Account;
using Brassfold.Common.Model.Settings;
using Brassfold.Common.ViewModel;
using Cinderlot.Engine.Platform;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>
/// Runs a game and its host in the test's process, so that the test can access both. The test fails if one of them logs an error.
/// </summary>
/// <example>
/// The game runs only while the test calls a method that runs frames, such as <see cref="HeadlessGame.Settle"/>.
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
    /// Whether the next start creates the windows gradually, as for a real player. A click or key press then creates all remaining windows.
    /// Otherwise, the game creates all windows immediately.
    /// </summary>
    public bool IsWatched { get; set; }

    /// <summary>The mail settings for bug reports. Used by the next start of the game.</summary>
    public MailSettings? Mail { get; set; }

    /// <summary>The web page on which players can download and rate the game. Used by the next start of the game.</summary>
    public Uri? GamePage { get; set; }

    public IClientSession Session => Get<IClient>().Session;

    /// <summary>The player's data on the server. Call <see cref="HeadlessGame.Settle"/> first.</summary>
    public Lib.Model.Player OnServer => Host.Rules.SessionOf(PlayerId).ModelPlayer;

    /// <summary>Starts a game with its own host and logs in a new guest.</summary>
    /// <param name="seed">Changes the player's record before the first login. The player then no longer counts as new.</param>
    /// <param name="world">The game tables. By default, these are the tables without a story.</param>
    /// <param name="installers">These run last, so that their bindings take precedence over all others.</param>
    public static TestClient Play(Action<Seed>? seed = null, IStuff? world = null, params Installer[] installers) =>
        Play(new TestHost(world), seed, installers);

    /// <summary>
    /// Like <see cref="Play(Action{Seed}?, IStuff?, Installer[])"/>, but with all scenes and windows, for clicks and screenshots.
    /// </summary>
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

    /// <summary>Starts the game without running a frame.</summary>
    public TestClient Launch()
    {
        ContentLibrary content = Host.WithScreens ? GameStage.Content : ContentLibrary.Empty;
        Stage stage = SetStage(new() { TimeProvider = Host.Clock, Preferences = Preferences, Content = content });
        DefineMissingScenes(stage.Scenes);
        stage.Scenes.IsWatched = IsWatched;

        var settings = new ClientSettings
        {
            LocalHost = !RequestsEndpoints,
            Port = Connection.Port,
            WebAddress = Host.WebAddress,
            ConnectionTimeout = ResponseTimeout,
            AnswerTimeout = ResponseTimeout,
            Mail = Mail,
            GamePage = GamePage,
            DeveloperTools = Host.WithScreens && Host.Settings.DeveloperTools,
        };
        var bindings = Installer.Of(game =>
        {
            game.BindInstance(settings);
            game.Bind<GroundImages>().AsSelf().WithArgument("resources", new SharedImages(stage.Resources));
        });
        stage.StartGame([bindings, .. installers]);
        return this;
    }

    /// <summary>Starts the game. At the next login, the given record replaces the player's record on the server.</summary>
    public TestClient Launch(SavedPlayer record, Version dataVersion)
    {
        Host.Rules.StoreForNextLogin(record, dataVersion);
        return Launch();
    }

    /// <summary>
    /// Starts or restarts the game and runs until the player is logged in. If the device has no stored account, this creates a guest.
    /// </summary>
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

    /// <summary>Starts the game and logs in. The given record replaces the player's record on the server.</summary>
    public TestClient LogIn(SavedPlayer record)
    {
        Host.Rules.StoreForNextLogin(record);
        return LogIn();
    }

    /// <summary>Adds a second device with the same account. The game has not been started on it.</summary>
    public TestClient SecondDevice()
    {
        TestClient second = Host.AddClient(installers);
        second.Preferences.SetString("credentials", Preferences.GetString("credentials"));
        return second;
    }

    /// <summary>Stops the host and all its clients.</summary>
    public void Dispose() => Host.Dispose();

    internal void Stop()
    {
        Quit();
        Connection.Dispose();
    }

    private void DefineMissingScenes(SceneSet scenes)
    {
        if (!scenes.CanLoad(GameStage.FirstScene)) scenes.Define(GameStage.FirstScene, scene => scene.AddRoot("Game").Add<MainBehaviour>());
        if (!scenes.CanLoad(SceneManager.COMMON_SCENE_NAME)) scenes.Define(SceneManager.COMMON_SCENE_NAME);
        if (!scenes.CanLoad(SceneManager.TEST_SCENE_NAME)) scenes.Define(SceneManager.TEST_SCENE_NAME);

        // Replaces each missing scene by one that creates all view-models, because there are no views that would create them. The
        // view-models must exist from the start, so that they follow the state machines.
        foreach (string scene in PlaceScenes.Where(scene => !scenes.CanLoad(scene)))
            scenes.Define(scene, _ => Get<IReadOnlyList<IViewModel>>());
    }
}
