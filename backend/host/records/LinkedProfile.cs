using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Backend;

namespace Cinderlot.Host.Records;

/// <summary>A public profile found by a search, together with its owner.</summary>
internal sealed class LinkedProfile(PlayerPublicProfile profile, IReadOnlyPlayer owner)
    : PlayerPublicProfile(profile.PlayerId, profile.ProfileType, profile.Index.ReadOnlyIndexInt, profile.Bytes), IPlayerPublicProfileLinked
{
    public IReadOnlyPlayer Player => owner;
}

/// <summary>The data of a player that other players may see. It does not contain the save, e-mail address, device or sign-ins.</summary>
internal sealed class ProfileOwner(PlayerRow row) : ObjectData(bytes: null), IReadOnlyPlayer
{
    public long Id => row.Id;

    public DateTime Created => row.Created;

    public DateTime LastUpdate => row.LastUpdate;

    public ClientInfo ClientInfo => new("", "", new Version(0, 0), Platform.Unknown);

    public string Nickname => row.Nickname;

    public string? Email => null;

    public Version DataVersion => row.DataVersion;

    public IReadOnlyDictionary<int, IPlayerPublicProfile> PublicProfiles => new Dictionary<int, IPlayerPublicProfile>();

    public IReadOnlyDictionary<PlayerServiceType, IServiceAccountBinding> ServiceAccountBindings =>
        new Dictionary<PlayerServiceType, IServiceAccountBinding>();

    public IReadOnlyList<IPlayerGameRoomResult> GameRoomResultsUnconsumed => [];
}
