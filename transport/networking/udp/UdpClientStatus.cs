namespace Tarnel.Networking.Udp;

/// <summary>What a client is doing about its server.</summary>
public enum UdpClientStatus
{
    Disconnected = 0,
    Connecting = 1,
    Connected = 2,
    Disconnecting = 3,
}
