using Zelkor.Proto.Data;

namespace Zelkor.ZelkorLib.Data.Exceptions;

/// <summary>The backend ended the connection and said why.</summary>
public class ServerConnectionCloseException(ConnectionErrorReason reason, string message) : Exception(message)
{
    public ConnectionErrorReason Reason { get; } = reason;
}
