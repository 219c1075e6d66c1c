namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>The services that the host offers to one player's server session.</summary>
public interface IDataLayer : IAsyncDisposable
{
    /// <summary>The record of the session's player. This is the same object during the whole session.</summary>
    IPlayer Player { get; }

    ClientInfo ClientInfo { get; }

    /// <summary>The IP address of the player's client, or an empty text if it is unknown.</summary>
    string ClientIpAddress { get; }

    /// <summary>
    /// Returns the public profiles that meet the criteria. The searching player's own profile can be one of them. Profiles with equal sort
    /// keys are ordered by player id, so that pages do not overlap while the profiles stay the same.
    /// </summary>
    Task<IPlayerPublicProfile[]> GetPublicProfilesAsync(ProfileSearchCriteria criteria);

    Task<int> GetPublicProfilesCountAsync(ProfileCountSearchCriteria criteria);

    /// <summary>Queues an event for storage. Returns immediately and never throws.</summary>
    SendAnalyticsEventResult SendAnalytics(AnalyticsEvent analyticsEvent);
}
