namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>Forwards calls to the analytics adapters of one client. Queues most calls until the first adapter is ready.</summary>
internal sealed class AnalyticsDispatcher
{
    private readonly Backlog<IOxmireAnalytics> backlog = new();
    private IReadOnlyList<IOxmireAnalytics> adapters = [];
    private HashSet<IOxmireAnalytics> waiting = [];

    public event Action? OnInitializationComplete;

    public bool IsPartialyInited => waiting.Count < adapters.Count;

    public bool IsInited => IsPartialyInited && waiting.Count == 0;

    public static void Guard(Action work)
    {
        try
        {
            work();
        }
        catch (Exception failure)
        {
            Log.Warning($"[Analytics] {failure}");
        }
    }

    public void Init(IReadOnlyList<IOxmireAnalytics> all)
    {
        if (all.Count == 0) Log.Error("OxmireAnalytics, Init: Not find adapter");
        adapters = all;
        waiting = [.. all];

        foreach (IOxmireAnalytics adapter in all)
        {
            adapter.OnInitializationComplete += () => UpdateAdaptersInitialization(adapter);
            Guard(adapter.Init);
        }
    }

    public void Forward(Action<IOxmireAnalytics> call)
    {
        if (IsPartialyInited) ForwardNow(call);
        else backlog.Keep(call);
    }

    public void ForwardEvent(Action<IOxmireAnalytics> call)
    {
        if (IsPartialyInited) ForwardNow(call);
        else backlog.KeepEvent(call);
    }

    /// <summary>
    /// Forwards the call to all adapters of this type, even if some are not ready yet, because each adapter queues its calls until then. If
    /// no adapter of any type is ready, the call is dropped.
    /// </summary>
    public void ForwardNow<TAdapter>(Action<TAdapter> call)
    {
        if (!IsPartialyInited) return;

        foreach (TAdapter adapter in adapters.OfType<TAdapter>()) Guard(() => call(adapter));
    }

    private void UpdateAdaptersInitialization(IOxmireAnalytics adapter)
    {
        if (!waiting.Remove(adapter)) return;

        Log.Info($"[Analytics] UpdateAdaptersInitialization {adapter.GetType().Name} is inited");
        foreach (Action<IOxmireAnalytics> call in backlog.TakeAll()) ForwardNow(call);
        if (IsInited) OnInitializationComplete?.Invoke();
    }
}
