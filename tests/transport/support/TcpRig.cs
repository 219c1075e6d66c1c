using System.Net;
using Tarnel.Rpc;
using Tarnel.Rpc.Net;
using Tarnel.Rpc.Net.Tcp;

namespace Tarnel.Tests;

/// <summary>Provides a server and clients over TCP. Only tests advance their clock, so that no timeout expires on a busy machine.</summary>
internal sealed class TcpRig : RpcRig
{
    public TcpRig(Chain chain = Chain.Plain, Action<RpcTcpConfigurationServer>? configure = null) : base(chain)
    {
        var configuration = new RpcTcpConfigurationServer
        {
            AuthSessionFactory = new PasswordCheck(),
            KeepAliveEnabled = false,
            Tls = chain == Chain.InsideTls ? Certificates.Server : null,
        };
        Prepare(configuration);
        configure?.Invoke(configuration);

        Server = new RpcTcpServer(configuration);
        Server.Start();
        Server.Listen("127.0.0.1", 0);
    }

    public RpcTcpServer Server { get; }
    public override IPEndPoint Endpoint => Server.LocalEndpoint!;
    public override IEnumerable<RpcSession> Sessions => Server.Sessions;
    public override int SessionsCount => Server.SessionsCount;

    /// <param name="configure">Changes the settings after this method has set its own.</param>
    /// <param name="create">Creates the client if the test needs a derived class.</param>
    public RpcTcpClient NewClient(
        Action<RpcTcpConfigurationClient>? configure = null, Func<RpcTcpConfigurationClient, RpcTcpClient>? create = null)
    {
        var configuration = new RpcTcpConfigurationClient
        {
            KeepAliveEnabled = false,
            Tls = Chain == Chain.InsideTls ? Certificates.Client : null,
        };
        Prepare(configuration);
        configure?.Invoke(configuration);

        RpcTcpClient client = create?.Invoke(configuration) ?? new RpcTcpClient(configuration);
        client.Start();
        Clients.Add(client);
        return client;
    }

    public override Task CloseAsync(RpcClient client)
    {
        ((RpcTcpClient)client).Close();
        return Task.CompletedTask;
    }

    public override void Dispose()
    {
        base.Dispose();
        Server.Shutdown();
    }

    protected override RpcClient CreateClient(Action<RpcConfiguration>? configure) => NewClient(configure);
}
