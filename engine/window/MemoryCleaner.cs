using System.Diagnostics;
using Cinderlot.Engine.Drawing;

namespace Cinderlot.Engine.Platform;

/// <summary>
/// A few seconds after a scene was unloaded, frees the images that have not been used since then. When the scene is loaded again, those of
/// them that had been shown before are decoded in advance.
/// </summary>
internal sealed class MemoryCleaner : IDisposable
{
    private const double Delay = 5;

    /// <summary>
    /// The interval in seconds at which the bitmaps of figures are freed that have not been painted for a minute. Fighters therefore stay
    /// in memory between two battles, but not during a long journey.
    /// </summary>
    private const double FigureInterval = 30;

    private readonly Stage stage;
    private readonly Dictionary<string, Sprite[]> pictures = [];
    private (string Scene, long Time, double Due)? unloaded;
    private double nextFigureCheck;

    public MemoryCleaner(Stage stage)
    {
        this.stage = stage;
        stage.Scenes.SceneUnloaded += Scenes_SceneUnloaded;
        stage.Scenes.SceneLoaded += Scenes_SceneLoaded;
    }

    /// <summary>Frees memory that is no longer needed. Call this between two frames.</summary>
    public void FreeUnused()
    {
        if (stage.Clock.Real >= nextFigureCheck)
        {
            stage.Resources.Content.Art.FreeUnusedFigures();
            nextFigureCheck = stage.Clock.Real + FigureInterval;
        }

        if (unloaded is not var (scene, time, due) || stage.Clock.Real < due) return;

        unloaded = null;
        pictures[scene] = stage.Display.Forget(time);
        Task.Run(() =>
        {
            // Runs on another thread, so that the game stops only for a few milliseconds. Without a forced collection, the heap would first
            // grow by more than half.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
            NativeHeap.Trim();
        });
    }

    public void Dispose()
    {
        stage.Scenes.SceneUnloaded -= Scenes_SceneUnloaded;
        stage.Scenes.SceneLoaded -= Scenes_SceneLoaded;
    }

    private void Scenes_SceneUnloaded(Scene scene) => unloaded = (scene.Name, Stopwatch.GetTimestamp(), stage.Clock.Real + Delay);

    private void Scenes_SceneLoaded(Scene scene)
    {
        if (pictures.Remove(scene.Name, out Sprite[]? sprites)) Task.Run(() => Array.ForEach(sprites, picture => picture.Prepare()));
    }
}
