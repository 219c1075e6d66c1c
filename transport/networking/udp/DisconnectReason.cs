namespace Tarnel.Networking.Udp;

/// <summary>Why a connection has ended.</summary>
public enum DisconnectReason
{
    Error = 0,
    ClosedByThisPeer = 1,
    ClosedByOtherPeer = 2,
    Timeout = 3,
}
