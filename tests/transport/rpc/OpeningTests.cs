using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Security.Authentication;
using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Networking.Udp;
using Tarnel.Rpc.Authorization;
using Tarnel.Rpc.Net;
using Tarnel.Rpc.Net.Tcp;
using Tarnel.Rpc.Net.Udp;
using Tarnel.Rpc.Payload;
using Tarnel.Util.Polling;
using static Tarnel.Rpc.Net.Tcp.RpcClientStatus;
using static Tarnel.Rpc.Payload.RemotingException;
using static Tarnel.Tests.Bytes;

namespace Tarnel.Tests;

/// <summary>Tests how clients connect and log in.</summary>
public class OpeningTests
{
    [Theory]
    [InlineData(Chain.Aes128, "RpcTcpClient", "Wrong status SessionReady, expected Disconnected")]
    [InlineData(Chain.Udp, "RpcUdpClient", "Session already started")]
    [InlineData(Chain.UdpWithLoss, "RpcUdpClient", "Session already started")]
    public async Task A_client_reports_every_status_change_even_if_its_subscribers_throw(Chain chain, string name, string rejection)
    {
        using RpcRig rig = RpcRig.Over(chain);
        RpcClient client = rig.NewClient();
        ConcurrentQueue<RpcClientStatus> steps = new();
        client.OnStatusChangedEvent += args => steps.Enqueue(args.NewStatus);
        client.OnSessionOpenedEvent += _ => throw new FormatException();

        TestSession session = await rig.LogInAsync(client);
        var error = await Assert.ThrowsAsync<InvalidOperationException>(() => client.OpenConnectionAsync(rig.Endpoint));
        await rig.CloseAsync(client);

        Assert.Equal(rejection, error.Message);
        Assert.Equal([Connecting, Connected, SessionReady, Connected, Disconnected], steps);
        Assert.Equal("welcome", Assert.IsType<AuthSessionClient>(session.Context.AuthSession).AuthResult);
        Assert.Null(client.Session);
        await rig.Log.WaitForAsync($"Unhandled exception on context synchronization in `{name}.OnSessionOpenedEvent`");
        Assert.DoesNotContain(rig.Log.Lines, line => line.Contains(PasswordCheck.Password));
    }

    [Theory]
    [InlineData(Chain.Plain)]
    [InlineData(Chain.Udp)]
    public async Task The_end_of_a_session_is_reported_before_the_next_session_starts(Chain chain)
    {
        using RpcRig rig = RpcRig.Over(chain);
        RpcClient client = rig.NewClient();
        ConcurrentQueue<string> events = new();
        var entered = new TaskCompletionSource();
        using var gate = new ManualResetEventSlim();
        client.OnStatusChangedEvent += args => events.Enqueue(args.NewStatus.ToString());
        client.OnSessionClosedEvent += _ => events.Enqueue("closed");
        client.OnSessionOpenedEvent += _ =>
        {
            events.Enqueue("opened");
            if (entered.TrySetResult()) gate.Wait();
        };

        // While a subscriber still handles the first session, another thread closes that session and opens the next one.
        Task first = Task.Run(() => rig.LogInAsync(client));
        await entered.Task;
        await rig.CloseAsync(client);
        await rig.LogInAsync(client);
        gate.Set();
        await first;

        string[] session = ["Connecting", "Connected", "SessionReady", "opened"];
        Assert.Equal([.. session, "Connected", "closed", "Disconnected", .. session], events);
    }

    [Theory]
    [InlineData(Chain.Plain)]
    [InlineData(Chain.Udp)]
    [InlineData(Chain.UdpWithLoss)]
    public async Task A_client_whose_login_is_rejected_stays_connected_and_can_try_again(Chain chain)
    {
        using RpcRig rig = RpcRig.Over(chain);
        RpcClient client = rig.NewClient();
        await client.OpenConnectionAsync(rig.Endpoint);

        var rejection = await Assert.ThrowsAsync<RemotingException>(() => client.StartSessionWithAuth("guess"));
        var crash = await Assert.ThrowsAsync<RemotingException>(() => client.StartSessionWithAuth(5));
        Assert.Equal((StatusCodeEnum.AccessDenied, "Wrong password"), (rejection.StatusCode, rejection.Message));
        Assert.Equal((StatusCodeEnum.Internal, "System.InvalidCastException"), (crash.StatusCode, crash.InnerExceptionType));
        Assert.Equal((Connected, 1, 0), (client.Status, rig.SessionsCount, rig.Sessions.Count()));

        await client.StartSessionWithAuth(PasswordCheck.Password);
        Assert.Equal(SessionReady, client.Status);
    }

    [Fact]
    public async Task A_connection_that_opens_too_late_does_not_disturb_the_next_attempt()
    {
        using var rig = new TcpRig();
        var client = (LateClient)rig.NewClient(create: configuration => new LateClient(configuration));
        client.OnFirstConnection = () => client.OpenConnectionAsync(rig.Endpoint).Wait(Eventually.Timeout);

        await Assert.ThrowsAnyAsync<Exception>(() => client.OpenConnectionAsync(rig.Endpoint));

        await client.StartSessionWithAuth(PasswordCheck.Password);
        Assert.Equal(2, await client.Session!.ExecuteAsync<int, int>(7, 1));
    }

