namespace Brassfold.Cinderlot.Model;

/// <summary>Asks the server for a free refill when its time has come, and waits for it.</summary>
/// <remarks>The server ignores a call that comes early by its own clock, so the wait has an end and the call is repeated.</remarks>
public sealed class Delivery(TimeProvider clock, ITimerService timers, Action ask)
{
    private const int PatienceMilliseconds = 5_000;
    private const int LongestPauseMilliseconds = 60_000;

    private readonly TimerModel timer = new(clock);
    private readonly ModelItem<bool> isAwaited = new(false);
    private ClientSessionTimer? retry;

    public ITimerModel Timer => timer;

    public IReadOnlyModelItem<bool> IsAwaited => isAwaited;

    public void Initialize(TimerInitializeData data)
    {
        timer.Initialize(data);
        Arrived();
    }

    public void Request()
    {
        // First, since a countdown on screen calls again in every frame in which the timer is ready.
        timer.Shift();
        isAwaited.Set(true);
        Ask(PatienceMilliseconds);
    }

    public void Arrived()
    {
        retry?.Destroy();
        isAwaited.Set(false);
    }

    private void Ask(int pause)
    {
        retry?.Destroy();
        retry = timers.SetupOneTimeTimer(AskAgain, pause);
        ask();

        void AskAgain()
        {
            isAwaited.Set(false);
            Ask(Math.Min(2 * pause, LongestPauseMilliseconds));
        }
    }
}
