using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp.Channels;

/// <summary>A datagram that waits until the channel can send it, and the task of its sender.</summary>
internal sealed class DelayedPacket(Datagram datagram) : TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously)
{
    public Datagram Datagram => datagram;
}
