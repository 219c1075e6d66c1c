namespace Tarnel.Networking.Udp;

/// <summary>What becomes of an unreliable message that no single datagram can carry.</summary>
public enum TooLargeMessageBehaviour
{
    Drop = 0,
    RaiseException = 1,
}
