using Cinderlot.Host.Records;
using Cinderlot.Tests.Support;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Time.Testing;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Backend;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Exceptions;
using Zelkor.ZelkorLib.Data.Factories;

namespace Cinderlot.Host.Tests;

/// <summary>Gives each test its own host on free ports. The host starts when the test needs it for the first time.</summary>
public abstract class HostTest : IAsyncLifetime
{
    private readonly List<HostClient> clients = [];
    private LocalBackend? host;

    protected HostTest() =>
        Settings = new() { Data = Folder.Data, GameFiles = Folder.GameFiles, RpcAddress = "127.0.0.1:0", WebAddress = "127.0.0.1:0" };

    protected HostFolder Folder { get; } = new();

    protected HostSettings Settings { get; }

    protected NotebookRules Rules { get; } = new();

    protected virtual IBackendServerFactory HostedRules => Rules;

    protected RecordedLog Log { get; } = new();

    protected FakeTimeProvider Time { get; } = new(new DateTimeOffset(2026, 3, 2, 12, 0, 0, TimeSpan.Zero));

    public Task InitializeAsync() => Task.CompletedTask;

    public async Task DisposeAsync()
    {
        clients.ForEach(client => client.Dispose());
        await StopAsync();
        Folder.Dispose();
    }

    protected static async Task<ConnectionErrorReason> ReasonAsync(HostClient client) =>
        Assert.IsType<ServerConnectionCloseException>(await client.Closed).Reason;

    protected async Task<LocalBackend> HostAsync() => host ??= await LocalBackend.StartAsync(Settings, HostedRules, Time, Log.Manager);

    protected async Task StopAsync()
    {
        if (host is not null) await host.DisposeAsync();
        host = null;
    }

    protected async Task<HostClient> ConnectAsync(BackendConfigurationClient? configuration = null)
    {
        var client = new HostClient(configuration ?? HostClient.Configure());
        clients.Add(client);
        await client.OpenConnectionAsync((await HostAsync()).RpcEndPoint);
        return client;
    }

    protected async Task<HostClient> PlayAsync(Credentials? account = null) => await (await ConnectAsync()).PlayAsync(account);

    protected async Task<PlayerLoadStatus> TryLoginAsync(Credentials account) =>
        (await (await ConnectAsync()).StartSessionAsync(account, HostClient.Device)).Status;

    protected NotebookSession SessionOf(HostClient client) => Rules.Sessions[client.Account.Id];

    /// <summary>Opens the host's database as another program would.</summary>
    protected SqliteConnection OpenRecords()
    {
        var records = new SqliteConnection($"Data Source={Path.Combine(Folder.Data, Database.FileName)};Pooling=false");
        records.Open();
        return records;
    }
}
