namespace Tarnel.Networking.Udp;

/// <summary>How far a connection has come; it never goes back.</summary>
public enum UdpConnectionStatus
{
    InitialWaiting = 0,
    Connecting = 1,
    Connected = 2,
    Disconnecting = 3,
    Disconnected = 4,
}
