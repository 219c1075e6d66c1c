using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using Cinderlot.Tests.Support;
using Tarnel.Logging;
using Tarnel.Rpc;
using Tarnel.Rpc.Net;
using Tarnel.Rpc.Net.Tcp;
using Tarnel.Rpc.Payload;
using Tarnel.Util;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Backend;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Messages.Backend;

namespace Cinderlot.Host.Tests;

/// <summary>Tests the backend client with a real host.</summary>
public class ClientTests : HostTest
{
    [Theory]
    [InlineData(1, "wrong")]
    [InlineData(2, "")]
    public async Task A_client_with_a_wrong_project_id_or_token_is_rejected(long id, string token)
    {
        BackendConfigurationClient configuration = HostClient.Configure();
        configuration.ProjectCredentials = new(id, token);
        using var client = new HostClient(configuration);

        var error = await Assert.ThrowsAsync<RemotingException>(
            async () => await client.OpenConnectionAsync((await HostAsync()).RpcEndPoint));

        Assert.Equal((RemotingException.StatusCodeEnum.AccessDenied, RpcClientStatus.Disconnected), (error.StatusCode, client.Status));
    }

    [Fact]
    public async Task A_client_with_an_older_protocol_version_is_rejected()
    {
        RpcTcpConfigurationClient configuration = HostClient.Configure().BuildPeerConfiguration();
        configuration.Serializer = ZelkorSerializer.For(GetType().Assembly);
        configuration.SessionFactory = new InlineSessionFactory(context => new BackendRpcSessionClient(new(), context));
        var client = new RpcTcpClient(configuration);
        client.Start();
        await client.OpenConnectionAsync((await HostAsync()).RpcEndPoint);

        var handshake = new ProtoHandshakeRequest { ProtocolVersion = 17, ProjectCredentials = new() { Id = 1 } };
        var error = await Assert.ThrowsAsync<RemotingException>(() => client.StartSessionWithAuth(handshake));

        client.Shutdown();
        Assert.Equal(RemotingException.StatusCodeEnum.AccessDenied, error.StatusCode);
    }

    [Fact]
    public async Task A_client_that_is_shut_down_while_it_connects_reports_a_closed_connection()
    {
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        for (int attempt = 0; attempt < 20; attempt++)
        {
            var client = new HostClient(HostClient.Configure());
            Task opening = client.OpenConnectionAsync((IPEndPoint)silent.LocalEndpoint);
            using TcpClient accepted = await silent.AcceptTcpClientAsync();

            client.Shutdown();

            var error = await Assert.ThrowsAnyAsync<Exception>(() => opening);
            Assert.True(error is OperationCanceledException or { Message: "Connection reset" }, $"{error}");
        }
    }

    [Fact]
    public async Task A_failed_attempt_to_connect_does_not_close_the_connection_that_an_event_handler_has_opened()
    {
        IPEndPoint address = (await HostAsync()).RpcEndPoint;
        using var client = new HostClient(HostClient.Configure());
        Task? retry = null;
        client.OnStatusChangedEvent += changed =>
        {
            if (changed.Status == RpcClientStatus.Disconnected) retry ??= client.OpenConnectionAsync(address);
        };

        await Assert.ThrowsAnyAsync<Exception>(() => client.OpenConnectionAsync("127.0.0.1", 0));

        await retry!;
        Assert.True((await client.PlayAsync()).IsOpen);
    }

    [Fact]
    public async Task A_request_that_is_not_allowed_in_the_current_connection_state_causes_an_exception()
    {
        BackendConfigurationClient configuration = HostClient.Configure();
        using var client = new HostClient(configuration);
        Assert.Throws<InvalidOperationException>(() => configuration.DefaultExecutionTimeout = 1);
        await RefusedAsync("BackendClient session isn't established", client.GetProjectSettingsAsync);
        await Assert.ThrowsAnyAsync<Exception>(() => client.OpenConnectionAsync("127.0.0.1", 0));

        await client.OpenConnectionAsync((await HostAsync()).RpcEndPoint);
        await RefusedAsync("Session is not started. Method not allowed", client.CloseSessionAsync);
        Assert.False((await client.StartSessionAsync(new Credentials(9, "no"), HostClient.Device)).Success);

        await client.PlayAsync();
        await RefusedAsync("Session already started. Method not allowed", () => client.DeleteAccount(client.Account));

        static async Task RefusedAsync(string text, Func<Task> request) =>
            Assert.Equal(text, (await Assert.ThrowsAsync<InvalidOperationException>(request)).Message);
    }

