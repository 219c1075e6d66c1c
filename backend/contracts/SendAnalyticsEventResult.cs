namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>Whether the host accepted an analytics event.</summary>
public class SendAnalyticsEventResult(bool success, string message = "")
{
    public bool Success { get; set; } = success;

    public string Message { get; set; } = message;

    /// <summary>Throws an exception if the host has rejected the event.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public void RaiseIfFailed()
    {
        if (!Success) throw new SendAnalyticsEventException(Message);
    }
}

/// <summary>Thrown if the host has rejected an analytics event.</summary>
public class SendAnalyticsEventException(string message) : Exception(message);
