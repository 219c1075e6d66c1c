using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp.Channels;

/// <summary>A datagram that waits for a place in the window, and the sender who may wait for it.</summary>
internal sealed class DelayedPacket(Datagram datagram) : TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously)
{
    public Datagram Datagram => datagram;
}
