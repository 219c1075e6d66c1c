using System.Globalization;

namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>
/// Forwards calls to an external service. Starts the service once the player has given consent, and queues the calls until it is ready.
/// </summary>
public abstract class SdkAdapter(IAnalyticsSdk sdk, IReadOnlyModelItem<bool> consent)
{
    private readonly Backlog<IAnalyticsSdk> backlog = new();
    private bool isStarted;
    private bool isReady;

    public event Action? OnInitializationComplete;

    public void Init() => consent.Bind(Start, invokeOnStart: true);

    public void LogEvent(string eventName, IReadOnlyList<Param> eventParams)
    {
        Dictionary<string, object?> values = eventParams.ToDictionary(named => named.Key, named => Convert(named.Value));
        if (isReady) sdk.LogEvent(eventName, values);
        else backlog.KeepEvent(service => service.LogEvent(eventName, values));
    }

    protected static string? AsText(object? value) => System.Convert.ToString(value, CultureInfo.InvariantCulture);

    protected virtual object? Convert(object? value) => AsText(value);

    /// <summary>Lets a derived class use the service as soon as it is ready. Called once.</summary>
    protected virtual void OnStarted()
    {
    }

    protected void Call(Action<IAnalyticsSdk> call)
    {
        if (isReady) call(sdk);
        else backlog.Keep(call);
    }

    private void Start(bool agreed)
    {
        if (!agreed || isStarted) return;

        isStarted = true;
        sdk.StartAsync().ContinueWithCallbacks(available =>
        {
            isReady = available;
            if (!available)
            {
                Log.Error($"[Analytics] {GetType().Name} initialization failed");
                return;
            }

            foreach (Action<IAnalyticsSdk> call in backlog.TakeAll()) AnalyticsDispatcher.Guard(() => call(sdk));
            OnStarted();
            OnInitializationComplete?.Invoke();
        });
    }
}
