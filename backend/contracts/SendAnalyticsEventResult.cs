namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>Whether the host took an analytics event.</summary>
public class SendAnalyticsEventResult(bool success, string message = "")
{
    public bool Success { get; set; } = success;

    public string Message { get; set; } = message;

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public void RaiseIfFailed()
    {
        if (!Success) throw new SendAnalyticsEventException(Message);
    }
}

/// <summary>The host did not take an analytics event.</summary>
public class SendAnalyticsEventException(string message) : Exception(message);
