namespace Tarnel.Networking.Udp;

/// <summary>The status of a client's connection to its server.</summary>
public enum UdpClientStatus
{
    Disconnected = 0,
    Connecting = 1,
    Connected = 2,
    Disconnecting = 3,
}
