using Tarnel.Networking.Messages;
using Tarnel.Networking.Udp.Messages;
using Tarnel.Util.Pooling;

namespace Tarnel.Networking.Udp;

/// <summary>Assembles messages from their fragments. Callers must hold the connection's lock.</summary>
internal sealed class Reassembly(IMemoryManager memoryManager) : IDisposable
{
    private readonly Dictionary<ushort, FragmentHolder> holders = [];

    /// <summary>The estimated memory used by incomplete messages, in bytes.</summary>
    public long HeldBytes { get; private set; }

    /// <summary>
    /// Adds a datagram to its message and takes over the datagram. Returns the complete message, or null if fragments are still missing.
    /// </summary>
    public UdpRawMessage? Add(Datagram datagram)
    {
        if (datagram.Fragment is not { } fragment) return ToMessage(datagram);

        if (!holders.TryGetValue(fragment.FragmentationGroupId, out FragmentHolder? holder))
            holders[fragment.FragmentationGroupId] = holder = new FragmentHolder(fragment.FragmentationGroupId, fragment.Frames);
        else
            HeldBytes -= holder.Size;

        if (!holder.SetFrame(datagram)) datagram.Dispose();
        if (!holder.IsCompleted)
        {
            HeldBytes += holder.Size;
            return null;
        }
        holders.Remove(fragment.FragmentationGroupId);
        using (holder) return holder.Merge(memoryManager);
    }

    public void Dispose()
    {
        foreach (FragmentHolder holder in holders.Values)
            holder.Dispose();
        holders.Clear();
        HeldBytes = 0;
    }

    private UdpRawMessage ToMessage(Datagram datagram)
    {
        var message = new RawMessage(memoryManager, datagram.TakeBody(), datagram.Compressed, datagram.Encrypted);
        return new UdpRawMessage(message, datagram.Descriptor.DeliveryType, datagram.Descriptor.Channel);
    }
}
