using System.Data.Common;
using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Model.Arena;
using Google.Protobuf;

namespace Brassfold.Cinderlot.Lib;

// Selects the saved record that is loaded when a player logs in.
public partial class ServerSession
{
    private const int StartAttempts = 3;

    /// <summary>
    /// Starts with the newest record of the player. If the rules can never load it, the newest earlier record that they can load is used.
    /// </summary>
    private async Task<Msg.PlayerInitData> StartWithNewestAsync()
    {
        DateTime saved = player.LastUpdate;
        try
        {
            return await StartAsync();
        }
        catch (Exception error) when (!CanSucceedLater(error))
        {
            // If the newest record cannot be loaded, an earlier one is used. The player then loses some progress, but he can still play.
            Msg.PlayerInitData? earlier = null;
            if (!await player.TryRollBackAsync(async () => (earlier = await TryStartAsync()) is not null)) throw;

            log.Error($"Player {player.Id} continues with his record from {player.LastUpdate:u}, "
                    + $"because the game cannot start with the one from {saved:u}: {error}");
            return earlier!;
        }
    }

    /// <summary>
    /// Whether a later login may work with the same record. For example, a newer version of the game may have saved the record. The player
    /// can then log in after this game has been updated.
    /// </summary>
    private static bool CanSucceedLater(Exception error) =>
        error is DataVersionMismatchException or LibVersionMismatchException || IsTransient(error);

    /// <summary>
    /// Whether the error has nothing to do with the record. At a later login, there may be enough memory, or the database may work again.
    /// </summary>
    /// <remarks>A disconnected disk causes an IOException. The exception for a damaged record is derived from it.</remarks>
    private static bool IsTransient(Exception error) =>
        error is OutOfMemoryException or DbException or UnauthorizedAccessException
        || error is IOException and not InvalidProtocolBufferException;

    private async Task<Msg.PlayerInitData?> TryStartAsync()
    {
        try
        {
            return await StartAsync();
        }
        catch (Exception error) when (!IsTransient(error))
        {
            log.Warn($"The game cannot start with the record of player {player.Id} from {player.LastUpdate:u} either: {error.Message}");
            return null;
        }
    }

    private async Task<Msg.PlayerInitData> StartAsync()
    {
        for (int attempt = 1; ; attempt++)
        {
            try
            {
                Init();
                PostponeCheckpoint();
                return await BuildSnapshotAsync();
            }
            catch (Exception error) when (modelPlayer is not null && !newPlayer && attempt < StartAttempts)
            {
                // The record was loaded, but the start failed. The start depends on random numbers, so another attempt may work.
                log.Warn($"The start of player {player.Id} failed and is repeated: {error}");
            }
            catch
            {
                // A partly initialised player must be neither used nor saved.
                modelPlayer = null!;
                throw;
            }
        }
    }

    private Player Load(ModelServices services)
    {
        return UnknownKeys.Collect(LoadRecord, Report);

        void Report(string entry) => log.Warn($"The record of player {player.Id} contained {entry}, which no longer exists in the game");

        Player LoadRecord()
        {
            SavedPlayer record = VersionProvider.GetActual(player, stuff);
            LibVersionProvider.Validate(record);
            ClockRollback.Adjust(record, player.LastUpdate, clock.UtcNow());
            return Data.Data.GetPlayer(record, player.PublicProfiles.GetValueOrDefault(ArenaProfiles.ProfileType), services, log);
        }
    }
}
