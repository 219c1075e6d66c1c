using Tarnel.Networking.Messages;
using Tarnel.Util.Pooling;

namespace Tarnel.Networking.Udp.Messages;

/// <summary>Collects the fragments of a long message, which may arrive in any order.</summary>
internal sealed class FragmentHolder(ushort groupId, ushort frames) : IDisposable
{
    // The size with which short fragments are counted, because even a short one uses a pooled array and several objects.
    private const int SmallestFragment = 512;
    private const int OverheadOfFragment = 64;

    // A dictionary uses memory only for received fragments. An array could be abused: ten bytes can announce 65,535 fragments.
    private readonly Dictionary<int, Datagram> datagrams = [];

    public bool IsCompleted => datagrams.Count == frames;

    /// <summary>The estimated memory that the fragments use, in bytes.</summary>
    public long Size { get; private set; }

    /// <summary>
    /// Adds a fragment. Returns false if it already exists or belongs to another message. The caller must then dispose it.
    /// </summary>
    public bool SetFrame(Datagram datagram)
    {
        if (datagram.Fragment is not { } fragment || fragment.FragmentationGroupId != groupId || fragment.Frames != frames) return false;
        if (fragment.Frame >= frames || !datagrams.TryAdd(fragment.Frame, datagram)) return false;

        Size += Math.Max(datagram.Length, SmallestFragment) + OverheadOfFragment;
        return true;
    }

    public UdpRawMessage Merge(IMemoryManager memoryManager)
    {
        if (!IsCompleted) throw new InvalidOperationException("FragmentHolder isn't completed");

        PooledMemoryStream whole = memoryManager.GetStream(datagrams.Values.Sum(datagram => datagram.Length));
        for (int frame = 0; frame < frames; frame++)
            whole.Write(datagrams[frame].Content);
        whole.Position = 0;

        Datagram first = datagrams[0];
        var message = new RawMessage(memoryManager, whole, first.Compressed, first.Encrypted);
        return new UdpRawMessage(message, first.Descriptor.DeliveryType, first.Descriptor.Channel);
    }

    public void Dispose()
    {
        foreach (Datagram datagram in datagrams.Values)
            datagram.Dispose();
    }
}
