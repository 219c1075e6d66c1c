namespace Zelkor.ZelkorLib.Services;

/// <summary>Thrown after status 503 or 504, or if a downloaded file differs from the backend's list. A retry may help.</summary>
public class ConnectionException(string message, Exception? innerException = null) : Exception(message, innerException)
{
    public ConnectionException(Exception innerException)
        : this(innerException.Message, innerException)
    {
    }
}

/// <summary>
/// Wraps an <see cref="Exceptions.InvalidRequestException"/> or <see cref="Exceptions.InvalidResponseException"/>. A retry rarely helps.
/// </summary>
public class FatalConnectionException(string message, Exception? innerException = null) : ConnectionException(message, innerException)
{
    public FatalConnectionException(Exception innerException)
        : this(innerException.Message, innerException)
    {
    }
}