    [Fact]
    public async Task The_client_certificate_callback_is_called_even_if_the_TLS_options_contain_no_target_host()
    {
        string? requestedHost = null;
        using var rig = new TcpRig(Chain.InsideTls);
        RpcTcpClient client = rig.NewClient(configuration => configuration.Tls!.LocalCertificateSelectionCallback = (_, host, _, _, _) =>
        {
            requestedHost = host;
            return null!;
        });

        await rig.LogInAsync(client);
        Assert.Equal("localhost", requestedHost);
    }

    [Fact]
    public async Task A_push_right_after_the_login_response_reaches_the_new_session()
    {
        using var rig = new TcpRig();
        using TcpListener listener = Listen();
        RpcTcpClient client = rig.NewClient();
        await client.OpenConnectionAsync((IPEndPoint)listener.LocalEndpoint);
        using var server = new RawPeer(await listener.AcceptSocketAsync());

        Task login = client.StartSessionWithAuth(null);
        await server.ReadBodyAsync();
        var push = new RemotingRequest { MethodKey = "Note", HasArgument = true, Argument = "early" };
        await server.SendAsync([.. Frame(Written(new AuthenticationResponse().WriteTo)), .. Frame(Written(push.WriteTo))]);
        await login;

        await Eventually.True(() => ((TestSession)client.Session!).Notes.Contains("early"));
    }

    [Theory]
    [InlineData(Chain.Aes128)]
    [InlineData(Chain.Udp)]
    public async Task Events_and_pushes_arrive_on_the_configured_main_thread_without_loss(Chain chain)
    {
        using var main = new MainThread();
        using RpcRig rig = RpcRig.Over(chain, configuration =>
        {
            PeerConfiguration network = (configuration as RpcUdpConfigurationServer)?.UdpConfiguration
                ?? (PeerConfiguration)((RpcTcpConfigurationServer)configuration).TcpConfiguration;
            network.SetSynchronizationContext(main);
            network.ContextSynchronizationMode = ContextSynchronizationMode.Post;
        });
        RpcClient client = rig.NewClient(configuration =>
        {
            configuration.SetSynchronizationContext(main);
            configuration.ContextSynchronizationMode = ContextSynchronizationMode.Post;
            configuration.OrderedExecution = true;
        });
        ConcurrentQueue<SynchronizationContext?> contexts = new();
        client.OnStatusChangedEvent += _ => contexts.Enqueue(SynchronizationContext.Current);

        TestSession session = await rig.LogInAsync(client);
        await Task.WhenAll(rig.ServerSession.ExecuteAsync("NoteSlowly", 1), rig.ServerSession.ExecuteAsync("NoteContext"));

        Assert.Equal([1, main], session.Notes);
        Assert.Equal([main, main, main], contexts);
    }

    [Fact]
    public async Task A_session_survives_if_the_event_for_its_opened_connection_arrives_late()
    {
        using var main = new MainThread();
        using var busy = new ManualResetEventSlim();
        using var rig = new UdpRig(Chain.Plain);
        RpcUdpClient client = rig.NewClient(configuration =>
        {
            configuration.UdpConfiguration.SetSynchronizationContext(main);
            configuration.UdpConfiguration.ContextSynchronizationMode = ContextSynchronizationMode.Post;
        });
        main.Post(_ => busy.Wait(), null);
        await client.OpenConnectionAsync(rig.Endpoint);
        await client.StartSessionNoAuth();

        busy.Set();
        var upToDate = new TaskCompletionSource();
        main.Post(_ => upToDate.SetResult(), null);
        await upToDate.Task;
        Assert.Equal(RpcClientStatus.SessionReady, client.Status);
        Assert.NotNull(client.Session);
    }

    [Theory]
    [InlineData(Chain.Aes128, false, "HandshakeTimeout exceeded")]
    [InlineData(Chain.Plain, false, "HandshakeTimeout exceeded")]
    [InlineData(Chain.InsideTls, true, "Operation timed out")]
    [InlineData(Chain.Udp, false, "HandshakeTimeout exceeded")]
    public async Task A_connection_attempt_times_out_if_the_server_ignores_the_handshake(Chain chain, bool beforeHandshake, string text)
    {
        using RpcRig rig = RpcRig.Over(chain);
        using var server = new SilentServer(chain);
        RpcClient client = rig.NewClient(configuration =>
        {
            configuration.HandshakeTimeout = 10_000;
            if (configuration is RpcTcpConfigurationClient tcp) tcp.DefaultOpenTimeout = beforeHandshake ? 5000 : -1;
        });
        async Task OpenAsync()
        {
            await client.OpenConnectionAsync(server.Endpoint);
            await client.StartSessionWithAuth(null);
        }

        Task opening = OpenAsync();
        await rig.AdvanceTimeUntil(() => opening.IsCompleted);
        Assert.Equal(text, (await Assert.ThrowsAsync<TimeoutException>(() => opening)).Message);
        await Eventually.True(() => client.Status == Disconnected);
    }

