namespace Brassfold.Cinderlot.Model;

/// <summary>Requests a free refresh from the server when the timer is ready, and waits for the response.</summary>
/// <remarks>
/// The server ignores a request that is too early by its own clock. Therefore the request is repeated until a response arrives.
/// </remarks>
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
        // The timer is shifted first, because a countdown view calls this method in every frame in which the timer is ready.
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
