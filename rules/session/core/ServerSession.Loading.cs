using System.Data.Common;
using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Model.Arena;

namespace Brassfold.Cinderlot.Lib;

// Which of a player's records he goes on from.
public partial class ServerSession
{
    private const int StartAttempts = 3;

    /// <summary>Starts with the player's record or, if the rules never can, with the newest earlier one with which they can.</summary>
    private async Task<Msg.PlayerInitData> StartWithNewestAsync()
    {
        DateTime saved = player.LastUpdate;
        try
        {
            return await StartAsync();
        }
        catch (Exception refusal) when (!MayPass(refusal))
        {
            // An older town is better than none.
            Msg.PlayerInitData? earlier = null;
            if (!await player.TryReturnAsync(async () => (earlier = await TryStartAsync()) is not null)) throw;

            log.Error($"Player {player.Id} goes on from {player.LastUpdate:u}: "
                + $"the game cannot start with his record from {saved:u}. {refusal}");
            return earlier!;
        }
    }

    /// <summary>Newer rules can load what they have written.</summary>
    private static bool MayPass(Exception refusal) =>
        refusal is DataVersionMismatchException or LibVersionMismatchException || IsOfTheMoment(refusal);

    /// <summary>Whether it says nothing about the record: a later login may find enough memory, or the database at rest.</summary>
    private static bool IsOfTheMoment(Exception error) => error is OutOfMemoryException or DbException;

    private async Task<Msg.PlayerInitData?> TryStartAsync()
    {
        try
        {
            return await StartAsync();
        }
        catch (Exception refusal) when (!IsOfTheMoment(refusal))
        {
            log.Warn($"Nor can it with the record of player {player.Id} from {player.LastUpdate:u}: {refusal.Message}");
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
                // The record itself was loaded. Much is rolled at a start, and one bad roll must cost nobody a day of play.
                log.Warn($"The start of player {player.Id} is tried again: {error}");
            }
            catch
            {
                // A player who is only half started must be neither played nor saved.
                modelPlayer = null!;
                throw;
            }
        }
    }

    private Player Load(ModelServices services)
    {
        return LeftOut.During(LoadRecord, thing => log.Warn($"Player {player.Id} had a {thing}, which the game no longer knows"));

        Player LoadRecord()
        {
            SavedPlayer record = VersionProvider.GetActual(player, stuff);
            LibVersionProvider.Validate(record);
            EarlierClock.Adjust(record, player.LastUpdate, clock.UtcNow());
            return Data.Data.GetPlayer(record, player.PublicProfiles.GetValueOrDefault(ArenaProfiles.ProfileType), services, log);
        }
    }
}
