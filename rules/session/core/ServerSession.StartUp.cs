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

        // Building a player raises events, and their handlers must not find the previous one.
        modelPlayer = null!;
        modelPlayer = BuildPlayer();
        modelPlayer.PlayerInfo.PlayerId = player.Id;
        wallet = modelPlayer.Wallet;
        modelPlayer.Wallet.Paid += RequestCheckpoint;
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
        return newPlayer ? Data.Data.GetPlayer(services, log) : Load(services);
    }
}
