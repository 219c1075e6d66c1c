using Cinderlot.Host.Records;

namespace Cinderlot.Host.Sessions;

/// <summary>Deletes accounts that were registered but never used.</summary>
internal sealed class UnusedAccounts(Stores stores, PlayerSlots slots, TimeProvider time)
{
    private static readonly TimeSpan SearchInterval = TimeSpan.FromHours(1);

    private long? lastSearch;

    /// <summary>
    /// Deletes unused accounts if a search is due. This is the case once per hour, or immediately if the last search has found as many
    /// accounts as one search can delete.
    /// </summary>
    public async Task DeleteAsync()
    {
        if (lastSearch is { } last && time.GetElapsedTime(last) < SearchInterval) return;

        lastSearch = time.GetTimestamp();
        if (!await stores.Accounts.DeleteUnusedAsync(isUsed: IsUsed)) lastSearch = null;
    }

    // Whether the account is used, although the database may not show this. If the disk is full, the login and the first save of a player
    // may exist only in memory.
    private bool IsUsed(long playerId) => slots.IsInUse(playerId) || stores.Players.HasUnsavedRecord(playerId);
}
