using System.Collections.Concurrent;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Reflection;
using Cinderlot.Host.Accounts;
using Tarnel.Networking;
using Tarnel.Networking.Cryptography;
using Tarnel.Networking.Tcp;
using Tarnel.Rpc;
using Tarnel.Rpc.Net;
using Tarnel.Rpc.Net.Tcp;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;

namespace Cinderlot.Host.Sessions;

/// <summary>Accepts connections from clients and keeps track of each one until the last save of its player has ended.</summary>
internal sealed class RpcService : IAsyncDisposable
{
    private static readonly TimeSpan TimeForLastSaves = TimeSpan.FromSeconds(20);

    private readonly ConcurrentDictionary<long, HostConnection> connections = new();
    private readonly ThrottleQueue throttled = new(Environment.ProcessorCount);
    private readonly HostContext host;
    private readonly RpcTcpServer server;

    public RpcService(HostSettings settings, HostContext host, Project project, Assembly game, SslServerAuthenticationOptions? tls)
    {
        this.host = host;
        var configuration = new RpcTcpConfigurationServer
        {
            AuthSessionFactory = new Handshake.Factory(project),
            SessionFactory = new InlineSessionFactory(CreateConnection),
            CreateScheduler = client => new CallScheduler(throttled, ClientSubnet.Of(client)),
            Serializer = ZelkorSerializer.For(game),
            LogManager = host.LogManagerBackend,
            LogManagerNetwork = host.LogManagerBackend,
            PollingThreadSleep = 250, // milliseconds; shorter intervals would often wake up the CPU of a player's computer
            OrderedExecution = true,
            OrderedExecutionMaxQueue = 256, // large, because a client closes its connection after a single rejected call
            DefaultExecutionTimeout = 10_000,
            CompressionThreshold = 1300,
            ListenBacklog = 1024, // after a restart, all players reconnect at once
            MaximumConnections = Math.Min(settings.Connections, HandleLimit.ForPlayers),
            MaximumConnectionsPerAddress = settings.ConnectionsPerAddress,
            MaxHandshakeMessageSize = 4096,
            MaxMessageSize = settings.CallSize,
            MaxUnpackedMessageSize = settings.CallSize,
            MaxMessageMemory = settings.CallSize,
            OrderedExecutionMaxQueueSize = (int)Math.Min(2L * settings.CallSize, int.MaxValue),
            SendStackTraces = settings.StackTraces ?? settings.IsLoopback,
            Tls = tls,
        };
        configuration.SetCipher<Aes128Cipher>();

        server = new RpcTcpServer(configuration);
        server.Start();
        try
        {
            server.Listen(settings.RpcEndPoint);
        }
        catch (SocketException error)
        {
            server.Shutdown();
            throw new HostStartException($"Cannot listen on {settings.RpcEndPoint}: {error.Message}", error);
        }

        EndPoint = server.LocalEndpoint!;
    }

    public IPEndPoint EndPoint { get; }

    public ICollection<HostConnection> Connections => connections.Values;

    public void DismissPlayers()
    {
        foreach (HostConnection connection in Connections.Where(connection => connection.UserSession is not null)) Dismiss(connection);
    }

    public async ValueTask DisposeAsync()
    {
        server.StopAccepting();
        HostConnection[] leaving = [.. Connections];
        foreach (HostConnection connection in leaving) Dismiss(connection);

        try
        {
            await Task.WhenAll(leaving.Select(connection => connection.Ended)).WaitAsync(TimeForLastSaves);
        }
        catch (TimeoutException error)
        {
            foreach (HostConnection stuck in leaving.Where(connection => !connection.Ended.IsCompleted)) stuck.OnSaveFailed(error);
        }

        server.Shutdown();
    }

    private static void Dismiss(HostConnection connection) =>
        connection.Dismiss(ConnectionErrorReason.ConnectionErrorServerStopped, "The server is stopping");

    private HostConnection CreateConnection(RpcSessionContext context)
    {
        context.TaskScheduler = ((TcpConnection)context.Connection).Scheduler!;
        HostConnection connection = connections[context.Connection.Id] = new HostConnection(host, context);
        connection.Ended.ContinueWith(_ => connections.TryRemove(connection.Id, out HostConnection? _), TaskScheduler.Default);
        return connection;
    }
}
