using Zelkor.Proto.Data;

namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>A player's record, to be read only.</summary>
public interface IReadOnlyPlayer : IReadOnlyDynamicDataModel
{
    long Id { get; }

    DateTime Created { get; }

    /// <summary>The time of the last save.</summary>
    DateTime LastUpdate { get; }

    ClientInfo ClientInfo { get; }

    string Nickname { get; }

    string? Email { get; }

    /// <summary>The version of the object data; 0.0 until one was stored.</summary>
    Version DataVersion { get; }

    /// <summary>The player's published profiles by their type.</summary>
    IReadOnlyDictionary<int, IPlayerPublicProfile> PublicProfiles { get; }

    IReadOnlyDictionary<PlayerServiceType, IServiceAccountBinding> ServiceAccountBindings { get; }

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    IReadOnlyList<IPlayerGameRoomResult> GameRoomResultsUnconsumed { get; }
}
