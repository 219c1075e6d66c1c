using System.Collections;
using System.Diagnostics;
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

/// <summary>The game in its window, with a backend of its own in the same process unless it was built for a host.</summary>
internal static class Game
{
    public const float Aspect = 9 / 16f;

    public const string Name = "Cinderlot";

    // A game whose window was closed a moment ago is still saving.
    private static readonly TimeSpan PatienceWithLastGame = TimeSpan.FromSeconds(4);

    /// <param name="check">Plays in place of a person.</param>
    public static void Play(Options options, TownCheck? check = null)
    {
        string folder = Directory.CreateDirectory(options.Data).FullName;

        // Before anything is written: a second start must leave the files of the running game alone.
        using FileStream held = TakeFolder(folder) ?? throw new AlreadyRunningException();
        try
        {
            PlayIn(folder, options, check);
        }
        catch (Exception failure) when (failure is not CrashedException)
        {
            GameLog.AddEnd(folder, failure);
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
        using OwnBackend? backend = connection.LocalHost ? new(Path.Combine(folder, "backend"), connection) : null;
        using var loudspeaker = new Loudspeaker(ContentLibrary.GameFolder);
        using var stage = new Stage(new()
        {
            TimeProvider = new SteadyLocalTime(new ForwardClock(TimeProvider.System)),
            Content = GameStage.Content,
            Device = device,
            Audio = loudspeaker,
            Preferences = preferences,
            LogOutput = log,
        });

        // What the title and the game behind it need is made ready while the window opens.
        stage.Resources.PrepareAsync(["loading"]);
        Task<Container> services = Task.Run(() =>
        {
            // Without them the game would greet him as a newcomer, and the next start may find them again.
            if (preferences.Obstacle is { } obstacle) throw new IOException($"Preferences cannot be read: {obstacle.Message}", obstacle);

            return stage.BuildGame(Installer.Of(bind =>
            {
                bind.BindInstance(connection);
                if (options.HasTools) bind.Bind<IStore, TrialStore>();
            }));
        });
        using var window = new GameWindow(stage, Name, Aspect);
        exitRequests.Stage = stage;
        stage.PauseChanged += loudspeaker.Hush;
        device.PageRefused += address => NoticeView.Show(stage, "page_refused_title", "page_refused_message", address);

        // Something to look at while the backend reads its tables.
        SceneObject title = stage.Resources.Open("TitlePicture");
        window.ShowFrame();
        NoteTime("The first picture stood");
        window.ShowIcon(Path.Combine(ContentLibrary.GameFolder, "art", "icon.ico"));
        loudspeaker.Open();

        stage.StartGame(services.GetAwaiter().GetResult());
        title.Transform.Parent!.Owner.Destroy();

        if (backend is not null) LoadOnceStarted(stage, backend);
        FollowLoading(stage, window);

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
            stage.Container.Resolve<ICrashObserver>().Record(fault);
            throw new CrashedException(fault);
        }

        backend?.Started.GetAwaiter().GetResult();
    }

    private static FileStream? TakeFolder(string folder)
    {
        long start = Stopwatch.GetTimestamp();
        while (true)
        {
            if (FolderLock.TryAcquire(folder, "game.lock") is { } held) return held;
            if (Stopwatch.GetElapsedTime(start) > PatienceWithLastGame) return null;

            Thread.Sleep(50);
        }
    }

    /// <summary>
    /// The loading screen shows while the backend reads its tables; the load begins when that listens, and puts up its own steps.
    /// </summary>
    private static void LoadOnceStarted(Stage stage, OwnBackend backend)
    {
        stage.Container.Resolve<ILoadingProgressModelInternal>().Add(new LoadingProgress("loading_not_started", priority: 0, weight: 1));
        MainBehaviour main = stage.FirstScene.GetAll<MainBehaviour>().Single();
        main.Enabled = false;
        backend.Started.ContinueWithCallbacks(
            running =>
            {
                var towns = new OwnTowns(stage, running, backend.Folder);
                towns.CheckKey();
                backend.ClientSettings.OwnTowns = towns;
                main.Enabled = true;
            },
            _ => stage.Quit()); // the player hears of it once the window has closed
        main.Owner.Add<SaveWatch>().Backend = backend;
    }

    /// <summary>The window rests no longer than needed while the game loads, and the log tells when the player has arrived.</summary>
    private static void FollowLoading(Stage stage, GameWindow window)
    {
        window.FollowsWork = true;
        stage.Container.Resolve<IReadOnlyMainStateMachine>().OnStateChanged += (from, to, _) =>
        {
            window.FollowsWork = to == typeof(GameLoadState);
            if (from == typeof(GameLoadState)) stage.FirstScene.GetAll<MainBehaviour>().Single().StartRoutine(NoteArrival(stage, to.Name));
        };
    }

    /// <summary>The player has arrived when the first picture without the loading screen stands.</summary>
    private static IEnumerator NoteArrival(Stage stage, string place)
    {
        Canvas loadingScreen = stage.FirstScene.GetAll<LoadingView>().Single().Get<Canvas>()!;
        while (loadingScreen.Enabled) yield return null;

        yield return null; // the frame that took it away has now been shown
        NoteTime($"{place} was reached");
    }

    /// <summary>
    /// The log tells how long a start has taken, from the moment when the program was called, and how long the processors worked for it.
    /// </summary>
    private static void NoteTime(string what)
    {
        using var program = Process.GetCurrentProcess();
        double seconds = (Time.LocalNow - program.StartTime).TotalSeconds;
        Log.Info($"{what} after {seconds:F1} s and {program.TotalProcessorTime.TotalSeconds:F1} s of work");
    }
}
