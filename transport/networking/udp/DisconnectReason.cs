namespace Tarnel.Networking.Udp;

/// <summary>Who or what ended a connection.</summary>
public enum DisconnectReason
{
    Error = 0,
    ClosedByThisPeer = 1,
    ClosedByOtherPeer = 2,
    Timeout = 3,
}
