using Zelkor.Proto.Data;

namespace Zelkor.ZelkorLib.Data.Exceptions;

/// <summary>Describes why the backend has ended the connection. Contains the reason that the backend sent.</summary>
public class ServerConnectionCloseException(ConnectionErrorReason reason, string message) : Exception(message)
{
    public ConnectionErrorReason Reason { get; } = reason;
}
