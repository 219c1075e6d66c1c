namespace Tarnel.Networking.Udp.Exceptions;

/// <summary>Thrown if a connection could not be opened. Contains the reason.</summary>
public sealed class ConnectionException : Exception
{
    public ConnectionException()
    {
    }

    public ConnectionException(DisconnectReason disconnectReason, string message) : base(message) => DisconnectReason = disconnectReason;

    public DisconnectReason DisconnectReason { get; }

    public static ConnectionException CreateFromReasonForConnect(DisconnectReason reason) => new(reason, reason switch
    {
        DisconnectReason.Error => "Connection has encountered errors",
        DisconnectReason.ClosedByThisPeer => "Connection was closed prematurely",
        DisconnectReason.ClosedByOtherPeer => "The other peer rejected the connection",
        DisconnectReason.Timeout => "Connect timeout",
        _ => "Connection closed",
    });
}
