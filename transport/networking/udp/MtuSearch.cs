using System.Net.Sockets;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Networking.Udp;

/// <summary>Finds the maximum size of a datagram by sending some of different sizes. Callers must hold the connection's lock.</summary>
/// <param name="configuration">Defines the interval, the maximum number of failed attempts and the maximum size.</param>
/// <param name="sendProbe">Sends a datagram of the given size.</param>
/// <param name="ended">Called once, when the search ends.</param>
internal sealed class MtuSearch(UdpConfigurationPeer configuration, Func<int, SocketError> sendProbe, Action ended)
{
    private readonly UdpConfigurationClient? settings = configuration as UdpConfigurationClient;

    private MtuExpansionStatus status;
    private long? lastSent;
    private int lastProbe;
    private int failedAttempts;
    private int smallestFailed = int.MaxValue;

    private enum MtuExpansionStatus
    {
        NotStarted,
        Started,
        Finished,
    }

    public int Mtu { get; private set; } = UdpConnection.INITIAL_MTU;

    /// <summary>Starts the search with the next poll.</summary>
    public void Start()
    {
        if (status == MtuExpansionStatus.NotStarted && settings is { AutoMtuExpand: true }) status = MtuExpansionStatus.Started;
    }

    public void Poll(long now)
    {
        if (status != MtuExpansionStatus.Started || now - lastSent <= settings!.MtuExpandFrequency) return;

        if (lastSent is not null) failedAttempts++;
        Probe(now);
    }

    /// <summary>Handles a test datagram of the other side. Returns the size that this side accepts.</summary>
    public int Accept(int probedSize)
    {
        int accepted = Math.Min(configuration.LimitMtu, probedSize);
        Mtu = Math.Max(Mtu, accepted);
        return accepted;
    }

    /// <summary>Handles the response to a test datagram: the size that the other side accepts, and whether it wants to stop.</summary>
    public void OnAnswer(int acceptedSize, bool stops, long now)
    {
        // A size above that of the last test datagram is invalid, because the other side can accept only what it has received.
        if (status != MtuExpansionStatus.Started || acceptedSize > lastProbe) return;

        bool isBetter = acceptedSize > Mtu;
        if (isBetter) Mtu = acceptedSize;
        if (stops) Finish();
        else if (isBetter) Probe(now);
    }

    private void Probe(long now)
    {
        for (; failedAttempts < settings!.MtuExpandMaxFailAttempts; failedAttempts++)
        {
            int size = Math.Min(configuration.LimitMtu, NextSize());
            if (size <= Mtu) break;

            lastSent = now;
            lastProbe = size;
            SocketError error = sendProbe(size);
            if (error == SocketError.Success) return;
            if (error != SocketError.MessageSize) break;
            smallestFailed = size;
        }
        Finish();
    }

    private void Finish()
    {
        status = MtuExpansionStatus.Finished;
        ended();
    }

    private int NextSize() => smallestFailed == int.MaxValue
        ? Math.Min(Mtu * 5 / 4, Datagram.MaxSize)
        : (smallestFailed + Mtu) / 2;
}
