using System.Net;

namespace Tarnel.Benchmarks;

/// <summary>One way over loopback: what is sent at one end is told at the other.</summary>
internal interface IUdpLink : IDisposable
{
    string Name { get; }

    /// <summary>Where the receiving end listens.</summary>
    IPEndPoint Listen(Action<ReadOnlySpan<byte>> received);

    Task ConnectAsync(IPEndPoint receiver);

    void Send(byte[] message);
}
