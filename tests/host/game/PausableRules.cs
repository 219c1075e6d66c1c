using Brassfold.Cinderlot.Lib;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Backend;
using Zelkor.ZelkorLib.Data.Factories;
using Zelkor.ZelkorLib.Data.Storage;
using Zelkor.ZelkorLib.Logging;

namespace Cinderlot.Host.Tests;

/// <summary>The real rules of the game. A test can pause a session when it searches for profiles.</summary>
internal sealed class PausableRules : IBackendServerFactory
{
    private readonly ServerSessionFactory rules = new();

    /// <summary>Runs before each profile search.</summary>
    public Func<Task> OnSearch { get; set; } = () => Task.CompletedTask;

    public Task Init(IStorage storage, IUserLogger logger) => rules.Init(storage, logger);

    public Task<BackendSessionServer> CreateSession(SessionCreationContextServer context) => rules.CreateSession(
        new(context.PlayerId, context.RpcSession, context.Logger, context.UserLogger, new Layer(context.DataLayer, this), null)
        {
            Time = context.Time,
        });

    private sealed class Layer(IDataLayer real, PausableRules rules) : IDataLayer
    {
        public IPlayer Player => real.Player;

        public ClientInfo ClientInfo => real.ClientInfo;

        public string ClientIpAddress => real.ClientIpAddress;

        public async Task<IPlayerPublicProfile[]> GetPublicProfilesAsync(ProfileSearchCriteria criteria)
        {
            await rules.OnSearch();
            return await real.GetPublicProfilesAsync(criteria);
        }

        public Task<int> GetPublicProfilesCountAsync(ProfileCountSearchCriteria criteria) => real.GetPublicProfilesCountAsync(criteria);

        public SendAnalyticsEventResult SendAnalytics(AnalyticsEvent analyticsEvent) => real.SendAnalytics(analyticsEvent);

        public ValueTask DisposeAsync() => ValueTask.CompletedTask;
    }
}
