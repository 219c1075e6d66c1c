/*
 * Starts a TCP server and clients in one process, set up alike by Prepare for the chosen Chain.
 * The constructor starts the server, NewClient adds clients, and LogInAsync connects one and opens
 * its session. All of them share the log, the serializer and a clock that moves only when a test
 * advances it. Dispose shuts down the clients before the server.
 */
using System.Net;
using Microsoft.Extensions.Time.Testing;
using Tarnel.Logging;
using Tarnel.Networking.Cryptography;
using Tarnel.Networking.Tcp;
using Tarnel.Rpc.Cryptography;
using Tarnel.Rpc.Net;
using Tarnel.Rpc.Net.Tcp;

namespace Tarnel.Tests;

/// <summary>What stands between a call and the socket.</summary>
public enum Chain
{
    Plain,
    Compressed,
    Aes128,
    Aes256,
    /// <summary>
    /// Uses TLS and, within it, the same cipher as Aes128.
    /// </summary>
    InsideTls,
}

/// <summary>A server on a free loopback port and its clients; their clock stands still, so no limit runs out on a busy machine.</summary>
internal sealed class Rig : IDisposable
{
    private readonly Chain chain;
    private readonly List<RpcTcpClient> clients = [];

    public Rig(Chain chain = Chain.Plain, Action<RpcTcpConfigurationServer>? configure = null)
    {
        this.chain = chain;
        var configuration = new RpcTcpConfigurationServer
        {
            AuthSessionFactory = new Doorman(),
            Tls = chain == Chain.InsideTls ? Certificates.Server : null,
        };
        Prepare(configuration);
        // Runs after Prepare, so a test can override any setting, but before the server is created
        // from them.
        configure?.Invoke(configuration);

        Server = new RpcTcpServer(configuration);
        Server.Start();
        // Port 0 lets the system choose a free port; Endpoint reports it afterwards.
        Server.Listen("127.0.0.1", 0);
    }

    public FakeTimeProvider Time { get; } = new();
    public LogRecorder Log { get; } = new();
    public RpcTcpServer Server { get; }
    public IPEndPoint Endpoint => Server.LocalEndpoint!;
    /// <summary>
    /// Throws unless the server has exactly one session, so it suits only tests with a single
    /// logged-in client.
    /// </summary>
    public TestSession Served => (TestSession)Server.Sessions.Single();

    public RpcTcpClient NewClient(Action<RpcTcpConfigurationClient>? configure = null)
    {
        var configuration = new RpcTcpConfigurationClient { Tls = chain == Chain.InsideTls ? Certificates.Client : null };
        Prepare(configuration);
        configure?.Invoke(configuration);

        var client = new RpcTcpClient(configuration);
        client.Start();
        clients.Add(client);
        return client;
    }

    public async Task<TestSession> LogInAsync(RpcTcpClient? client = null)
    {
        client ??= NewClient();
        // With TLS the host must be the name in the certificate, or validation would reject the
        // address.
        await client.OpenConnectionAsync(chain == Chain.InsideTls ? "localhost" : "127.0.0.1", Endpoint.Port);
        await client.StartSessionWithAuth(Doorman.Password);
        return (TestSession)client.Session!;
    }

    /// <summary>Moves the clock on in small steps, since the wait that is to run out may not have begun yet.</summary>
    public Task PassTimeUntil(Func<bool> condition) => Eventually.True(() =>
    {
        // Checked before each step, so the clock stands still if the condition already holds. A
        // limit of 30 seconds takes about 120 steps of 250 ms.
        if (condition()) return true;
        Time.Advance(TimeSpan.FromMilliseconds(250));
        return false;
    });

    public void Dispose()
    {
        clients.ForEach(client => client.Shutdown());
        Server.Shutdown();
    }

    private void Prepare<T>(RpcTcpConfiguration<T> configuration) where T : TcpConfigurationPeer, new()
    {
        configuration.SessionFactory = new InlineSessionFactory(context => new TestSession(context));
        configuration.Serializer = Bytes.Serializer;
        configuration.LogManager = new LogManager(LogSeverity.DEBUG, Log);
        configuration.TimeProvider = Time;
        // Otherwise, advancing the clock could set off keep-alive activity that the test did not
        // ask for.
        configuration.KeepAliveEnabled = false;
        configuration.KeyExchangeModulus = new KeyExchangeModulus(Bytes.Modulus);
        // Plain in effect never compresses, Compressed does so from the smallest size, and the
        // encrypted chains use 1024.
        configuration.CompressionThreshold = chain switch { Chain.Plain => int.MaxValue, Chain.Compressed => 1, _ => 1024 };
        if (chain is Chain.Aes128 or Chain.InsideTls) configuration.SetCipher<Aes128Cipher>();
        if (chain is Chain.Aes256) configuration.SetCipher<Aes256Cipher>();
    }
}
