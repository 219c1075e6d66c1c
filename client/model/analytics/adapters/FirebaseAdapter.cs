namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>
/// Reports events, the player's ID and the player's properties to an external analytics service. All values are sent as text.
/// </summary>
/// <param name="sdk">The SDK of the service.</param>
/// <param name="consent">Whether the player has given consent.</param>
/// <param name="messages">The push message service of the SDK, or null if it has none.</param>
public class FirebaseAdapter(IAnalyticsSdk sdk, IReadOnlyModelItem<bool> consent, IPushMessagingSdk? messages = null)
    : SdkAdapter(sdk, consent), IOxmireAnalytics
{
    private const string Topic = "FIREBASE";

    public void SetPlayerId(string playerID) => Call(service => service.SetUserId(playerID));

    public void SetUserProperty(IReadOnlyDictionary<string, object?> userData)
    {
        foreach ((string key, object? value) in userData.Where(entry => entry is { Key: not "", Value: not null }))
            Call(service => service.SetUserProperty(key, AsText(value)!));
    }

    protected override void OnStarted()
    {
        if (messages is null) return;

        messages.MessageReceived += OnMessageReceived;
        messages.TokenReceived += OnTokenReceived;
        LogOutcome(messages.SubscribeAsync(Topic), nameof(messages.SubscribeAsync));
        LogOutcome(messages.RequestPermissionAsync(), nameof(messages.RequestPermissionAsync));
    }

    protected virtual void OnMessageReceived(PushMessage message) => Log.Info($"[Analytics] {message}");

    // Logs that the device has received a push token. The token itself is not logged, because it allows others to send messages to the
    // device.
    protected virtual void OnTokenReceived(string token) => Log.Info("[Analytics] Received a push token");

    private static void LogOutcome(Task operation, string name) => operation.ContinueWithCallbacks(
        () => Log.Info($"{name} completed"),
        failure => Log.Info(failure is OperationCanceledException ? $"{name} canceled." : $"{name} encounted an error.\n{failure}"));
}
