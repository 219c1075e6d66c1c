using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Model.Arena;

namespace Brassfold.Cinderlot.Lib;

// Which of a player's records he goes on from.
public partial class ServerSession
{
    /// <summary>Newer rules can load what they have written, and a later login may find enough memory.</summary>
    private static bool MayPass(Exception refusal) =>
        refusal is DataVersionMismatchException or LibVersionMismatchException or OutOfMemoryException;

    /// <summary>Loads the player's record or, if that can never be loaded, the newest earlier one that can.</summary>
    private Player LoadNewest(ModelServices services)
    {
        DateTime saved = player.LastUpdate;
        try
        {
            return Load(services);
        }
        catch (Exception refusal) when (!MayPass(refusal))
        {
            // An older town is better than none.
            Player? earlier = null;
            if (!player.TryReturn(() => (earlier = TryLoad(services)) is not null)) throw;

            log.Error($"Player {player.Id} goes on from {player.LastUpdate:u}: his record from {saved:u} could not be loaded. {refusal}");
            return earlier!;
        }
    }

    private Player? TryLoad(ModelServices services)
    {
        try
        {
            return Load(services);
        }
        catch (Exception refusal) when (refusal is not OutOfMemoryException)
        {
            log.Warn($"Nor could the record of player {player.Id} from {player.LastUpdate:u}: {refusal.Message}");
            return null;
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
