namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>Queues calls until a service is ready. Because the service may never become ready, only the newest events are kept.</summary>
internal sealed class Backlog<TService>
{
    private const int MaxEvents = 101;

    private readonly List<Action<TService>> calls = [];
    private readonly Queue<Action<TService>> events = [];

    public void Keep(Action<TService> call) => calls.Add(call);

    public void KeepEvent(Action<TService> call)
    {
        events.Enqueue(call);
        if (events.Count > MaxEvents) events.Dequeue();
    }

    /// <summary>
    /// Returns all queued calls and clears the queue. Events come last, so that the service knows the player's ID before them.
    /// </summary>
    public List<Action<TService>> TakeAll()
    {
        List<Action<TService>> all = [.. calls, .. events];
        calls.Clear();
        events.Clear();
        return all;
    }
}
