using System.Runtime.CompilerServices;
using Brassfold.Cinderlot.Lib.Model.Services;
using Zelkor.ZelkorLib.Data.Backend;
using Zelkor.ZelkorLib.Logging;

namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>Converts a saved record to a player and a player to a record, both in the newest version of the record.</summary>
/// <remarks>
/// Most parts of the record have their own file. Many values are not saved, but read from the current tables at each login. Others are
/// saved although they come from the tables, such as the prices of offers and the rewards of missions.
/// </remarks>
public static partial class Data
{
    /// <summary>Creates a player who has no record yet.</summary>
    public static Player GetPlayer(ModelServices services, IUserLogger log) => Logged(log, "loading", () => new Player(services));

    /// <summary>Restores a player from his record. His arena rating comes from his public profile, if he has one.</summary>
    public static Player GetPlayer(SavedPlayer record, IPlayerPublicProfile? profile, ModelServices services, IUserLogger log) =>
        Logged(log, "loading", () => Load(record, profile, services));

    /// <summary>Creates the record to save. This does not change the player, so the host can save him between any two requests.</summary>
    public static SavedPlayer GetPlayer(Player player, IUserLogger log, IStuff stuff) =>
        Logged(log, "save", () => Store(player, stuff));

    // Restores the parts of the player in an order in which each part finds the parts that it needs.
    private static Player Load(SavedPlayer record, IPlayerPublicProfile? profile, ModelServices services)
    {
        IStuff stuff = services.Stuff;
        TimeProvider clock = services.Clock;
        var player = new Player(new Random(services.Random.Next()));

        player.IdGenerator = LoadIdGenerator(Part(record.IdGenerator));
        player.Services = ServicesFactory.Create(Part(record.Services), stuff);
        player.SubscriptionCollection = LoadSubscriptions(record.Subscriptions, stuff, clock);
        player.Currencies = new Currencies(record.Currencies);
        player.Tavern = LoadTavern(record.Tavern, stuff, clock);
        player.Workshop = LoadWorkshop(Part(record.Workshop), services);
        player.Quests = QuestsFactory.GetQuests(stuff.Quests, record.Quests, stuff, services.Random);
        player.Map = LoadMap(Part(record.Map), player.Quests, stuff);
        player.Downtown = LoadDowntown(Part(record.Downtown));
        player.ABTesting = LoadABTesting(record, stuff, player.Random);
        player.ResourcesHolder = LoadResourceHolder(record.Resources, Part(record.Manor), stuff);
        player.Manor = LoadManor(record.Manor, player, stuff, clock);
        player.Avanpost = LoadAvanpost(Part(record.Avanpost), stuff, clock);
        player.Inventory = LoadInventory(Part(record.Inventory), player.IdGenerator, services);
        player.Garage = LoadGarage(Part(record.Garage), player, stuff);
        player.Heroes = LoadHeroes(record.Heroes, stuff, player.Random);
        player.Loot = new LootContainer(player.IdGenerator, ItemsFactory.GetItems(record.Loot, stuff));
        player.Tutorial = new Tutorial(ByName<TutorialEnum>(record.Tutorial), stuff, player.ABTesting);
        player.Wallet = new Wallet(player.Currencies, player.ResourcesHolder, player.Inventory);
        player.Hospital = LoadHospital(record.Hospital ?? new(), player, stuff, clock);
        player.DailyQuests = new DailyQuestsModel(stuff, services.Random, clock);
        player.DailyQuests.LoadFromSave(record.DailyQuests);
        SettleAfterAbsence(player, stuff);

        player.Shop = LoadShop(Part(record.Shop), player, services);
        player.Battle = LoadBattle(record.BattleProcessor ?? new(), player, stuff);
        player.AdCooldowns = LoadAdCooldowns(record, stuff, clock);
        player.Arena = LoadArena(record.Arena, profile, player, services);
        player.PvpEnergy = Player.CreatePvpEnergy(stuff, clock);
        if (record.PvpEnergyLastUpdate is { } energy) player.PvpEnergy.LastTime = SavedTime.At(energy.LastTime);
        player.PlayerInfo.IsNameSelected = record.IsNameSelected;
        player.BattleAnalyzer = LoadBattleAnalyzer(record.BattleAnalyzer ?? new(), services);
        player.ApplyedPromocodes.AddRange(record.ApplyedPromocodes);
        player.AdMarathon = new AdMarathon(record.AdMarathon?.TotalWatched ?? 0);
        return player;
    }

    /// <summary>
    /// Returns a required part of the record. Throws if the part is missing, because the next save would make the loss permanent.
    /// </summary>
    private static T Part<T>(T? part, [CallerArgumentExpression(nameof(part))] string name = "") where T : class =>
        part ?? throw new InvalidDataException($"{name} is missing");

    private static void SettleAfterAbsence(Player player, IStuff stuff)
    {
        // Ends the expedition if its location no longer exists, so that the player can unload the car and heal its heroes.
        if (player.Map is { OnMap: true, MapInfo: null }) player.Map.OnMap = false;

        player.Heroes.AddRange(player.Hospital.TakeHealedHeroes());
        player.UpdateDungeonLevel(stuff);
        CloneExtermination(player);
    }

    private static SavedPlayer Store(Player player, IStuff stuff) => new()
    {
        LibVersion = LibVersionProvider.GetActualLibVersion().ToString(),
        IsNameSelected = player.PlayerInfo.IsNameSelected,
        IdGenerator = StoreIdGenerator(player.IdGenerator),
        ABTesting = { ABTestingFactory.GetSave(player.ABTesting) },
        Tutorial = { ByNumber(player.Tutorial.Stages) },
        Currencies = { ByNumber(player.Currencies.AsDictionary()) },
        Resources = { StoreResourceHolder(player.ResourcesHolder) },
        Inventory = StoreInventory(player.Inventory, player.Workshop.ReservedMods.Values),
        Loot = { ItemsFactory.GetItems(player.Loot.Items) },
        Workshop = StoreWorkshop(player.Workshop),
        Heroes = { player.Heroes.Select(ConvertHeroToSave) },
        Tavern = StoreTavern(player.Tavern),
        Hospital = StoreHospital(player.Hospital),
        BattleProcessor = GetBattle(player.Battle),
        BattleAnalyzer = StoreBattleAnalyzer(player.BattleAnalyzer),
        Arena = StoreArena(player.Arena),
        PvpEnergyLastUpdate = player.PvpEnergy,
        Garage = StoreGarage(player.Garage, stuff),
        Map = StoreMap(player.Map),
        Avanpost = StoreAvanpost(player.Avanpost),
        Manor = StoreManor(player.Manor),
        Downtown = StoreDowntown(player.Downtown),
        Shop = StoreShop(player.Shop),
        Services = StoreServices(player.Services),
        Subscriptions = { StoreSubscriptions(player.SubscriptionCollection) },
        Quests = { QuestsFactory.GetQuests(player.Quests) },
        DailyQuests = player.DailyQuests.GetSaveData(),
        AdCooldowns = { AdCooldownsFactory.GetSave(player.AdCooldowns) },
        AdCooldownsGlobal = { AdCooldownsFactory.GetSaveGlobal(player.AdCooldowns) },
        AdMarathon = new Save.V19.AdMarathon(player.AdMarathon.TotalWatched),
        ApplyedPromocodes = { player.ApplyedPromocodes },
    };

    private static T Logged<T>(IUserLogger log, string activity, Func<T> map)
    {
        try
        {
            return map();
        }
        catch (Exception error)
        {
            log.Error($"[libd] Data {activity} exception: {error}");
            throw;
        }
    }
}
