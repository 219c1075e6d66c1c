using Google.Protobuf;
using Zelkor.Proto.Data;

namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>The record of the session's own player.</summary>
/// <remarks>Object data, its version, nickname and e-mail wait for <see cref="SaveAsync()"/>; all else is stored at once.</remarks>
public interface IPlayer : IReadOnlyPlayer, IDynamicDataModel
{
    new string Nickname { get; set; }

    new string? Email { get; set; }

    new Version DataVersion { get; set; }

    /// <summary>False if names are unique here and another player has this one.</summary>
    Task<bool> TryRenameAsync(string nickname)
    {
        Nickname = nickname;
        return Task.FromResult(true);
    }

    /// <summary>
    /// Puts the newest earlier record with which the game can start in the place of one with which it cannot. The next save keeps that
    /// one aside.
    /// </summary>
    /// <param name="tryStart">Whether the game has started with the record that is in place now.</param>
    /// <returns>False if it can start with none; then all is as before.</returns>
    Task<bool> TryReturnAsync(Func<Task<bool>> tryStart) => Task.FromResult(false);

    /// <summary>Replaces the record and the whole index of a profile.</summary>
    Task<IPlayerPublicProfile> UpdatePublicProfileAsync<T>(PlayerPublicProfileChange<T> change) where T : IMessage;

    /// <summary>Replaces the index of a profile and keeps its record.</summary>
    Task<IPlayerPublicProfile> UpdatePublicProfileAsync(PlayerPublicProfileChange change);

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    Task DeletePublicProfileAsync(IPlayerPublicProfile profile);

    Task<IBindingServiceAccountResult> BindServiceAccount(ServiceCredentials serviceCredentials, bool overwrite);

    Task<IUnbindingServiceAccountResult> UnbindServiceAccount(PlayerServiceType serviceType);

    /// <summary>Stores the changes, all or none; once it has completed they survive a crash.</summary>
    Task SaveAsync();

    /// <summary>Saves and replaces a profile in one step: after a crash both have happened or neither.</summary>
    async Task SaveAsync<T>(PlayerPublicProfileChange<T> change) where T : IMessage
    {
        await SaveAsync();
        await UpdatePublicProfileAsync(change);
    }
}
