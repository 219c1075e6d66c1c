using System.Security.Cryptography;
using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Model.Arena;
using Google.Protobuf;

namespace Brassfold.Cinderlot.Lib;

// The player is saved when the session closes, and now and then between two calls, so that a crash loses little.
public partial class ServerSession
{
    private static readonly TimeSpan CheckpointPeriod = TimeSpan.FromSeconds(30);

    // Not with every call: while another program locks the records, a save takes seconds to fail.
    private static readonly TimeSpan RetryPeriod = TimeSpan.FromSeconds(10);

    private DateTime nextCheckpoint;
    private byte[] savedFingerprint = [];
    private bool mayHaveChanged;

    /// <summary>
    /// Has the player saved before the running call is answered, for what a crash must not undo. If that fails, a later call tries again.
    /// Payments and rewards ask for it themselves.
    /// </summary>
    internal void RequestCheckpoint() => nextCheckpoint = DateTime.MinValue;

    protected override Task OnCallCompletedAsync()
    {
        mayHaveChanged = true;
        return SaveIfDueAsync();
    }

    // The next call may be a minute away, or never come.
    protected override Task OnIdleAsync() => SaveIfDueAsync();

    protected override async Task OnCloseAsync()
    {
        try
        {
            SessionClosedAnalytics();
        }
        catch (Exception error)
        {
            log.Error($"The end of the session was not reported: {error}");
        }

        // After a start-up that failed there is no player, so a record that could not be read is never overwritten.
        if (modelPlayer is not null) await SaveAndPublishAsync();
    }

    private async Task SaveIfDueAsync()
    {
        if (modelPlayer is null || !mayHaveChanged) return;

        // A clock that is set back must not put the next save off by hours.
        TimeSpan wait = nextCheckpoint - clock.UtcNow();
        if (wait > TimeSpan.Zero && wait <= CheckpointPeriod) return;

        nextCheckpoint = clock.UtcNow() + RetryPeriod;
        await SaveAndPublishAsync(onlyChanges: true);
        mayHaveChanged = false;
        PostponeCheckpoint();
    }

    private void PostponeCheckpoint() => nextCheckpoint = clock.UtcNow() + CheckpointPeriod;

    private async Task SaveAndPublishAsync(bool onlyChanges = false)
    {
        SavedPlayer record = Data.Data.GetPlayer(modelPlayer, log, stuff);
        byte[] fingerprint = SHA256.HashData(record.ToByteArray());
        if (onlyChanges && !Arena.Dirty && fingerprint.SequenceEqual(savedFingerprint)) return;

        player.WriteObjectData(record);
        VersionProvider.SetVersion(record.GetType(), player);

        // The record may hold a season's reward, and only the profile says that it was paid.
        await (Arena.Dirty ? ArenaProfiles.SaveWithStandingAsync(player, Arena, defenders) : player.SaveAsync());
        savedFingerprint = fingerprint;
        defenders = null;
    }
}
