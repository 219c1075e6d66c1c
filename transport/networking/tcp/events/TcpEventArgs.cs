using Tarnel.Networking.Messages;

namespace Tarnel.Networking.Tcp.Events;

/// <summary>The base class for the data of events that concern one connection.</summary>
public abstract class ConnectionEventArgs(TcpConnection connection)
{
    public TcpConnection Connection { get; } = connection ?? throw new ArgumentNullException(nameof(connection));
}

/// <summary>The event data for a new connection, which is ready to send messages.</summary>
public sealed class ConnectionOpenedEventArgs(TcpConnection connection) : ConnectionEventArgs(connection);

/// <summary>The event data for the end of a connection. The exception is null after a normal close.</summary>
public sealed class ConnectionClosedEventArgs(TcpConnection connection, Exception? closingException) : ConnectionEventArgs(connection)
{
    public Exception? ClosingException => closingException;
}

/// <summary>The event data for a received message. The handler must dispose the message.</summary>
public sealed class MessageEventArgs(TcpConnection connection, RawMessage? message) : ConnectionEventArgs(connection)
{
    public RawMessage Message { get; } = message ?? throw new ArgumentNullException(nameof(message));
}

/// <summary>The event data for a change of a client's status.</summary>
public sealed record ClientStatusChangedEventArgs(TcpClientStatus Status, TcpClient Client);
