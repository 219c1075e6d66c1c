namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>Calls that wait for a service. Of the events only the newest are kept, since the service may never come.</summary>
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

    /// <summary>The events come last, so that they carry the player's id.</summary>
    public List<Action<TService>> TakeAll()
    {
        List<Action<TService>> all = [.. calls, .. events];
        calls.Clear();
        events.Clear();
        return all;
    }
}
