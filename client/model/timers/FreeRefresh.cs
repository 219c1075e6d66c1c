namespace Brassfold.Cinderlot.Model;

/// <summary>Requests new offers or missions from the server for free when the timer is ready, and waits for the response.</summary>
/// <remarks>
/// The server ignores a request that is too early by its own clock. Therefore the request is repeated until a response arrives.
/// </remarks>
public sealed class FreeRefresh(TimeProvider clock, ITimerService timers, Action sendRequest)
{
    private const int FirstRetryMilliseconds = 5_000;
    private const int MaxRetryMilliseconds = 60_000;

    private readonly TimerModel timer = new(clock);
    private readonly ModelItem<bool> isPending = new(false);
    private ClientSessionTimer? retry;

    public ITimerModel Timer => timer;

    public IReadOnlyModelItem<bool> IsPending => isPending;

    public void Initialize(TimerInitializeData data)
    {
        timer.Initialize(data);
        Complete();
    }

    public void Request()
    {
        // Starts the next interval of the timer. Otherwise a countdown view would send a request in every frame, because it calls this
        // method while the timer is ready.
        timer.Shift();
        isPending.Set(true);
        Send(FirstRetryMilliseconds);
    }

    public void Complete()
    {
        retry?.Destroy();
        isPending.Set(false);
    }

    private void Send(int delay)
    {
        retry?.Destroy();
        retry = timers.SetupOneTimeTimer(Retry, delay);
        sendRequest();

        void Retry()
        {
            isPending.Set(false);
            Send(Math.Min(2 * delay, MaxRetryMilliseconds));
        }
    }
}
