/*
 * Acts as both the player and his data layer while TestLogin builds a ServerSession, so the login
 * depends on the tables and not on stored data. Members that only read return fixed or empty
 * values, and the settable ones keep their value in memory. Profile queries, writes, saving and
 * account binding throw instead, and TestLogin reports an exception that reaches it as a failed
 * login.
 */
using Google.Protobuf;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Backend;

namespace Brassfold.Cinderlot.Lib;

/// <summary>A new player for the test login. He has no record, meets no other players and cannot be saved.</summary>
internal sealed class TestLoginPlayer() : ObjectData(bytes: null), IPlayer, IDataLayer
{
    public long Id => 1;
    public DateTime Created => DateTime.UnixEpoch;
    public DateTime LastUpdate => DateTime.UnixEpoch;
    public ClientInfo ClientInfo => new("", "", new Version(0, 0), Platform.Unknown);
    public string ClientIpAddress => "";
    public string Nickname { get; set; } = "";
    public string? Email { get; set; }
    public Version DataVersion { get; set; } = new(0, 0);
    public IReadOnlyDictionary<int, IPlayerPublicProfile> PublicProfiles { get; } = new Dictionary<int, IPlayerPublicProfile>();
    public IReadOnlyList<IPlayerGameRoomResult> GameRoomResultsUnconsumed => [];
    /// <summary>
    /// One object fills both roles, so the data layer returns itself as the player.
    /// </summary>
    public IPlayer Player => this;

    public IReadOnlyDictionary<PlayerServiceType, IServiceAccountBinding> ServiceAccountBindings { get; } =
        new Dictionary<PlayerServiceType, IServiceAccountBinding>();

    /// <summary>
    /// Drops the event and returns normally, so analytics sent during the login cannot end the
    /// test.
    /// </summary>
    public SendAnalyticsEventResult SendAnalytics(AnalyticsEvent analyticsEvent) => new(true);
    /// <summary>
    /// Throws during the call itself, before a task exists, so even a caller that does not await
    /// gets the exception.
    /// </summary>
    public Task<IPlayerPublicProfile[]> GetPublicProfilesAsync(ProfileSearchCriteria criteria) => throw NotAtFirstLogin();
    public Task<int> GetPublicProfilesCountAsync(ProfileCountSearchCriteria criteria) => throw NotAtFirstLogin();
    public void WriteObjectData<T>(T message) where T : IMessage => throw NotAtFirstLogin();
    public void ClearObjectData() => throw NotAtFirstLogin();
    public Task SaveAsync() => throw NotAtFirstLogin();

    public Task<IPlayerPublicProfile> UpdatePublicProfileAsync<T>(PlayerPublicProfileChange<T> change) where T : IMessage =>
        throw NotAtFirstLogin();

    public Task<IPlayerPublicProfile> UpdatePublicProfileAsync(PlayerPublicProfileChange change) => throw NotAtFirstLogin();
    public Task DeletePublicProfileAsync(IPlayerPublicProfile profile) => throw NotAtFirstLogin();

    public Task<IBindingServiceAccountResult> BindServiceAccount(ServiceCredentials serviceCredentials, bool overwrite) =>
        throw NotAtFirstLogin();

    public Task<IUnbindingServiceAccountResult> UnbindServiceAccount(PlayerServiceType serviceType) => throw NotAtFirstLogin();
    public ValueTask DisposeAsync() => ValueTask.CompletedTask;

    /// <summary>
    /// Returns the exception rather than throwing it, so that members of any return type can use it
    /// in a throw expression.
    /// </summary>
    private static NotSupportedException NotAtFirstLogin() => new("This is not available during a test login");
}
