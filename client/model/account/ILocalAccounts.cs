using Zelkor.Proto.Data;

namespace Brassfold.Common.Model.Account;

/// <summary>
/// Finds accounts in the local backend that the game runs on the player's own computer. A remote backend does not offer this, because it
/// must not reveal an account to a client without the account's key.
/// </summary>
public interface ILocalAccounts
{
    /// <summary>
    /// Whether the local backend has any accounts. False if the player records were deleted, or if their disk was missing at the start.
    /// </summary>
    bool HasAny { get; }

    /// <summary>Searches for an account to which another key of the same service is bound.</summary>
    /// <returns>
    /// True if the key opens no account, but another key of the same service does. False if neither does, although accounts exist. Null if
    /// the key opens an account, or if no player has logged in yet.
    /// </returns>
    Task<bool?> FindOtherAccountsAsync(PlayerServiceType service, string key);

    /// <summary>
    /// Binds the key to the most recently used account to which another key of the same service is bound. The old key no longer opens it.
    /// </summary>
    Task ReplaceLostSignInAsync(PlayerServiceType service, string key);
}
