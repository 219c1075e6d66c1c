using Tarnel.Rpc;
using Zelkor.ZelkorLib.Backend.Sessions;

namespace Brassfold.Cinderlot.Lib;

// PENDING(session): a new player at every login, and nothing is saved.
public sealed partial class ServerSession : BackendSessionServer
{
    private readonly IStuff stuff;
    private readonly StuffHelper stuffHelper;
    private readonly ItemFactory itemFactory;
    private readonly Random random = new();
    private readonly IngameEvents ingameEvents = new();
    private readonly ReforgePriceHolder reforgePriceHolder = new();
    private Player modelPlayer = null!;
    private IWallet wallet = null!;

    public ServerSession(SessionCreationContextServer sessionContext, IStuff stuff)
        : base(sessionContext)
    {
        this.stuff = stuff;
        stuffHelper = new StuffHelper(stuff);
        itemFactory = new ItemFactory(stuff);
        reforgePriceHolder.Init(stuff);
        ingameEvents.IngameEvent += OnDrawingUnlockedIngameEvent;
    }

    /// <summary>The model, for tests that set a scene.</summary>
    internal Player ModelPlayer => modelPlayer;

    [RemotingMethod]
    public Task<Msg.PlayerInitData> GetInitializePlayerData()
    {
        Init();
        return Task.FromResult(new Msg.PlayerInitData
        {
            Inventory = GetWarehouse(),
            Workshop = GetWorkshop(),
            AffixesDatabase = GetAffixDatabase(),
            ReforgePrices = { reforgePriceHolder.CreateMessage() },
            NaniteKeys = { GetNanites() },
            NaniteEffects = { GetNaniteEffects() },
            ChestContentDatabase = ChestDropStuffResponseFactory.CreateResponse(itemFactory, stuff, modelPlayer, stuffHelper),
        });
    }

    protected override Task OnCloseAsync()
    {
        Workshop_OnClosing();
        return Task.CompletedTask;
    }

    private void Init()
    {
        modelPlayer = null!;
        var model = new Player
        {
            IdGenerator = new(),
            ResourcesHolder = ResourcesHolder.InitDefaultData(stuff),
            Currencies = new(),
            Garage = new(),
            Heroes = [],
            Workshop = new(stuffHelper, stuff, ingameEvents),
            Tutorial = new(),
            DailyQuests = new(),
        };
        model.Inventory = new Inventory(model.IdGenerator, ingameEvents);
        model.Inventory.InitDefaultData(model.IdGenerator, itemFactory, stuff);
        model.Wallet = new Wallet(model.Currencies, model.ResourcesHolder, model.Inventory);

        (modelPlayer, wallet) = (model, model.Wallet);
        Talismans_OnStarting();
        Workshop_OnStarting();
    }
}
