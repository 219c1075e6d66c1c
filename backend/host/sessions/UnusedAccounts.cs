using Cinderlot.Host.Records;

namespace Cinderlot.Host.Sessions;

/// <summary>Deletes accounts that were registered and never used.</summary>
internal sealed class UnusedAccounts(Stores stores, PlayerSlots slots, TimeProvider time)
{
    private static readonly TimeSpan BetweenSearches = TimeSpan.FromHours(1);

    private long? searched;

    /// <summary>Does nothing unless a search is due.</summary>
    public async Task DeleteAsync()
    {
        if (searched is { } last && time.GetElapsedTime(last) < BetweenSearches) return;

        searched = time.GetTimestamp();
        if (!await stores.Accounts.DeleteUnusedAsync(except: IsUsed)) searched = null;
    }

    // A full disk may have kept his login and his first save out of the records.
    private bool IsUsed(long playerId) => slots.IsTaken(playerId) || stores.Players.IsWaiting(playerId);
}
