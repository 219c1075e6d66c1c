using System.Diagnostics;
using Cinderlot.Engine.Drawing;

namespace Cinderlot.Engine.Platform;

/// <summary>
/// Gives back the memory of a scene that has gone, once the next one stands. What it showed is read again when it comes back, before
/// anybody opens a window there.
/// </summary>
internal sealed class Leftovers : IDisposable
{
    private const double Delay = 5;

    /// <summary>Fighters stay in memory from one fight to the next, but not for a long drive.</summary>
    private const double RoundTime = 30;

    private readonly Stage stage;
    private readonly Dictionary<string, Sprite[]> pictures = [];
    private (string Scene, long Time, double Due)? left;
    private double nextRound;

    public Leftovers(Stage stage)
    {
        this.stage = stage;
        stage.Scenes.SceneUnloaded += Scenes_SceneUnloaded;
        stage.Scenes.SceneLoaded += Scenes_SceneLoaded;
    }

    /// <summary>To be called between two frames.</summary>
    public void Clear()
    {
        if (stage.Clock.Real >= nextRound)
        {
            stage.Resources.Content.Art.RestFigures();
            nextRound = stage.Clock.Real + RoundTime;
        }

        if (left is not var (scene, time, due) || stage.Clock.Real < due) return;

        left = null;
        pictures[scene] = stage.Display.Forget(time);
        Task.Run(() =>
        {
            // Beside the game, which stands still for a few milliseconds only. Left to itself, the heap would first grow by a half.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
            NativeHeap.Trim();
        });
    }

    public void Dispose()
    {
        stage.Scenes.SceneUnloaded -= Scenes_SceneUnloaded;
        stage.Scenes.SceneLoaded -= Scenes_SceneLoaded;
    }

    private void Scenes_SceneUnloaded(Scene scene) => left = (scene.Name, Stopwatch.GetTimestamp(), stage.Clock.Real + Delay);

    private void Scenes_SceneLoaded(Scene scene)
    {
        if (pictures.Remove(scene.Name, out Sprite[]? known)) Task.Run(() => Array.ForEach(known, picture => picture.Prepare()));
    }
}
