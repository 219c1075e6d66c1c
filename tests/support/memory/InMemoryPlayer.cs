/*
 * Keeps a player's current state apart from the last saved state, so that tests can see which
 * changes survive a new login. Sessions change the current values, SaveAsync copies them to the
 * saved tuple, and DropUnsavedChanges copies them back when the host logs the player in. Public
 * profiles and account bindings are not part of this tuple: they change at once and outlast a
 * login without a save. Binding an account also looks at the other players of the host, because it
 * can take the account away from one of them.
 */
using Google.Protobuf;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Backend;
using static Zelkor.Proto.Data.ServiceAccountBindingStatus;
using static Zelkor.Proto.Data.ServiceAccountUnbindingStatus;

namespace Cinderlot.Tests.Support;

/// <summary>
/// A player's record in an <see cref="InMemoryHost"/>. As on the real host, changes are lost at the next login unless they were saved.
/// </summary>
public sealed class InMemoryPlayer(InMemoryHost host, long id, string nickname) : ObjectData(bytes: null), IPlayer
{
    private readonly Dictionary<int, IPlayerPublicProfile> profiles = [];
    private readonly Dictionary<PlayerServiceType, IServiceAccountBinding> bindings = [];
    /// <summary>
    /// Before the first save, this holds no record, version 0.0 and the nickname from the
    /// constructor, so a login then resets the player to these values.
    /// </summary>
    private (byte[]? Bytes, Version Version, string Nickname, string? Email) saved = (null, new(0, 0), nickname, null);

    public long Id => id;

    public DateTime Created { get; } = host.Time.GetUtcNow().UtcDateTime;

    /// <summary>
    /// Moves only with a successful save, by the host's clock. Profile searches can sort by it.
    /// </summary>
    public DateTime LastUpdate { get; private set; } = host.Time.GetUtcNow().UtcDateTime;

    public ClientInfo ClientInfo { get; set; } = HostClient.Device;

    public string IpAddress { get; set; } = "127.0.0.1";

    public string Nickname { get; set; } = nickname;

    public string? Email { get; set; }

    public Version DataVersion { get; set; } = new(0, 0);

    public IReadOnlyDictionary<int, IPlayerPublicProfile> PublicProfiles => profiles;

    public IReadOnlyDictionary<PlayerServiceType, IServiceAccountBinding> ServiceAccountBindings => bindings;

    public IReadOnlyList<IPlayerGameRoomResult> GameRoomResultsUnconsumed => [];

    /// <summary>The number of successful saves.</summary>
    public int Saves { get; private set; }

    /// <summary>If this is set, all saves fail with this exception.</summary>
    public Exception? SaveFailure { get; set; }

    /// <summary>If this is set, all updates of public profiles fail with this exception.</summary>
    public Exception? PublishFailure { get; set; }

    /// <summary>Sets the player's saved record, as if an earlier session had saved it.</summary>
    public void Store(IMessage record, Version version)
    {
        // Takes over the current nickname and email, since only the record and the version are
        // given. Neither Saves nor LastUpdate changes.
        saved = (record.ToByteArray(), version, Nickname, Email);
        DropUnsavedChanges();
    }

    /// <summary>
    /// Replaces the array instead of editing it, so the bytes in the saved tuple keep their content
    /// until the next save.
    /// </summary>
    public void WriteObjectData<T>(T message) where T : IMessage => Bytes = message.ToByteArray();

    public void ClearObjectData() => Bytes = null;

    public Task SaveAsync()
    {
        // Returns before anything is changed, so after a failure the next login still restores the
        // previous save.
        if (SaveFailure is not null) return Task.FromException(SaveFailure);

        saved = (Bytes, DataVersion, Nickname, Email);
        LastUpdate = host.Time.GetUtcNow().UtcDateTime;
        Saves++;
        return Task.CompletedTask;
    }

    /// <summary>
    /// Checks both failures first, so that a failing profile update does not leave a saved record
    /// behind. If both are set, SaveFailure is reported.
    /// </summary>
    public Task SaveAsync<T>(PlayerPublicProfileChange<T> change) where T : IMessage =>
        (SaveFailure ?? PublishFailure) is { } failure
            ? Task.FromException(failure)
            : Task.WhenAll(SaveAsync(), UpdatePublicProfileAsync(change));

    public Task<IPlayerPublicProfile> UpdatePublicProfileAsync<T>(PlayerPublicProfileChange<T> change) where T : IMessage =>
        Publish(change.ProfileType, change.Index, change.ObjectData.ToByteArray());

    /// <summary>
    /// This change has no object data, so the new profile takes over the bytes of the existing one,
    /// or null if there is none. Only the index values are replaced.
    /// </summary>
    public Task<IPlayerPublicProfile> UpdatePublicProfileAsync(PlayerPublicProfileChange change) =>
        Publish(change.ProfileType, change.Index, (profiles.GetValueOrDefault(change.ProfileType) as ObjectData)?.Bytes);

    /// <summary>
    /// Also succeeds if there is no profile of this type.
    /// </summary>
    public Task DeletePublicProfileAsync(IPlayerPublicProfile profile) => Task.FromResult(profiles.Remove(profile.ProfileType));

    /// <summary>Accepts every token that is not empty. The token is also the user ID of the external account.</summary>
    public Task<IBindingServiceAccountResult> BindServiceAccount(ServiceCredentials serviceCredentials, bool overwrite) =>
        Task.FromResult<IBindingServiceAccountResult>(
            Bind(new(serviceCredentials.ServiceToken ?? "", serviceCredentials.ServiceType), overwrite));

    public Task<IUnbindingServiceAccountResult> UnbindServiceAccount(PlayerServiceType serviceType) =>
        Task.FromResult<IUnbindingServiceAccountResult>(new UnbindingServiceAccountResult(
            bindings.Remove(serviceType) ? UnbindingSuccess : UnbindingNotfound));

    internal void DropUnsavedChanges() => (Bytes, DataVersion, Nickname, Email) = saved;

    /// <summary>
    /// The order of the checks decides the answer: binding one's own account again succeeds even
    /// without overwrite. If player 1 holds an account and player 2 binds it, the result is
    /// BindingAlreadyBoundToAnotherAccount. With overwrite, player 1 loses it and the result names
    /// 1 as the previous account.
    /// </summary>
    private BindingServiceAccountResult Bind(ServiceAccountBinding binding, bool overwrite)
    {
        InMemoryPlayer? owner = host.Players.FirstOrDefault(player => player.bindings.ContainsValue(binding));
        if (binding.AccountId == "") return new(BindingAccountVerificationFailed);
        if (owner == this) return new(BindingSuccess);
        if (!overwrite && owner is not null) return new(BindingAlreadyBoundToAnotherAccount);
        if (!overwrite && bindings.ContainsKey(binding.ServiceType)) return new(BindingServiceAlreadyBound);

        // Without this removal, two players would hold the same account, and the search above
        // would find only the first.
        owner?.bindings.Remove(binding.ServiceType);
        bindings[binding.ServiceType] = binding;
        return new(BindingSuccess, PreviousBoundAccount: owner?.Id);
    }

    /// <summary>
    /// A player has at most one profile of each type, so publishing again replaces the earlier one.
    /// </summary>
    private Task<IPlayerPublicProfile> Publish(int type, IndexCollection index, byte[]? bytes) => PublishFailure is null
        ? Task.FromResult(profiles[type] = new PlayerPublicProfile(Id, type, index.IndexInt, bytes))
        : Task.FromException<IPlayerPublicProfile>(PublishFailure);
}
