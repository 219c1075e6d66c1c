using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Loading;
using Brassfold.Common.Model.Account;
using Brassfold.Common.Model.Assets;
using Brassfold.Common.Model.Connection;
using Brassfold.Common.Model.Loading;
using Microsoft.Extensions.Time.Testing;
using NSubstitute;
using Tarnel.Rpc.Net.Tcp;

namespace Cinderlot.Client.Model.Tests.Loading;

public sealed class GameLoaderTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_successful_reconnect_or_reload_resets_the_delay_before_the_next_reconnect(bool byReload)
    {
        var clock = new FakeTimeProvider();
        var connection = Substitute.For<IConnectionManager>();
        var client = Substitute.For<IClient>();
        client.Status.Returns(RpcClientStatus.SessionReady);
        client.IsSessionExist.Returns(true);
        client.Session.GetInitializePlayerData().Returns(new PlayerInitializtionInfo(StartScene.Downtown));
        var accounts = Substitute.For<IAccountManager>();
        accounts.Account.Exist.Returns(true);
        var steps = new TaskProvider(
            Substitute.For<IStorage>(), connection, accounts, client, Substitute.For<IAssetProviderLoader>(),
            Substitute.For<ISceneManager>(), new LoadingProgressModel());
        var loader = new GameLoader(steps, Substitute.For<IPrivacyPolicyModelInternal>(), directory: null!, clock);

        connection.ConnectAsync(null).ReturnsForAnyArgs(Task.FromException<ConnectionInfo>(new IOException()));
        for (int attempt = 0; attempt < 4; attempt++) await Assert.ThrowsAsync<IOException>(() => ReconnectAfterAsync(seconds: 5));
        connection.ConnectAsync(null).ReturnsForAnyArgs(new ConnectionInfo(false, null));
        await (byReload ? loader.LoadAsync() : ReconnectAfterAsync(seconds: 5));

        await ReconnectAfterAsync(seconds: 0.3);

        Task ReconnectAfterAsync(double seconds)
        {
            Task run = loader.ReconnectAsync();
            clock.Advance(TimeSpan.FromSeconds(seconds));
            return run.WaitAsync(TimeSpan.FromMinutes(1));
        }
    }
}
