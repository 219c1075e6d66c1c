using Tarnel.Networking.Messages;

namespace Tarnel.Networking.Tcp.Events;

/// <summary>An event of one connection.</summary>
public abstract class ConnectionEventArgs(TcpConnection connection)
{
    public TcpConnection Connection { get; } = connection ?? throw new ArgumentNullException(nameof(connection));
}

/// <summary>A connection has opened and can send.</summary>
public sealed class ConnectionOpenedEventArgs(TcpConnection connection) : ConnectionEventArgs(connection);

/// <summary>A connection has ended. The exception is null after a normal close.</summary>
public sealed class ConnectionClosedEventArgs(TcpConnection connection, Exception? closingException) : ConnectionEventArgs(connection)
{
    public Exception? ClosingException => closingException;
}

/// <summary>A message has arrived. The handler must dispose it.</summary>
public sealed class MessageEventArgs(TcpConnection connection, RawMessage? message) : ConnectionEventArgs(connection)
{
    public RawMessage Message { get; } = message ?? throw new ArgumentNullException(nameof(message));
}

/// <summary>The status of a client has changed.</summary>
public sealed record ClientStatusChangedEventArgs(TcpClientStatus Status, TcpClient Client);
