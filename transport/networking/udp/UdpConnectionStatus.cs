namespace Tarnel.Networking.Udp;

/// <summary>The status of a connection. It never goes back to an earlier one.</summary>
public enum UdpConnectionStatus
{
    InitialWaiting = 0,
    Connecting = 1,
    Connected = 2,
    Disconnecting = 3,
    Disconnected = 4,
}
