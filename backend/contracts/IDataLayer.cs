namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>The services that the host offers to one player's server session.</summary>
public interface IDataLayer : IAsyncDisposable
{
    /// <summary>Always returns the same object during a session.</summary>
    IPlayer Player { get; }

    ClientInfo ClientInfo { get; }

    /// <summary>Empty if the address is unknown.</summary>
    string ClientIpAddress { get; }

    /// <summary>
    /// Returns the matching profiles, including the searching player's own. Equal profiles are sorted by player id, so pages never overlap.
    /// </summary>
    Task<IPlayerPublicProfile[]> GetPublicProfilesAsync(ProfileSearchCriteria criteria);

    Task<int> GetPublicProfilesCountAsync(ProfileCountSearchCriteria criteria);

    /// <summary>Returns immediately and never throws.</summary>
    SendAnalyticsEventResult SendAnalytics(AnalyticsEvent analyticsEvent);
}
