namespace Zelkor.ZelkorLib.Services;

/// <summary>The connection failed or the server is unavailable; trying again may help.</summary>
public class ConnectionException(string message, Exception? innerException = null) : Exception(message, innerException)
{
    public ConnectionException(Exception innerException)
        : this(innerException.Message, innerException)
    {
    }
}

/// <summary>The request could not be built or the server turned it down.</summary>
public class FatalConnectionException(string message, Exception? innerException = null) : ConnectionException(message, innerException)
{
    public FatalConnectionException(Exception innerException)
        : this(innerException.Message, innerException)
    {
    }
}
