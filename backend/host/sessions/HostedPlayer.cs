using Cinderlot.Host.Records;
using Google.Protobuf;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Backend;

namespace Cinderlot.Host.Sessions;

/// <summary>The record of a player who is logged in.</summary>
internal sealed class HostedPlayer(PlayerRow row, Credentials credentials, ClientInfo clientInfo, Stores stores, TimeProvider time)
    : ObjectData(row.Data), IPlayer
{
    private const int MaxEmailLength = 254;

    private readonly Dictionary<int, IPlayerPublicProfile> profiles = LoadProfiles(row.Id, stores);

    private bool hasRolledBack = row.ReplacesRefused;
    private volatile bool released;
    private volatile Action? keepTimedOutSave;

    public long Id { get; } = row.Id;

    public DateTime Created { get; } = row.Created;

    public DateTime LastUpdate { get; private set; } = row.LastUpdate;

    public ClientInfo ClientInfo => clientInfo;

    public string Nickname { get; set => field = value ?? throw new ArgumentNullException(nameof(value)); } = row.Nickname;

    public string? Email
    {
        get;
        set => field = value?.Length > MaxEmailLength ? throw new ArgumentException("The address is too long", nameof(value)) : value;
    } = row.Email;

    public Version DataVersion { get; set => field = value ?? throw new ArgumentNullException(nameof(value)); } = row.DataVersion;

    public IReadOnlyDictionary<int, IPlayerPublicProfile> PublicProfiles => profiles;

    // The sign-ins are loaded at each access, because another player may take over one of them during this session.
    public IReadOnlyDictionary<PlayerServiceType, IServiceAccountBinding> ServiceAccountBindings =>
        stores.Bindings.Load(Id).ToDictionary(binding => binding.ServiceType, IServiceAccountBinding (binding) => binding);

    public IReadOnlyList<IPlayerGameRoomResult> GameRoomResultsUnconsumed => [];

    public void WriteObjectData<T>(T message) where T : IMessage => Bytes = message.ToByteArray();

    public void ClearObjectData() => Bytes = null;

    public Task SaveAsync() => SaveAsync(profile: null);

    public async Task SaveAsync<T>(PlayerPublicProfileChange<T> change) where T : IMessage
    {
        var profile = new PlayerPublicProfile(Id, change.ProfileType, change.Index.IndexInt, change.ObjectData.ToByteArray());
        await SaveAsync(profile);
        profiles[change.ProfileType] = profile;
    }

    public Task<IPlayerPublicProfile> UpdatePublicProfileAsync<T>(PlayerPublicProfileChange<T> change) where T : IMessage =>
        PublishAsync(change.ProfileType, change.Index, change.ObjectData.ToByteArray());

    public Task<IPlayerPublicProfile> UpdatePublicProfileAsync(PlayerPublicProfileChange change) =>
        PublishAsync(change.ProfileType, change.Index, data: null);

    public async Task<bool> TryRollBackAsync(Func<Task<bool>> tryStart)
    {
        PlayerRow present = GetRow(LastUpdate);
        PlayerRow started = present;
        try
        {
            foreach (PlayerRow earlier in stores.Players.LoadOlder(present))
            {
                Use(earlier);
                if (!await tryStart()) continue;

                started = earlier;
                hasRolledBack = earlier.ReplacesRefused;
                stores.Players.CountRollback();
                return true;
            }

            return false;
        }
        finally
        {
            Use(started);
        }

        void Use(PlayerRow record) => (Bytes, DataVersion, LastUpdate) = (record.Data, record.DataVersion, record.LastUpdate);
    }

    public async Task<bool> TryRenameAsync(string nickname)
    {
        if (!await stores.Accounts.TryClaimNicknameAsync(Id, nickname)) return false;

        Nickname = nickname;
        return true;
    }

    public async Task DeletePublicProfileAsync(IPlayerPublicProfile profile)
    {
        if (profile.PlayerId != Id) throw new ArgumentException("The profile is another player's", nameof(profile));

        CheckNotReleased();
        await stores.Profiles.DeleteAsync(Id, profile.ProfileType);
        profiles.Remove(profile.ProfileType);
    }

    public Task<IBindingServiceAccountResult> BindServiceAccount(ServiceCredentials serviceCredentials, bool overwrite) =>
        stores.Bindings.BindAsync(credentials, serviceCredentials, overwrite);

    public Task<IUnbindingServiceAccountResult> UnbindServiceAccount(PlayerServiceType serviceType) =>
        stores.Bindings.UnbindAsync(credentials, serviceType);

    /// <summary>
    /// Ends this session's access to the record, because another session may now change it. If the disk has not confirmed the last save
    /// yet, its data stays in memory for the next session.
    /// </summary>
    public void Release()
    {
        released = true;
        keepTimedOutSave?.Invoke();
    }

    private static Dictionary<int, IPlayerPublicProfile> LoadProfiles(long playerId, Stores stores)
    {
        var found = stores.Profiles.Load(playerId).ToDictionary(profile => profile.ProfileType, IPlayerPublicProfile (profile) => profile);
        if (stores.Players.FindUnsavedProfile(playerId) is { } newer) found[newer.ProfileType] = newer;
        return found;
    }

    private PlayerRow GetRow(DateTime saved) => new(Id, Nickname, Email, Created, saved, DataVersion, Bytes);

    private async Task SaveAsync(PlayerPublicProfile? profile)
    {
        DateTime now = time.GetUtcNow().UtcDateTime;
        PlayerRow record = GetRow(now) with { ReplacesRefused = hasRolledBack };
        keepTimedOutSave = () => stores.Players.KeepTimedOut(record, profile);
        try
        {
            await stores.Players.SaveAsync(record, CheckNotReleased, profile);
        }
        finally
        {
            keepTimedOutSave = null;
        }

        hasRolledBack = false;
        LastUpdate = now;
    }

    private async Task<IPlayerPublicProfile> PublishAsync(int type, IndexCollection index, byte[]? data)
    {
        CheckNotReleased();
        return profiles[type] = await stores.Profiles.PublishAsync(Id, type, index.IndexInt, data);
    }

    private void CheckNotReleased() => ObjectDisposedException.ThrowIf(released, this);
}
