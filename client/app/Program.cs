using System.Globalization;
using System.Reflection;
using Cinderlot.Engine;
using Cinderlot.Engine.Audio;
using Cinderlot.Engine.Layouts;
using Cinderlot.Engine.Platform;

const string Usage = """
    Cinderlot [--layout NAME] [--picture FILE.png | --seconds N]
      --layout   shows this scene, window or template alone
      --picture  draws it into a file instead of a window
      --seconds  closes the window after this time
    """;

Dictionary<string, string> options = [];
foreach (string[] pair in args.Chunk(2)) options[pair[0]] = pair[^1];
double seconds = double.PositiveInfinity;
if (args.Length % 2 == 1
    || options.Keys.Except(["--layout", "--picture", "--seconds"]).Any()
    || (options.TryGetValue("--seconds", out string? limit) && !double.TryParse(limit, CultureInfo.InvariantCulture, out seconds)))
{
    Console.Error.WriteLine(Usage);
    return 2;
}

try
{
    var content = new ContentLibrary([ContentLibrary.GameFolder], [Assembly.Load("Cinderlot.Client.View")]);
    string layout = options.GetValueOrDefault("--layout", "KitScene");
    if (options.TryGetValue("--picture", out string? file)) SavePicture(content, layout, file);
    else Play(content, layout, seconds);
    return 0;
}
catch (Exception failure) when (failure is ContentException or IOException)
{
    Console.Error.WriteLine(failure.Message);
    return 1;
}

static void Play(ContentLibrary content, string layout, double seconds)
{
    var device = new DesktopDevice("Cinderlot");
    using var loudspeaker = new Loudspeaker(ContentLibrary.GameFolder);
    using var stage = new Stage(new()
    {
        Content = content,
        Device = device,
        Audio = loudspeaker,
        Preferences = new Preferences(Path.Combine(device.PersistentDataPath, "preferences.json")),
        LogOutput = Console.Out,
    });
    using var window = new GameWindow(stage, "Cinderlot", aspect: 9 / 16f);

    Show(stage, layout);
    stage.Audio.PostEvent("play_music_downtown", null);
    window.Run(seconds);
}

static void SavePicture(ContentLibrary content, string layout, string file)
{
    using var stage = new Stage(new() { Content = content, LogOutput = Console.Out });
    Show(stage, layout);
    stage.RunFor(0.5);
    stage.Display.SavePicture(file);
}

static void Show(Stage stage, string layout)
{
    bool isScene = stage.Scenes.CanLoad(layout);
    stage.Start(isScene ? layout : null);
    if (!isScene) stage.Resources.Open(layout);
}
