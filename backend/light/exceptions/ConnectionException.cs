namespace Zelkor.ZelkorLib.Services;

/// <summary>Thrown if the connection failed or the server is unavailable. A retry may help.</summary>
public class ConnectionException(string message, Exception? innerException = null) : Exception(message, innerException)
{
    public ConnectionException(Exception innerException)
        : this(innerException.Message, innerException)
    {
    }
}

/// <summary>Thrown if the request is invalid or the server rejected it. A retry does not help.</summary>
public class FatalConnectionException(string message, Exception? innerException = null) : ConnectionException(message, innerException)
{
    public FatalConnectionException(Exception innerException)
        : this(innerException.Message, innerException)
    {
    }
}
