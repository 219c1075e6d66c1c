using Zelkor.Proto.Data;

namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>A player's stored record, read-only.</summary>
public interface IReadOnlyPlayer : IReadOnlyDynamicDataModel
{
    long Id { get; }

    DateTime Created { get; }

    /// <summary>The time at which the record was saved, or created if it has never been saved.</summary>
    DateTime LastUpdate { get; }

    ClientInfo ClientInfo { get; }

    string Nickname { get; }

    string? Email { get; }

    /// <summary>The version of the object data, or 0.0 if none has been stored yet.</summary>
    Version DataVersion { get; }

    /// <summary>The player's public profiles by type.</summary>
    IReadOnlyDictionary<int, IPlayerPublicProfile> PublicProfiles { get; }

    IReadOnlyDictionary<PlayerServiceType, IServiceAccountBinding> ServiceAccountBindings { get; }

    /// <summary>The results of finished realtime rooms that the game has not processed yet.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    IReadOnlyList<IPlayerGameRoomResult> GameRoomResultsUnconsumed { get; }
}
