using Cinderlot.Host.Records;
using Tarnel.Networking;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Backend;

namespace Cinderlot.Host.Sessions;

/// <summary>Gives the session of one player access to the stored data.</summary>
internal sealed class DataLayer(HostedPlayer player, string clientIpAddress, Stores stores, TimeProvider clock) : IDataLayer
{
    /// <summary>The clock of the session and its saves.</summary>
    public TimeProvider Clock => clock;

    public IPlayer Player => player;

    public ClientInfo ClientInfo => player.ClientInfo;

    public string ClientIpAddress => clientIpAddress;

    public Task<IPlayerPublicProfile[]> GetPublicProfilesAsync(ProfileSearchCriteria criteria) =>
        Task.Run(() => stores.Profiles.Search(criteria));

    public Task<int> GetPublicProfilesCountAsync(ProfileCountSearchCriteria criteria) => Task.Run(() => stores.Profiles.Count(criteria));

    public SendAnalyticsEventResult SendAnalytics(AnalyticsEvent analyticsEvent) =>
        stores.Analytics.Add(player.Id, ClientSubnet.Of(clientIpAddress), analyticsEvent);

    public ValueTask DisposeAsync()
    {
        player.Release();
        return ValueTask.CompletedTask;
    }
}
