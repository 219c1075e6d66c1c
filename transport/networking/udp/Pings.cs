using System.Security.Cryptography;
using Tarnel.Networking.Udp.Channels;

namespace Tarnel.Networking.Udp;

/// <summary>Determines the number and the time of each ping, and measures the latency. Callers must hold the connection's lock.</summary>
internal sealed class Pings(UdpConnectionStatistics statistics)
{
    private const int ShortestResendDelay = 100;

    // The weight of the newest ping in the average latency.
    private const float WeightOfNewest = 0.3f;

    private int number;
    private int timesSent;
    private long firstSent;
    private long nextSend;
    private int? average;

    // A ping that was sent more than once before its response arrived, so its latency is uncertain.
    private (int Number, int Latency)? doubtful;

    /// <summary>The time after which an unacknowledged datagram is first sent again, based on the average latency.</summary>
    public int ResendDelay => Math.Max(ShortestResendDelay, 2 * (average ?? 0));

    /// <summary>
    /// Chooses a random number for the first ping, so that an attacker who cannot read the datagrams cannot guess the number.
    /// </summary>
    public void StartAtRandomNumber() => number = RandomNumberGenerator.GetInt32(SequenceNumber.MAX_SEQUENCE);

    public void Postpone(long until) => nextSend = until;

    public bool IsDue(long now) => now >= nextSend;

    /// <summary>Returns the number of the next ping. It stays the same until the response to this ping arrives.</summary>
    public ushort Next(long now, int untilRepeated)
    {
        if (timesSent++ == 0) firstSent = now;
        nextSend = now + untilRepeated;
        return (ushort)number;
    }

    /// <summary>Handles the response to a ping. Returns false if the number does not belong to the current ping.</summary>
    public bool OnPong(ushort answered, long now)
    {
        // If both copies of a repeated ping get a response, the first copy was not lost, but slow. So its latency is now added to the
        // average, which makes the delay before the next repetition longer.
        if (doubtful is { } answer && answered == answer.Number)
        {
            Count(answer.Latency);
            doubtful = null;
            return false;
        }
        if (answered != number || timesSent == 0) return false;

        // The latency of a repeated ping is not added to the average yet. If the first copy was lost, the latency includes the wait for the
        // repetition, and would delay all further repetitions for seconds.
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
