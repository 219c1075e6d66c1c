using Tarnel.Networking.Udp;

namespace Tarnel.Tests;

/// <summary>Provides a server and three clients whose connections send random messages.</summary>
internal sealed class SoakPeers : IDisposable
{
    private const int Clients = 3;

    private readonly Server server;
    private readonly Client[] clients;

    public SoakPeers(Func<Random> random, Action<UdpConfigurationPeer>? configure = null)
    {
        server = new Server(Prepared(new UdpConfigurationServer(), configure), random);
        clients = [.. Enumerable.Range(0, Clients).Select(_ => new Client(Prepared(new UdpConfigurationClient(), configure), random))];
        server.Start();
        server.Listen("127.0.0.1", 0);
        foreach (Client client in clients)
        {
            client.Start();
            _ = client.ConnectAsync(server.LocalEndpoint!);
        }
    }

    public CountingMemory Memory { get; } = new();

    /// <summary>
    /// The connections of all clients. Each is followed by its counterpart on the server. Empty until all clients are connected.
    /// </summary>
    public SoakConnection[] Connections { get; private set; } = [];

    public bool TryPair()
    {
        List<SoakConnection> found = [];
        foreach (Client client in clients)
        {
            SoakConnection? near = client.Own;
            SoakConnection? far = server.Connections.Values.OfType<SoakConnection>()
                .SingleOrDefault(connection => connection.EndPoint.EndPoint.Port == client.LocalEndpoint?.Port);
            if (near?.Connected != true || far?.Connected != true) return false;

            near.Other = far;
            far.Other = near;
            found.AddRange([near, far]);
        }
        Connections = [.. found];
        return true;
    }

    public void Dispose()
    {
        foreach (Client client in clients)
            client.Shutdown();
        server.Shutdown();
    }

    private T Prepared<T>(T configuration, Action<UdpConfigurationPeer>? configure) where T : UdpConfigurationPeer
    {
        configuration.MemoryManager = Memory;
        configure?.Invoke(configuration);
        return configuration;
    }

    private sealed class Server(UdpConfigurationServer configuration, Func<Random> random) : UdpServer(configuration)
    {
        protected override UdpConnection CreateConnection() => new SoakConnection(this, random());
    }

    private sealed class Client(UdpConfigurationClient configuration, Func<Random> random) : UdpClient(configuration)
    {
        public SoakConnection? Own => Connection as SoakConnection;

        protected override UdpConnection CreateConnection() => new SoakConnection(this, random());
    }
}
