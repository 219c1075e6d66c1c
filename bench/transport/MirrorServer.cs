/*
 * Hosts an echo service for CallBenchmark and CrowdBenchmark. The constructor starts the server
 * and the poller that the clients share, and ConnectAsync then opens one client with its session
 * and returns a function that calls Echo through it. Both ends get their settings from Prepared,
 * so that serializer and cipher match.
 */
using Tarnel.Networking.Cryptography;
using Tarnel.Rpc;
using Tarnel.Rpc.Net;
using Tarnel.Rpc.Net.Tcp;
using Tarnel.Util.Polling;

namespace Tarnel.Benchmarks;

/// <summary>An RPC server on loopback that returns every message, and its clients.</summary>
internal sealed class MirrorServer : IDisposable
{
    private readonly bool encrypts;
    private readonly RpcTcpServer server;
    private readonly Poller clientPoller = new();

    public MirrorServer(bool encrypts)
    {
        this.encrypts = encrypts;
        // The backlog has room for the 1,000 connections that CrowdBenchmark opens at once.
        server = new RpcTcpServer(Prepared(new RpcTcpConfigurationServer { ListenBacklog = 1024 }));
        server.Start();
        server.Listen("127.0.0.1", 0);
        clientPoller.StartPolling();
    }

    public int Connections => server.SessionsCount;

    public async Task<Func<Parcel, Task<Parcel>>> ConnectAsync()
    {
        // With one poller for all clients, a thousand connections do not need a poller each.
        var client = new RpcTcpClient(Prepared(new RpcTcpConfigurationClient { SharedPoller = clientPoller }));
        client.Start();
        await client.OpenConnectionAsync(server.LocalEndpoint!);
        await client.StartSessionNoAuth();

        RpcSession session = client.Session!;
        // The method is called by its name, and nameof keeps that name correct when Echo is
        // renamed.
        return parcel => session.ExecuteAsync<Parcel, Parcel>(nameof(MirrorSession.Echo), parcel);
    }

    public void Dispose()
    {
        server.Shutdown();
        clientPoller.StopPolling(wait: true);
    }

    private T Prepared<T>(T configuration) where T : RpcConfiguration
    {
        configuration.SessionFactory = new InlineSessionFactory(context => new MirrorSession(context));
        configuration.Serializer.RegisterType(typeof(Parcel));
        configuration.DefaultExecutionTimeout = 10000;
        if (encrypts) configuration.SetCipher<Aes128Cipher>();
        return configuration;
    }

    private sealed class MirrorSession(RpcSessionContext context) : RpcSessionImpl(context)
    {
        [RemotingMethod]
        public Parcel Echo(Parcel parcel) => parcel;
    }
}
