namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>Whether the host accepted an analytics event.</summary>
public class SendAnalyticsEventResult(bool success, string message = "")
{
    public bool Success { get; set; } = success;

    public string Message { get; set; } = message;

    /// <remarks>For other programs. The game does not use this.</remarks>
    public void RaiseIfFailed()
    {
        if (!Success) throw new SendAnalyticsEventException(Message);
    }
}

/// <summary>The host rejected an analytics event.</summary>
public class SendAnalyticsEventException(string message) : Exception(message);
