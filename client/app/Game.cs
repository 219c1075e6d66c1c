using Brassfold.Cinderlot.Model;
using Brassfold.Cinderlot.View;
using Brassfold.Common.Model;
using Brassfold.Common.Model.Loading;
using Cinderlot.Engine;
using Cinderlot.Engine.Audio;
using Cinderlot.Engine.Platform;

namespace Cinderlot.App;

/// <summary>The game in its window, with a backend of its own in the same process.</summary>
internal static class Game
{
    public const float Aspect = 9 / 16f;

    private const string Name = "Cinderlot";

    public static int Play(Options options)
    {
        var device = new DesktopDevice(Name, options.Data);
        using var backend = new OwnBackend(Path.Combine(device.PersistentDataPath, "backend"), options.HasTools);
        using var loudspeaker = new Loudspeaker(ContentLibrary.GameFolder);
        using var log = new StreamWriter(Path.Combine(device.PersistentDataPath, "game.log")) { AutoFlush = true };
        using var stage = new Stage(new()
        {
            Content = GameStage.Content,
            Device = device,
            Audio = loudspeaker,
            Preferences = new Preferences(Path.Combine(device.PersistentDataPath, "preferences.json")),
            LogOutput = log,
        });
        using var window = new GameWindow(stage, Name, Aspect);

        stage.StartGame(Installer.Of(bind => bind.BindInstance(backend.ClientSettings)));

        // The loading screen shows while the backend reads its tables; the load begins when that listens, and puts up its own steps.
        stage.Container.Resolve<ILoadingProgressModelInternal>().Add(new LoadingProgress("loading_not_started", priority: 0, weight: 1));
        MainBehaviour main = stage.FirstScene.GetAll<MainBehaviour>().Single();
        main.Enabled = false;
        backend.Started.ContinueWithCallbacks(() => main.Enabled = true, _ => stage.Quit());

        TownCheck? check = options.ChecksTown ? main.Owner.Add<TownCheck>() : null;
        window.Run(options.Seconds);
        if (options.Picture is { } file) stage.Display.SavePicture(file);
        backend.Started.GetAwaiter().GetResult();
        return check?.Report() ?? 0;
    }
}
