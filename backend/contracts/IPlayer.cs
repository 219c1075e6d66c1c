using Google.Protobuf;
using Zelkor.Proto.Data;

namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>The stored record of the session's player.</summary>
/// <remarks>
/// <see cref="SaveAsync()"/> stores changes of object data, version, nickname and e-mail. All other changes are stored immediately.
/// </remarks>
public interface IPlayer : IReadOnlyPlayer, IDynamicDataModel
{
    new string Nickname { get; set; }

    new string? Email { get; set; }

    new Version DataVersion { get; set; }

    /// <summary>Changes the player's nickname. Returns false if names must be unique and another player has this name.</summary>
    Task<bool> TryRenameAsync(string nickname)
    {
        Nickname = nickname;
        return Task.FromResult(true);
    }

    /// <summary>
    /// Replaces the current record, with which the game cannot start, by the newest earlier record with which it can. The next save
    /// keeps the replaced record, but marks it as refused.
    /// </summary>
    /// <param name="tryStart">Returns whether the game has started with the current record.</param>
    /// <returns>False if the game can start with none of the records. The current record is then unchanged.</returns>
    Task<bool> TryRollBackAsync(Func<Task<bool>> tryStart) => Task.FromResult(false);

    /// <summary>Replaces the data and all searchable numbers of a public profile.</summary>
    Task<IPlayerPublicProfile> UpdatePublicProfileAsync<T>(PlayerPublicProfileChange<T> change) where T : IMessage;

    /// <summary>Replaces the searchable numbers of a public profile and keeps its data.</summary>
    Task<IPlayerPublicProfile> UpdatePublicProfileAsync(PlayerPublicProfileChange change);

    /// <summary>Deletes one of the player's public profiles.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    Task DeletePublicProfileAsync(IPlayerPublicProfile profile);

    Task<IBindingServiceAccountResult> BindServiceAccount(ServiceCredentials serviceCredentials, bool overwrite);

    Task<IUnbindingServiceAccountResult> UnbindServiceAccount(PlayerServiceType serviceType);

    /// <summary>Stores all changes of the record or none of them. Once the task has completed, the changes survive a crash.</summary>
    Task SaveAsync();

    /// <summary>Saves the player and replaces a public profile. The host does both in one transaction.</summary>
    async Task SaveAsync<T>(PlayerPublicProfileChange<T> change) where T : IMessage
    {
        await SaveAsync();
        await UpdatePublicProfileAsync(change);
    }
}
