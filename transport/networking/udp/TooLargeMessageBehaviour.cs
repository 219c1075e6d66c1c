namespace Tarnel.Networking.Udp;

/// <summary>How an unreliable message is handled if it is too large for one datagram.</summary>
public enum TooLargeMessageBehaviour
{
    Drop = 0,
    RaiseException = 1,
}
