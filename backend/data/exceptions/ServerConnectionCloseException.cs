using Zelkor.Proto.Data;

namespace Zelkor.ZelkorLib.Data.Exceptions;

/// <summary>The backend closed the connection and sent a reason.</summary>
public class ServerConnectionCloseException(ConnectionErrorReason reason, string message) : Exception(message)
{
    public ConnectionErrorReason Reason { get; } = reason;
}
