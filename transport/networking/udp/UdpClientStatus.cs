namespace Tarnel.Networking.Udp;

/// <summary>Whether a UDP client is connected, is connecting or disconnecting, or has no connection.</summary>
public enum UdpClientStatus
{
    Disconnected = 0,
    Connecting = 1,
    Connected = 2,
    Disconnecting = 3,
}
