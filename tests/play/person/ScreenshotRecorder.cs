using Cinderlot.Engine.Platform;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>
/// Runs the game in a real window, and saves a screenshot of each window and each tutorial text that appears for the first time.
/// </summary>
internal sealed class ScreenshotRecorder(Stage stage, string name) : IDisposable
{
    /// <summary>How much faster than real time the game runs.</summary>
    private const float Speed = 4;

    private readonly GameWindow window = new(stage, name, aspect: 9 / 16f);
    private readonly DirectoryInfo folder =
        Directory.CreateDirectory(Path.Combine(ContentLibrary.GameFolder, "..", "artifacts", "pictures", "first-hour", name));
    private readonly HashSet<string> saved = [];

    public void Save(string subject, TimeSpan time)
    {
        if (!saved.Add(subject)) return;

        string file = $"{saved.Count:000} {time:h\\-mm\\-ss} {subject}.png";
        stage.Display.SavePicture(Path.Combine(folder.FullName, file));
    }

    public void Watch(double seconds)
    {
        stage.Clock.Scale = Speed;
        window.Run(stage.Clock.Real + seconds / Speed);
    }

    public void Dispose() => window.Dispose();
}