    [Theory]
    [InlineData(Chain.Aes128)]
    [InlineData(Chain.Udp)]
    public async Task Closing_the_client_cancels_a_pending_connection_attempt(Chain chain)
    {
        using RpcRig rig = RpcRig.Over(chain);
        using var server = new SilentServer(chain);
        RpcClient client = rig.NewClient();
        Task opening = client.OpenConnectionAsync(server.Endpoint);
        await rig.Log.WaitForAsync("secure handshake request sent!");

        await rig.CloseAsync(client);
        await rig.LogInAsync(client);

        Assert.Equal("Middleware initialization cancelled", (await Assert.ThrowsAsync<OperationCanceledException>(() => opening)).Message);
        Assert.Equal(SessionReady, client.Status);
    }

    [Theory]
    [InlineData("localhost", false)] // the client does not trust the issuer of the certificate
    [InlineData("127.0.0.1", true)] // the certificate was issued for another name
    public async Task An_invalid_certificate_is_rejected(string host, bool trusted)
    {
        using var rig = new TcpRig(Chain.InsideTls);
        RpcTcpClient client = rig.NewClient(configuration => configuration.Tls = trusted ? Certificates.Client : new());

        await Assert.ThrowsAsync<AuthenticationException>(() => client.OpenConnectionAsync(host, rig.Endpoint.Port));
        Assert.Equal(Disconnected, client.Status);
    }

    [Fact]
    public async Task A_thousand_connections_can_be_open_and_in_use_at_once()
    {
        using var rig = new TcpRig(Chain.Aes128, configuration => configuration.LogManager = LogManager.Dummy);
        var poller = new Poller();
        List<TestSession> sessions = [];
        for (int i = 0; i < 1000; i++)
        {
            RpcTcpClient client = rig.NewClient(settings => (settings.SharedPoller, settings.LogManager) = (poller, LogManager.Dummy));
            sessions.Add(await rig.LogInAsync(client).WaitAsync(Eventually.Timeout));
        }

        int[] answers = await Task.WhenAll(sessions.Select((session, i) => session.ExecuteAsync<int, int>("Echo", i)));
        Assert.Equal(Enumerable.Range(0, 1000), answers);
    }

    [Fact]
    public void A_configuration_that_a_server_already_uses_can_be_neither_changed_nor_used_by_another_server()
    {
        using var rig = new TcpRig();
        RpcTcpConfigurationServer used = rig.Server.Configuration;

        Assert.Equal("RpcConfiguration already locked", Assert.Throws<InvalidOperationException>(() => new RpcTcpServer(used)).Message);
        Assert.All((Action[])[() => used.OrderedExecution = true, () => used.NoDelay = false, used.CaptureSynchronizationContext],
            change => Assert.Equal("Configuration is locked in read only mode", Assert.Throws<InvalidOperationException>(change).Message));
    }

    private static TcpListener Listen()
    {
        var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return listener;
    }

    /// <summary>Accepts every connection but never responds to a login or call.</summary>
    private sealed class SilentServer : IDisposable
    {
        private readonly TcpListener? listener;
        private readonly UdpServer? server;

        public SilentServer(Chain chain)
        {
            if (chain == Chain.Udp)
            {
                server = new UdpServer(new UdpConfigurationServer());
                server.Start();
                server.Listen("127.0.0.1", 0);
            }
            else
            {
                listener = Listen();
            }
        }

        public IPEndPoint Endpoint => server?.LocalEndpoint ?? (IPEndPoint)listener!.LocalEndpoint;

        public void Dispose()
        {
            listener?.Dispose();
            server?.Shutdown();
        }
    }

    private sealed class MainThread : SynchronizationContext, IDisposable
    {
        private readonly BlockingCollection<Action> posted = [];

        public MainThread() => new Thread(Run) { IsBackground = true }.Start();

        public override void Post(SendOrPostCallback d, object? state) => posted.Add(() => d(state));

        public void Dispose() => posted.CompleteAdding();

        private void Run()
        {
            SetSynchronizationContext(this);
            foreach (Action action in posted.GetConsumingEnumerable())
                action();
        }
    }

    /// <summary>
    /// A client whose first connection attempt is cancelled after the connection has opened, but before the client reports it.
    /// </summary>
    private sealed class LateClient(RpcTcpConfigurationClient configuration) : RpcTcpClient(configuration)
    {
        public Action? OnFirstConnection { get; set; }

        protected override RpcTcpConnection CreateConnection()
        {
            RpcTcpConnection connection = base.CreateConnection();
            if (OnFirstConnection is { } next)
            {
                OnFirstConnection = null;
                Close();
                next();
            }
            return connection;
        }
    }
}
