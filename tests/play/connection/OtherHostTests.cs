using Brassfold.Cinderlot.Model.Client;
using Cinderlot.Host;
using Cinderlot.Tests.Support;
using Tarnel.Logging;
using Zelkor.ZelkorLib.Backend;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Factories;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>Tests the client's session on a simpler host that does not return every result and sends a push without content.</summary>
public sealed class OtherHostTests
{
    [Fact]
    public async Task The_client_accepts_a_new_player_name_even_if_the_host_returns_no_result()
    {
        using var folder = new HostFolder();
        var settings = new HostSettings
        {
            Data = folder.Data,
            GameFiles = folder.GameFiles,
            RpcAddress = "127.0.0.1:0",
            WebAddress = "127.0.0.1:0",
        };
        var rules = new NotebookRules();
        await using LocalBackend host = await LocalBackend.StartAsync(settings, rules, TimeProvider.System, LogManager.Dummy);
        BackendConfigurationClient configuration = HostClient.Configure();
        configuration.SessionFactory = new Factory();
        using HostClient client = await (await HostClient.ConnectAsync(host.RpcEndPoint, configuration)).PlayAsync();

        await Assert.Single(rules.Sessions.Values).Send(nameof(Pushes.EvacuateForAdsResult));

        SynchronizationContext.SetSynchronizationContext(new SynchronizationContext()); // replaces the game's main thread
        Assert.True(await client.GetSession<ClientSession>()!.RenamePlayer("Rust_7").WaitAsync(TimeSpan.FromMinutes(2)));
    }

    private sealed class Factory : IClientSessionFactory
    {
        public Task<BackendSessionClient> CreateSession(SessionCreationContext context) =>
            Task.FromResult<BackendSessionClient>(new ClientSession(context, models: null!));
    }
}
