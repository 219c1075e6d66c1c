using System.Net;
using Microsoft.Extensions.Time.Testing;
using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Networking.Cryptography;
using Tarnel.Rpc;
using Tarnel.Rpc.Cryptography;
using Tarnel.Rpc.Net;

namespace Tarnel.Tests;

/// <summary>Specifies the transport and the middlewares between a call and the socket.</summary>
public enum Chain
{
    Plain,
    Compressed,
    Aes128,
    Aes256,
    InsideTls,
    Udp,
    UdpWithLoss,
}

/// <summary>Provides a server on a free loopback port and its clients for any transport. Tests can advance their clock.</summary>
internal abstract class RpcRig(Chain chain) : IDisposable
{
    public FakeTimeProvider Time { get; } = new();
    public LogRecorder Log { get; } = new();
    public TestSession ServerSession => (TestSession)Sessions.Single();
    public abstract IPEndPoint Endpoint { get; }
    public abstract IEnumerable<RpcSession> Sessions { get; }
    public abstract int SessionsCount { get; }

    protected Chain Chain => chain;
    protected List<RpcClient> Clients { get; } = [];

    public static RpcRig Over(Chain chain, Action<RpcConfiguration>? configure = null) =>
        chain is Chain.Udp or Chain.UdpWithLoss ? new UdpRig(chain, configure) : new TcpRig(chain, configure);

    public RpcClient NewClient(Action<RpcConfiguration>? configure = null) => CreateClient(configure);

    public async Task<TestSession> LogInAsync(RpcClient? client = null)
    {
        client ??= NewClient();
        await client.OpenConnectionAsync(chain == Chain.InsideTls ? "localhost" : "127.0.0.1", Endpoint.Port);
        await client.StartSessionWithAuth(PasswordCheck.Password);
        return (TestSession)client.Session!;
    }

    public abstract Task CloseAsync(RpcClient client);

    /// <summary>
    /// Advances the clock in small steps until the condition is true. After a single large step, a timeout that starts late would not
    /// expire.
    /// </summary>
    public Task AdvanceTimeUntil(Func<bool> condition) => Eventually.True(() =>
    {
        if (condition()) return true;
        Time.Advance(TimeSpan.FromMilliseconds(250));
        return false;
    });

    public virtual void Dispose() => Clients.ForEach(client => client.Shutdown());

    protected abstract RpcClient CreateClient(Action<RpcConfiguration>? configure);

    protected void Prepare<T>(RpcPeerConfiguration<T> configuration) where T : PeerConfiguration, new()
    {
        configuration.SessionFactory = new InlineSessionFactory(context => new TestSession(context));
        configuration.Serializer = Bytes.Serializer;
        configuration.LogManager = new LogManager(LogSeverity.DEBUG, Log);
        configuration.TimeProvider = Time;
        configuration.KeyExchangeModulus = new KeyExchangeModulus(Bytes.Modulus);
        configuration.CompressionThreshold = chain switch { Chain.Plain => int.MaxValue, Chain.Compressed => 1, _ => 1024 };
        if (chain is Chain.Aes128 or Chain.InsideTls or Chain.Udp or Chain.UdpWithLoss) configuration.SetCipher<Aes128Cipher>();
        if (chain is Chain.Aes256) configuration.SetCipher<Aes256Cipher>();
    }
}
