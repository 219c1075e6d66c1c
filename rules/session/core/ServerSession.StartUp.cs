using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

public sealed partial class ServerSession
{
    // PENDING(session): loading, the snapshot and the save follow.
    [RemotingMethod]
    public Task<Msg.PlayerInitData> GetInitializePlayerData()
    {
        pushesMuted = true;
        Init();
        pushesMuted = false;
        return Task.FromResult(new Msg.PlayerInitData
        {
            TutorialsResponse = GetTutorialsStartData(),
            Inventory = GetWarehouse(),
            Workshop = GetWorkshop(),
            Shop = GetShop(),
            Subscriptions = { GetSubscriptions() },
            AffixesDatabase = GetAffixDatabase(),
            ReforgePrices = { reforgePriceHolder.CreateMessage() },
            NaniteKeys = { GetNanites() },
            NaniteEffects = { GetNaniteEffects() },
            ChestContentDatabase = ChestDropStuffResponseFactory.CreateResponse(itemFactory, stuff, modelPlayer, stuffHelper),
        });
    }

    private void Init()
    {
        modelPlayer = null!;
        modelPlayer = new Player(new ModelServices(stuff, clock, random, ingameEvents, stuffHelper, itemFactory));
        modelPlayer.PlayerInfo.PlayerId = player.Id;
        wallet = modelPlayer.Wallet;
        Shop.Refresh(modelPlayer);
        Shop.RefreshRealStock(modelPlayer);
        Talismans_OnStarting();
        Workshop_OnStarting();
        SessionStartAnalytics();
    }
}
