using Tarnel.Networking.Udp;
using Zelkor.ZelkorLib.Data.Messages.Realtime;

namespace Zelkor.ZelkorLib.Realtime.Events;

/// <summary>Handles a status change of a client's connection.</summary>
public delegate void DOnStatusChange(UdpConnectionStatus status);

/// <summary>Handles the end of a client's connection.</summary>
public delegate void DOnConnectionClosed(ConnectionCloseEventArgs args);

/// <summary>The reason why a client's connection has ended.</summary>
public sealed class ConnectionCloseEventArgs(ConnectionCloseReason reason, string? message)
{
    public ConnectionCloseReason Reason => reason;
    public string? Message => message;
}
