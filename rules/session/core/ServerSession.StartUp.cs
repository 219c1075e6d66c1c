using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Model.Arena;
using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    private bool newPlayer;

    [RemotingMethod(nameof(Calls.GetInitializePlayerData))]
    public async Task<Msg.PlayerInitData> GetInitializePlayerData()
    {
        // Asking again must not undo what was played since the login.
        if (modelPlayer is not null) await SaveAndPublishAsync();

        // The client cannot take a push before it has the snapshot, and would apply it twice afterwards.
        pushesMuted = true;
        try
        {
            Init();
            PostponeCheckpoint();
            Msg.PlayerInitData snapshot = await BuildSnapshotAsync();
            log.Debug($"Init data size - {snapshot.CalculateSize()} bytes");
            return snapshot;
        }
        catch
        {
            // A player who is only half started must be neither played nor saved.
            modelPlayer = null!;
            throw;
        }
        finally
        {
            pushesMuted = false;
        }
    }

    private void Init()
    {
        log.Info($"{nameof(Init)} dataPlayer.IsDataEmpty: {player.IsDataEmpty}");
        log.Info($"{nameof(Init)} player id: {player.Id}");
        newPlayer = player.IsDataEmpty;

        // Building a player raises events, and their handlers must not find the previous one.
        modelPlayer = null!;
        modelPlayer = BuildPlayer();
        modelPlayer.PlayerInfo.PlayerId = player.Id;
        wallet = modelPlayer.Wallet;
        ValidateHeroes_OnStarting();
        ValidateUnreservedHeroes_OnStarting();

        if (newPlayer)
        {
            Shop.Refresh(modelPlayer);
            InitStartLocation();
        }

        Shop.RefreshRealStock(modelPlayer);
        if (modelPlayer.Quests.GetBattleInfo() is { } questBattle) modelPlayer.Battle.BackgroundKey = questBattle.BackgroundKey;

        InitBattleContexts();
        Talismans_OnStarting();
        Workshop_OnStarting();
        Binding_OnStarting();
        SessionStartAnalytics();
    }

    private Player BuildPlayer()
    {
        var services = new ModelServices(stuff, clock, random, ingameEvents, stuffHelper, itemFactory);
        if (newPlayer) return Data.Data.GetPlayer(services, log);

        DateTime saved = player.LastUpdate;
        try
        {
            return Load();
        }
        catch (Exception refusal)
            when (refusal is not (DataVersionMismatchException or LibVersionMismatchException or OutOfMemoryException))
        {
            // Those three pass: with newer rules, or at a later login. Otherwise an older town is better than none.
            Player? earlier = null;
            if (!player.TryReturn(() => (earlier = TryLoad()) is not null)) throw;

            log.Error($"Player {player.Id} goes on from {player.LastUpdate:u}: his record from {saved:u} could not be loaded. {refusal}");
            return earlier!;
        }

        Player? TryLoad()
        {
            try
            {
                return Load();
            }
            catch (Exception refusal)
            {
                log.Warn($"Nor could the record of player {player.Id} from {player.LastUpdate:u}: {refusal.Message}");
                return null;
            }
        }

        Player Load() => LeftOut.During(
            LoadRecord, thing => log.Warn($"Player {player.Id} had a {thing}, which the game no longer knows"));

        Player LoadRecord()
        {
            SavedPlayer record = VersionProvider.GetActual(player, stuff);
            LibVersionProvider.Validate(record);
            EarlierClock.Adjust(record, player.LastUpdate, clock.UtcNow());
            return Data.Data.GetPlayer(record, player.PublicProfiles.GetValueOrDefault(ArenaProfiles.ProfileType), services, log);
        }
    }
}