    [Fact]
    public async Task A_call_that_times_out_ends_the_session()
    {
        HostClient client = await PlayAsync();
        HostClient.GameSession game = client.Game;

        await Assert.ThrowsAsync<RemotingException>(() => game.ExecuteAsync("WriteSlowly", "", ExecutionOptions.Default.WithTimeout(20)));
        SessionOf(client).Resumed.SetResult();

        Assert.Equal(RemotingException.StatusCodeEnum.Timeout, Assert.IsType<RemotingException>(await client.Closed).StatusCode);
        Assert.Equal("Session has encountered errors and got broken", Assert.Throws<RemotingException>(game.CheckSessionValid).Message);
    }

    [Fact]
    public async Task Warnings_of_the_host_and_errors_in_event_handlers_do_not_close_the_connection()
    {
        var log = new RecordedLog();
        BackendConfigurationClient configuration = HostClient.Configure();
        configuration.LogManager = configuration.LogManagerRpc = log.Manager;
        using var client = new HostClient(configuration);
        client.OnConnectionOpenedEvent += _ => throw new InvalidDataException();

        await client.OpenConnectionAsync((await HostAsync()).RpcEndPoint);
        await client.PlayAsync();
        await (await HostAsync()).WarnClientsAsync("storm ahead");
        // Pushes are handled in order, so the push that this call causes comes after the warning.
        await client.Game.ExecuteAsync("Count", 1);
        await client.Game.Numbers.Reader.ReadAsync();

        Assert.StartsWith("Exception on event invocation BackendClientOnConnectionOpenedEvent: ", Assert.Single(log.Errors));
        Assert.Contains((LogSeverity.WARNING, "storm ahead"), log.Lines);
        Assert.DoesNotContain(log.Lines, line => line.Text.Contains(client.Account.Token!));
    }

    [Fact]
    public async Task A_client_learns_why_the_host_has_disconnected_it_even_if_its_main_thread_was_busy()
    {
        var mainThread = new OrderedSynchronizationContext();
        BackendConfigurationClient configuration = HostClient.Configure();
        configuration.BuildPeerConfiguration().SetSynchronizationContext(mainThread);
        HostClient client = await (await ConnectAsync(configuration)).PlayAsync();
        using var frameEnds = new ManualResetEventSlim();
        mainThread.Post(_ => frameEnds.Wait(), null);

        await PlayAsync(client.Account);
        await client.Closed;
        frameEnds.Set();

        Assert.Equal(ConnectionErrorReason.ConnectionErrorAnotherLogin, await ReasonAsync(client));
    }

    [Fact]
    public async Task A_client_timer_runs_even_if_the_game_makes_no_calls()
    {
        var ticked = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        (await PlayAsync()).Game.SetupTimerOneTime(ticked.SetResult, delay: 0);
        await ticked.Task.WaitAsync(TimeSpan.FromMinutes(2));
    }

    [Fact]
    public async Task Only_clients_that_trust_the_certificate_of_the_host_can_connect()
    {
        var certificate = new HostCertificate();
        Settings.Certificate = certificate.WriteTo(Folder);
        BackendConfigurationClient trusting = HostClient.Configure();
        BackendConfigurationClient wary = HostClient.Configure();
        trusting.Tls = certificate.Trust;
        wary.Tls = new SslClientAuthenticationOptions { TargetHost = "localhost" };

        Assert.Equal("", await (await (await ConnectAsync(trusting)).PlayAsync()).ReadAsync());
        await Assert.ThrowsAnyAsync<Exception>(() => ConnectAsync(wary));

        using var web = new HttpClient(new SocketsHttpHandler { SslOptions = certificate.Trust });
        using var answer = await web.GetAsync($"https://localhost:{(await HostAsync()).WebAddress.Port}/api4/files");
        Assert.Equal(System.Net.HttpStatusCode.Forbidden, answer.StatusCode);
    }
}
