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

/// <summary>Who or what ended a connection.</summary>
public enum DisconnectReason
{
    Error = 0,
    ClosedByThisPeer = 1,
    ClosedByOtherPeer = 2,
    Timeout = 3,
}
