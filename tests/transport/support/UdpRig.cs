/*
 * Runs an RPC server on a free loopback port and creates UDP clients for it. Server and clients
 * both get their common settings from PrepareUdp before a test's own configure callback runs. A
 * timer keeps moving Time forward from the constructor until the end of Dispose, so tests here do
 * not control each step of the clock.
 */
using System.Net;
using Tarnel.Networking;
using Tarnel.Networking.Udp;
using Tarnel.Rpc;
using Tarnel.Rpc.Net;
using Tarnel.Rpc.Net.Udp;

namespace Tarnel.Tests;

/// <summary>
/// Provides a server and clients over UDP. Their clock runs by itself because it triggers the repetition of lost datagrams.
/// </summary>
internal sealed class UdpRig : RpcRig
{
    private readonly Timer clock;

    public UdpRig(Chain chain = Chain.Udp, Action<RpcUdpConfigurationServer>? configure = null) : base(chain)
    {
        // Adds 5 ms per tick and asks for a tick every real millisecond, so Time runs at most
        // about five times as fast as real time, and slower where the system timer is coarse.
        clock = new Timer(_ => Time.Advance(TimeSpan.FromMilliseconds(5)), null, 1, 1);
        var configuration = new RpcUdpConfigurationServer { AuthSessionFactory = new PasswordCheck() };
        PrepareUdp(configuration);
        // Runs after the defaults, so a test can replace any of them, even the password check.
        configure?.Invoke(configuration);

        Server = new RpcUdpServer(configuration);
        Server.Start();
        // Port 0 lets the system choose a free port, which Endpoint reports afterwards.
        Server.Listen("127.0.0.1", 0);
    }

    public RpcUdpServer Server { get; }
    public override IPEndPoint Endpoint => Server.LocalEndpoint!;
    public override IEnumerable<RpcSession> Sessions => Server.Sessions;
    public override int SessionsCount => Server.SessionsCount;

    public RpcUdpClient NewClient(Action<RpcUdpConfigurationClient>? configure = null)
    {
        var configuration = new RpcUdpConfigurationClient();
        PrepareUdp(configuration);
        // Only the clients' configuration gets the loss here, and configure can still replace it.
        if (Chain == Chain.UdpWithLoss) configuration.ConnectionSimulation = new ConnectionSimulation(packetLoss: 0.1f);
        configure?.Invoke(configuration);

        var client = new RpcUdpClient(configuration);
        client.Start();
        Clients.Add(client);
        return client;
    }

    public override Task CloseAsync(RpcClient client) => ((RpcUdpClient)client).CloseAsync();

    public override void Dispose()
    {
        base.Dispose();
        Server.Shutdown();
        // Stops last, so that time still passes while the clients and the server shut down.
        clock.Dispose();
    }

    protected override RpcClient CreateClient(Action<RpcConfiguration>? configure) => NewClient(configure);

    // Sets long timeouts, so that connections stay open when a test advances the clock by a long time.
    private void PrepareUdp<T>(RpcUdpConfiguration<T> configuration) where T : UdpConfigurationPeer, new()
    {
        Prepare(configuration);
        configuration.ConnectionTimeout = 3_600_000;
        configuration.HandshakeTimeout = -1;
    }
}
