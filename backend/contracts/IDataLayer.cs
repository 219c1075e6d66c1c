namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>What the host offers to one player's server session.</summary>
public interface IDataLayer : IAsyncDisposable
{
    /// <summary>The same object for the whole life of the session.</summary>
    IPlayer Player { get; }

    ClientInfo ClientInfo { get; }

    /// <summary>Empty when unknown.</summary>
    string ClientIpAddress { get; }

    /// <summary>The matching profiles, the searcher's own among them; ties are ordered by player id, so pages never overlap.</summary>
    Task<IPlayerPublicProfile[]> GetPublicProfilesAsync(ProfileSearchCriteria criteria);

    Task<int> GetPublicProfilesCountAsync(ProfileCountSearchCriteria criteria);

    /// <summary>Returns at once and never throws.</summary>
    SendAnalyticsEventResult SendAnalytics(AnalyticsEvent analyticsEvent);
}
