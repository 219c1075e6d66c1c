using System.Numerics;
using System.Runtime.InteropServices;
using Tarnel.Networking;

namespace Tarnel.Tests;

/// <summary>Records the messages that one side sends on one channel and checks that they arrive as the delivery type guarantees.</summary>
internal sealed class SoakLane(DeliveryType delivery, int channel)
{
    private readonly Queue<long> inOrder = new();
    private readonly Dictionary<long, int> counts = [];

    public DeliveryType Delivery => delivery;
    public int Channel => channel;
    public bool IsReliable => delivery is DeliveryType.ReliableUnordered or DeliveryType.ReliableOrdered;
    public int Sent { get; private set; }
    public int Received { get; private set; }

    /// <summary>Records a message. Must be called before the message is sent, because it may arrive immediately.</summary>
    public void OnSending(ReadOnlySpan<byte> body)
    {
        long mark = MarkOf(body);
        lock (counts)
        {
            Sent++;
            if (delivery is DeliveryType.ReliableOrdered or DeliveryType.UnreliableSequenced) inOrder.Enqueue(mark);
            else CollectionsMarshal.GetValueRefOrAddDefault(counts, mark, out _)++;
        }
    }

    /// <summary>Checks a message that has arrived. Returns a checksum of the message that is the same in every process.</summary>
    public long OnReceived(ReadOnlySpan<byte> body)
    {
        long mark = MarkOf(body);
        bool isRight;
        lock (counts)
        {
            Received++;
            isRight = delivery switch
            {
                DeliveryType.Unreliable => counts.ContainsKey(mark),
                DeliveryType.UnreliableSequenced => SkipTo(mark),
                DeliveryType.ReliableUnordered => --CollectionsMarshal.GetValueRefOrAddDefault(counts, mark, out _) >= 0,
                DeliveryType.ReliableOrdered => inOrder.TryDequeue(out long expected) && expected == mark,
            };
        }
        Assert.True(isRight, $"{delivery} {channel}: message {Received} was lost, doubled, overtaken or changed");
        return mark;
    }

    private static long MarkOf(ReadOnlySpan<byte> body)
    {
        uint sum = 0;
        foreach (ulong eight in MemoryMarshal.Cast<byte, ulong>(body))
            sum = BitOperations.Crc32C(sum, eight);
        foreach (byte one in body[^(body.Length % sizeof(ulong))..])
            sum = BitOperations.Crc32C(sum, one);
        return (long)body.Length << 32 | sum;
    }

    private bool SkipTo(long mark)
    {
        while (inOrder.TryDequeue(out long next))
            if (next == mark) return true;
        return false;
    }
}
