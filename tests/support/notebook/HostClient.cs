using System.Net;
using System.Threading.Channels;
using Tarnel.Rpc;
using Tarnel.Rpc.Net.Tcp;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Backend;
using Zelkor.ZelkorLib.Backend.Events;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Factories;
using Zelkor.ZelkorLib.Service;

namespace Cinderlot.Tests.Support;

/// <summary>
/// A backend client without the game. Its session works with <see cref="NotebookRules"/>, unless the configuration contains another session
/// factory.
/// </summary>
public sealed class HostClient : BackendClient, IDisposable
{
    public static readonly ClientInfo Device = new("Linux", "Test rig", new Version(1, 0, 0), Platform.Unknown);

    // The response timeout in milliseconds. Three minutes are enough even on a busy machine.
    private const int ResponseTimeout = 180_000;

    private readonly TaskCompletionSource<Exception?> closed = new(TaskCreationOptions.RunContinuationsAsynchronously);

    public HostClient(BackendConfigurationClient configuration)
        : base(configuration) => Start();

    /// <summary>Completes when the connection has ended. The result is <see cref="BackendSessionClosedEventArgs.Exception"/>.</summary>
    public Task<Exception?> Closed => closed.Task;

    public Credentials Account { get; private set; }

    public GameSession Game => GetSession<GameSession>() ?? throw new InvalidOperationException("The client is not logged in");

    /// <summary>Returns a configuration that a host with default settings accepts.</summary>
    public static BackendConfigurationClient Configure()
    {
        var configuration = new BackendConfigurationClient
        {
            ProjectCredentials = new(1, null),
            SessionFactory = new Factory(),
            DefaultExecutionTimeout = ResponseTimeout,
            DefaultStartSessionTimeout = ResponseTimeout,
        };
        RpcTcpConfigurationClient connection = configuration.BuildPeerConfiguration();
        connection.HandshakeTimeout = connection.DefaultOpenTimeout = ResponseTimeout;
        return configuration;
    }

    /// <summary>Returns a configuration for a client with its own loopback address. Not supported on macOS.</summary>
    public static BackendConfigurationClient ConfigureFrom(IPAddress address)
    {
        BackendConfigurationClient configuration = Configure();
        configuration.BuildPeerConfiguration().TcpConfiguration.LocalAddress = address;
        return configuration;
    }

    public static async Task<HostClient> ConnectAsync(IPEndPoint host, BackendConfigurationClient? configuration = null)
    {
        var client = new HostClient(configuration ?? Configure());
        try
        {
            await client.OpenConnectionAsync(host);
            return client;
        }
        catch
        {
            client.Dispose();
            throw;
        }
    }

    /// <summary>Logs in to an account. Without one, creates a new account first.</summary>
    public async Task<HostClient> PlayAsync(Credentials? account = null)
    {
        Account = account ?? (await RegisterAsync(new RegisterRequest("Tester", Device))).Credentials;
        StartSessionResponse login = await StartSessionAsync(Account, Device);
        return login.Success ? this : throw new InvalidOperationException($"The login was refused: {login}");
    }

    public Task<string> ReadAsync() => Game.ExecuteAsync<string>("Read");

    public void Dispose() => Shutdown();

    protected override void OnConnectionClosed(BackendSessionClosedEventArgs args) => closed.TrySetResult(args.Exception);

    /// <summary>The client's session. It handles each push with a short delay.</summary>
    public sealed class GameSession(SessionCreationContext context) : BackendSessionClient(context)
    {
        public Channel<int> Numbers { get; } = Channel.CreateUnbounded<int>();

        [RemotingMethod]
        private async Task Counted(Endpoint message)
        {
            await Task.Delay(1);
            Numbers.Writer.TryWrite(message.BackendPort);
        }
    }

    private sealed class Factory : IClientSessionFactory
    {
        public Task<BackendSessionClient> CreateSession(SessionCreationContext context) =>
            Task.FromResult<BackendSessionClient>(new GameSession(context));
    }
}
