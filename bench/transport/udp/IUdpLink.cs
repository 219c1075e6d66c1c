using System.Net;

namespace Tarnel.Benchmarks;

/// <summary>A one-way connection over loopback.</summary>
internal interface IUdpLink : IDisposable
{
    string Name { get; }

    /// <summary>Starts the receiver and returns its address.</summary>
    IPEndPoint Listen(Action<ReadOnlySpan<byte>> received);

    Task ConnectAsync(IPEndPoint receiver);

    void Send(byte[] message);
}
