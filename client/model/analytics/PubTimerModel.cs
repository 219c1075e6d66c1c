namespace Brassfold.Cinderlot.Model.Analytics;

public interface IPubTimerModel
{
    void OnApplicationPause(bool pauseStatus);

    /// <summary>Adds the time since the last call, and reports each full minute. Called at regular intervals.</summary>
    void Tick();
}

/// <summary>Counts how long the game has run without being minimized, and reports each full minute of the first hour.</summary>
public sealed class PubTimerModel(TimeProvider clock) : IPubTimerModel, IDisposable
{
    private const string Key = "pub_timer_summ";
    private const double MaxSeconds = 3600;

    private double playTimeInSec = OxmirePlayerPrefs.GetFloat(Key);
    private DateTimeOffset? countedUntil;

    public void OnApplicationPause(bool pauseStatus)
    {
        countedUntil = pauseStatus ? null : clock.GetUtcNow();
        if (pauseStatus) Store();
    }

    public void Tick()
    {
        if (playTimeInSec >= MaxSeconds || countedUntil is not { } since) return;

        countedUntil = clock.GetUtcNow();
        int minutesBefore = (int)(playTimeInSec / 60);
        playTimeInSec += Math.Max(0, (countedUntil.Value - since).TotalSeconds);

        int minutes = (int)(playTimeInSec / 60);
        if (minutes == minutesBefore) return;

        OxmireAnalytics.Report(() => new PubTimer(minutes));
        Store();
    }

    public void Dispose() => Store();

    private void Store()
    {
        OxmirePlayerPrefs.SetFloat(Key, (float)playTimeInSec);
        OxmirePlayerPrefs.Save();
    }
}
