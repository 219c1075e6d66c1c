using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    private bool newPlayer;

    [RemotingMethod(nameof(Calls.GetInitializePlayerData))]
    public async Task<Msg.PlayerInitData> GetInitializePlayerData()
    {
        // If the client requests the snapshot again, the player is loaded from his record again. He is saved first, so that he keeps the
        // progress since the login.
        if (modelPlayer is not null) await SaveAndPublishAsync();

        // No pushes are sent until the client has the snapshot. It cannot process them earlier. If they were sent later, it would apply
        // their changes twice, because the snapshot already contains them.
        pushesMuted = true;
        try
        {
            Msg.PlayerInitData snapshot = await StartWithNewestAsync();
            log.Debug($"Init data size - {snapshot.CalculateSize()} bytes");
            return snapshot;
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

        // Creating a player raises events. Their handlers must not find the previous player.
        modelPlayer = null!;
        modelPlayer = BuildPlayer();
        modelPlayer.PlayerInfo.PlayerId = player.Id;
        wallet = modelPlayer.Wallet;
        modelPlayer.Wallet.Paid += RequestCheckpoint;
        ValidateHeroes_OnStarting();
        ValidateUnreservedHeroes_OnStarting();
        HealHeroes_OnStarting();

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
        return newPlayer ? Data.Data.GetPlayer(services, log) : Load(services);
    }
}
