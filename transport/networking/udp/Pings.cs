using System.Security.Cryptography;
using Tarnel.Networking.Udp.Channels;

namespace Tarnel.Networking.Udp;

/// <summary>The heartbeat: asks for a sign of life and measures how long it takes; the lock of its connection guards it.</summary>
internal sealed class Pings(UdpConnectionStatistics statistics)
{
    private const int ShortestResendDelay = 100;

    // How much one ping moves the average.
    private const float WeightOfNewest = 0.3f;

    private int number;
    private int timesSent;
    private long firstSent;
    private long nextSend;
    private int? average;

    // Nobody knows yet which of several pings was answered.
    private (int Number, int Latency)? doubtful;

    /// <summary>How long a datagram may stay unacknowledged, by what the pings have shown.</summary>
    public int ResendDelay => Math.Max(ShortestResendDelay, 2 * (average ?? 0));

    /// <summary>Nobody who cannot read our datagrams knows the number of the first ping then.</summary>
    public void StartAnywhere() => number = RandomNumberGenerator.GetInt32(SequenceNumber.MAX_SEQUENCE);

    public void Postpone(long until) => nextSend = until;

    public bool IsDue(long now) => now >= nextSend;

    /// <summary>Returns the number to send, which stays the same until it is answered.</summary>
    public ushort Next(long now, int untilRepeated)
    {
        if (timesSent++ == 0) firstSent = now;
        nextSend = now + untilRepeated;
        return (ushort)number;
    }

    /// <summary>False for a number that was not asked.</summary>
    public bool OnPong(ushort answered, long now)
    {
        // A second answer to it shows that none was lost: the line is slow, and repetitions should wait for it.
        if (doubtful is { } answer && answered == answer.Number)
        {
            Count(answer.Latency);
            doubtful = null;
            return false;
        }
        if (answered != number || timesSent == 0) return false;

        // Counted at once, one ping that was lost would slow down every repetition for seconds.
        int latency = (int)(now - firstSent);
        doubtful = timesSent > 1 ? (number, latency) : null;
        if (timesSent == 1) Count(latency);
        else statistics.UpdateLatency(latency, average);

        number = (number + 1) % SequenceNumber.MAX_SEQUENCE;
        timesSent = 0;
        return true;
    }

    private void Count(int latency)
    {
        average = average is { } known ? (int)(known * (1 - WeightOfNewest) + latency * WeightOfNewest) : latency;
        statistics.UpdateLatency(latency, average);
    }
}
