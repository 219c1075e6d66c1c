using Tarnel.Networking.Messages;
using Tarnel.Util.Pooling;

namespace Tarnel.Networking.Udp.Messages;

/// <summary>Collects the fragments of one long message, in whatever order they arrive.</summary>
internal sealed class FragmentHolder(ushort groupId, ushort frames) : IDisposable
{
    // A fragment keeps a pooled array and some objects, however few bytes it brings.
    private const int SmallestFragment = 512;
    private const int OverheadOfFragment = 64;

    private readonly Datagram?[] datagrams = new Datagram?[frames];
    private int count;

    public bool IsCompleted => count == frames;

    /// <summary>What it takes in memory; a promise of many fragments counts before the first has come.</summary>
    public long Size { get; private set; } = (long)frames * IntPtr.Size;

    /// <summary>Takes over the datagram, unless it is false: then the fragment is here already or belongs to another message.</summary>
    public bool SetFrame(Datagram datagram)
    {
        if (datagram.Fragment is not { } fragment || fragment.FragmentationGroupId != groupId || fragment.Frames != frames) return false;
        if (fragment.Frame >= frames || datagrams[fragment.Frame] is not null) return false;

        datagrams[fragment.Frame] = datagram;
        count++;
        Size += Math.Max(datagram.Length, SmallestFragment) + OverheadOfFragment;
        return true;
    }

    public UdpRawMessage Merge(IMemoryManager memoryManager)
    {
        if (!IsCompleted || datagrams is not [{ } first, ..]) throw new InvalidOperationException("FragmentHolder isn't completed");

        PooledMemoryStream whole = memoryManager.GetStream(datagrams.Sum(datagram => datagram!.Length));
        foreach (Datagram? datagram in datagrams)
            whole.Write(datagram!.Content);
        whole.Position = 0;

        var message = new RawMessage(memoryManager, whole, first.Compressed, first.Encrypted);
        return new UdpRawMessage(message, first.Descriptor.DeliveryType, first.Descriptor.Channel);
    }

    public void Dispose()
    {
        foreach (Datagram? datagram in datagrams)
            datagram?.Dispose();
    }
}
