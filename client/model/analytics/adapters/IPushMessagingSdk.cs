namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>A message that a service sends to the device. The game only writes it to the log.</summary>
public sealed record PushMessage(string? Title, string? Body, string? Sender, string? Link, IReadOnlyDictionary<string, string> Data);

/// <summary>Adapter for an external push message service.</summary>
public interface IPushMessagingSdk
{
    event Action<PushMessage> MessageReceived;

    event Action<string> TokenReceived;

    Task SubscribeAsync(string topic);

    /// <summary>Asks the player whether the game may show notifications.</summary>
    Task RequestPermissionAsync();
}
