using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp.Channels;

/// <summary>
/// A datagram that waits until the channel can send it. The sender awaits this object's task, which completes when the datagram is sent.
/// </summary>
internal sealed class DelayedPacket(Datagram datagram) : TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously)
{
    public Datagram Datagram => datagram;
}
