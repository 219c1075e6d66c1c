using System.Collections;
using System.Diagnostics;
using System.Runtime.ExceptionServices;
using Brassfold.Cinderlot.Model;
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Developer;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.View;
using Brassfold.Common.Model;
using Brassfold.Common.Model.Fsm;
using Brassfold.Common.Model.Loading;
using Brassfold.Common.Model.Settings;
using Brassfold.Common.View.Fsm;
using Cinderlot.Engine;
using Cinderlot.Engine.Audio;
using Cinderlot.Engine.Platform;
using Cinderlot.Engine.Ui;
using Cinderlot.Host.Records;
using Zelkor.ZelkorLib.Util;

namespace Cinderlot.App;

/// <summary>Runs the game in its window. Unless the game was built for a host, it starts its own backend in the same process.</summary>
internal static class Game
{
    public const float Aspect = 9 / 16f;

    public const string Name = "Cinderlot";

    // How long to wait for another instance of the game that is still saving after its window was closed.
    private static readonly TimeSpan ClosingTime = TimeSpan.FromSeconds(4);

    /// <param name="check">Plays the game automatically. Null if a person plays.</param>
    public static void Play(Options options, TownCheck? check = null)
    {
        string folder = Directory.CreateDirectory(options.Data).FullName;

        // Locks the folder before any file is written, so that a second instance does not change the files of the first.
        using FileStream held = LockFolder(folder) ?? throw new AlreadyRunningException();
        try
        {
            PlayIn(folder, options, check);
        }
        catch (Exception failure) when (failure is not CrashedException)
        {
            GameLog.AddError(folder, failure);
            throw;
        }
    }

    private static void PlayIn(string folder, Options options, TownCheck? check)
    {
        using var exitRequests = new ExitRequests();
        GameStage.Prepare();
        using StreamWriter log = GameLog.Open(folder);
        var device = new DesktopDevice(Name, folder);
        var preferences = new Preferences(Path.Combine(folder, "preferences.json"));
        Notice.Preferences = preferences;
        ClientSettings connection = Connection.Configure(options.HasTools);
        using var preferencesRetry = new PreferencesRetry(preferences);
        using OwnBackend? backend = connection.LocalHost ? new(Path.Combine(folder, "backend"), connection) : null;
        preferencesRetry.Backend = backend;
        using var loudspeaker = new AudioPlayer(ContentLibrary.GameFolder);
        using var stage = new Stage(new()
        {
            TimeProvider = new SteadyLocalTime(new ForwardClock(TimeProvider.System)),
            Content = GameStage.Content,
            Device = device,
            Audio = loudspeaker,
            Preferences = preferences,
            LogOutput = log,
        });

        // Loads the title picture and creates the game's services while the window opens.
        stage.Resources.PrepareAsync(["loading"]);
        Task<Container> services = Task.Run(() =>
        {
            // Do not start if the preferences cannot be read. Otherwise, the game would treat the player as new. The next start may be able
            // to read them.
            if (preferences.Obstacle is { } obstacle) throw new IOException($"Preferences cannot be read: {obstacle.Message}", obstacle);

            return stage.BuildGame(Installer.Of(bind =>
            {
                bind.BindInstance(connection);
                if (options.HasTools) bind.Bind<IStore, TrialStore>();
            }));
        });
        using var window = new GameWindow(stage, Name, Aspect);
        exitRequests.Stage = stage;
        stage.PauseChanged += loudspeaker.Mute;
        device.PageRefused += address => NoticeView.Show(stage, "page_refused_title", "page_refused_message", address);

        // Shows the title picture while the backend loads its tables.
        SceneObject title = stage.Resources.Open("TitlePicture");
        window.ShowFrame();
        LogTime("The first picture was shown");
        window.ShowIcon(Path.Combine(ContentLibrary.GameFolder, "art", "icon.ico"));
        loudspeaker.Open();

        stage.StartGame(services.GetAwaiter().GetResult());
        title.Transform.Parent!.Owner.Destroy();

        Exception? startFailure = null;
        if (backend is not null) LoadOnceStarted(stage, backend, failure => startFailure = failure);
        MonitorLoading(stage, window);

        try
        {
            if (check is null) window.Run(options.Seconds);
            else
            {
                backend?.Logs.Handlers.Add(check);
                check.Play(stage, window);
            }
        }
        catch (Exception fault)
        {
            stage.Container.Resolve<CrashObserver>().Record(fault);
            throw new CrashedException(fault);
        }

        backend?.Started.GetAwaiter().GetResult();
        if (startFailure is not null) ExceptionDispatchInfo.Throw(startFailure);
    }

    private static FileStream? LockFolder(string folder)
    {
        long start = Stopwatch.GetTimestamp();
        while (true)
        {
            if (FolderLock.TryAcquire(folder, "game.lock") is { } held) return held;
            if (Stopwatch.GetElapsedTime(start) > ClosingTime) return null;

            Thread.Sleep(50);
        }
    }

    /// <summary>Delays the connection until the backend has loaded its tables. The loading screen stays visible during this time.</summary>
    /// <param name="onFailure">Called if the backend cannot start or the player's key cannot be checked. The game then ends.</param>
    private static void LoadOnceStarted(Stage stage, OwnBackend backend, Action<Exception> onFailure)
    {
        stage.Container.Resolve<ILoadingProgressModelInternal>().Add(new LoadingProgress("loading_not_started", priority: 0, weight: 1));
        MainBehaviour main = stage.FirstScene.GetAll<MainBehaviour>().Single();
        main.Enabled = false;
        backend.Started.ContinueWithCallbacks(
            running =>
            {
                var accounts = new LocalAccounts(stage, running, backend.Folder);
                accounts.CheckKey();
                backend.ClientSettings.LocalAccounts = accounts;
                main.Enabled = true;
            },
            failure =>
            {
                onFailure(failure);
                stage.Quit(); // the player sees the error message after the window has closed
            });
        main.Owner.Add<SaveMonitor>().Backend = backend;
    }

    /// <summary>
    /// While the game loads, lets each frame start as soon as another thread has posted work. Then logs the time when the player can start.
    /// </summary>
    private static void MonitorLoading(Stage stage, GameWindow window)
    {
        window.IsAutomated = true;
        stage.Container.Resolve<IReadOnlyMainStateMachine>().OnStateChanged += (from, to, _) =>
        {
            window.IsAutomated = to == typeof(GameLoadState);
            if (from == typeof(GameLoadState)) stage.FirstScene.GetAll<MainBehaviour>().Single().StartRoutine(LogArrival(stage, to.Name));
        };
    }

    /// <summary>Logs the time of the first frame without the loading screen.</summary>
    private static IEnumerator LogArrival(Stage stage, string place)
    {
        Canvas loadingScreen = stage.FirstScene.GetAll<LoadingView>().Single().Get<Canvas>()!;
        while (loadingScreen.Enabled) yield return null;

        yield return null; // waits until the first frame without the loading screen is shown
        LogTime($"{place} was reached");
    }

    /// <summary>Logs the time since the program was launched, and how much CPU time it has used.</summary>
    private static void LogTime(string what)
    {
        using var program = Process.GetCurrentProcess();
        double seconds = (Time.LocalNow - program.StartTime).TotalSeconds;
        Log.Info($"{what} after {seconds:F1} s and {program.TotalProcessorTime.TotalSeconds:F1} s of CPU time");
    }
}
