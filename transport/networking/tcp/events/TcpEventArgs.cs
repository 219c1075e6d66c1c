using Tarnel.Networking.Messages;

namespace Tarnel.Networking.Tcp.Events;

/// <summary>Something that happened on one connection.</summary>
public abstract class ConnectionEventArgs(TcpConnection connection)
{
    public TcpConnection Connection { get; } = connection ?? throw new ArgumentNullException(nameof(connection));
}

/// <summary>A connection is ready to send.</summary>
public sealed class ConnectionOpenedEventArgs(TcpConnection connection) : ConnectionEventArgs(connection);

/// <summary>A connection ended; an orderly close has no error.</summary>
public sealed class ConnectionClosedEventArgs(TcpConnection connection, Exception? closingException) : ConnectionEventArgs(connection)
{
    public Exception? ClosingException => closingException;
}

/// <summary>A message arrived; the handler owns it.</summary>
public sealed class MessageEventArgs(TcpConnection connection, RawMessage? message) : ConnectionEventArgs(connection)
{
    public RawMessage Message { get; } = message ?? throw new ArgumentNullException(nameof(message));
}

/// <summary>A client has a new status.</summary>
public sealed record ClientStatusChangedEventArgs(TcpClientStatus Status, TcpClient Client);
