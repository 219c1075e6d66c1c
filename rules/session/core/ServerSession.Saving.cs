using System.Security.Cryptography;
using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Model.Arena;
using Google.Protobuf;

namespace Brassfold.Cinderlot.Lib;

// Saves the player when the session closes, and regularly between calls, so that a crash loses little progress.
public partial class ServerSession
{
    private static readonly TimeSpan CheckpointPeriod = TimeSpan.FromSeconds(30);

    // While another program locks the database, each attempt to save can take seconds. After a failed save, the session therefore waits
    // this long before it tries again, unless a call requests a save.
    private static readonly TimeSpan RetryPeriod = TimeSpan.FromSeconds(10);

    private DateTime nextCheckpoint;
    private byte[] savedFingerprint = [];
    private bool mayHaveChanged;

    /// <summary>
    /// Saves the player before the running call gets its response, so that a crash cannot undo this call. If saving fails, the
    /// session tries again later. Every payment from the wallet and every call of <see cref="Grant"/> already requests this save.
    /// </summary>
    internal void RequestCheckpoint() => nextCheckpoint = DateTime.MinValue;

    protected override Task OnCallCompletedAsync()
    {
        mayHaveChanged = true;
        return SaveIfDueAsync();
    }

    // Saves the player even if the client sends no further calls.
    protected override Task OnIdleAsync() => SaveIfDueAsync();

    protected override async Task OnCloseAsync()
    {
        try
        {
            SessionClosedAnalytics();
        }
        catch (Exception error)
        {
            log.Error($"The analytics event for the end of the session was not sent: {error}");
        }

        // If the start failed, there is no player object, and the record stays unchanged.
        if (modelPlayer is not null) await SaveAndPublishAsync();
    }

    private async Task SaveIfDueAsync()
    {
        if (modelPlayer is null || !mayHaveChanged) return;

        // The wait is normally not longer than CheckpointPeriod. If it is, the host's clock was set back, and the player is saved
        // immediately instead of hours later.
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

        // The record and the profile are saved together. If only one of them were saved before a crash, the player could lose a season's
        // reward or get it twice.
        await (Arena.Dirty ? ArenaProfiles.SaveWithProfileAsync(player, Arena, defenders) : player.SaveAsync());
        savedFingerprint = fingerprint;
        defenders = null;
    }
}
