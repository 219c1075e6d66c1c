using System.Threading.Channels;
using Brassfold.Cinderlot.Lib.Remoting;
using Brassfold.Cinderlot.Lib.Remoting.Messages;
using Brassfold.Cinderlot.Model;
using Cinderlot.Tests.Support;
using Tarnel.Rpc;
using Zelkor.ZelkorLib.Backend;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Attributes;
using Zelkor.ZelkorLib.Data.Factories;

[assembly: ResolveMessagesFromAssemblies(typeof(Brassfold.Cinderlot.Lib.AssemblyProvider))]

namespace Cinderlot.Host.Tests;

/// <summary>
/// The smallest client session that can play the real game. It ignores the pushes that these tests cause, except for the responses to promo
/// codes.
/// </summary>
internal sealed class GameClientSession(SessionCreationContext context) : BackendSessionClient(context)
{
    private readonly Channel<PromocodeResponseStatus> promocodes = Channel.CreateUnbounded<PromocodeResponseStatus>();

    public static BackendConfigurationClient Configure()
    {
        BackendConfigurationClient configuration = HostClient.Configure();
        configuration.SessionFactory = new Factory();
        return configuration;
    }

    public Task<PlayerInitData> SnapshotAsync() => ExecuteAsync<PlayerInitData>(nameof(Calls.GetInitializePlayerData));

    public async Task<PromocodeResponseStatus> ApplyAsync(string promocode)
    {
        await ExecuteAsync(nameof(Calls.ApplyPromocode), promocode);
        return await promocodes.Reader.ReadAsync();
    }

    [RemotingMethod]
    private void ApplyPromocodeResponse(ApplyPromocodeResponse push) =>
        promocodes.Writer.TryWrite((PromocodeResponseStatus)push.ApplyingStatus);

    [RemotingMethod]
    private void UpdateQuests(object push) => CheckSessionValid();

    [RemotingMethod]
    private void DailyQuestsChanges(object push) => CheckSessionValid();

    [RemotingMethod]
    private void UpdateSeasonResponse(object push) => CheckSessionValid();

    [RemotingMethod]
    private void ArenaBattleEndResult(object push) => CheckSessionValid();

    private sealed class Factory : IClientSessionFactory
    {
        public Task<BackendSessionClient> CreateSession(SessionCreationContext context) =>
            Task.FromResult<BackendSessionClient>(new GameClientSession(context));
    }
}
