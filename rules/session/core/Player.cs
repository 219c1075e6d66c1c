using Brassfold.Cinderlot.Lib.Model.Services;
using Brassfold.Cinderlot.Lib.Model.Subscriptions;

namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The game data of one player. The rules read and change it, and the host saves it.</summary>
public sealed partial class Player
{
    /// <summary>Creates a player without data. The caller must add it.</summary>
    internal Player(Random random) => Random = random;

    /// <summary>Creates a new player with everything that he owns at the start, such as two cars and the first heroes.</summary>
    public Player(ModelServices services)
        : this(new Random(services.Random.Next()))
    {
        IStuff stuff = services.Stuff;
        TimeProvider clock = services.Clock;
        Random random = services.Random;

        IdGenerator = new IdGenerator();
        ABTesting = ABTestingFactory.Create(stuff, random);
        ABTesting.Init(newUser: true);
        Arena = new Arena.Arena(stuff, clock, new Arena.Shop.Shop(services));
        ResourcesHolder = ResourcesHolder.InitDefaultData(stuff);
        Services = ServicesFactory.Create(stuff);
        Manor = new Manor(stuff, Services, ResourcesHolder, clock);
        Garage = new Garage(stuff, ABTesting);
        Garage.InitDefaultData(stuff, IdGenerator);
        Avanpost = new Avanpost(stuff, clock);
        Downtown = new Downtown.Downtown();
        Currencies = new Currencies();
        Map = new Map();
        Tavern = new Tavern(stuff, clock);
        Inventory = new Inventory(IdGenerator, services.IngameEvents);
        Inventory.InitDefaultData(IdGenerator, services.ItemFactory, stuff);
        Workshop = new Workshop.Workshop(services.StuffHelper, stuff, services.IngameEvents);
        Loot = new LootContainer(IdGenerator);
        Wallet = new Wallet(Currencies, ResourcesHolder, Inventory);
        Hospital = new Hospital(stuff, Wallet, Map, clock);
        Heroes = new Heroes(stuff.Get<TutorialStartSquad>().Select(row => new Hero(row, IdGenerator.GenerateHeroId(), stuff, Random)));
        Battle = new Battle();
        Quests = QuestsFactory.GetQuests(stuff.Quests, stuff, random);
        DailyQuests = new DailyQuestsModel(stuff, random, clock);
        AdCooldowns = AdCooldownsFactory.Create(stuff, clock);
        PvpEnergy = CreatePvpEnergy(stuff, clock);
        BattleAnalyzer = new BattleAnalyzer(new SerializableRandom(random.Next(), 0), new TimerInterval(clock, TimeSpan.Zero));
        Tutorial = new Tutorial(stuff, ABTesting);
        AdMarathon = new AdMarathon();
        UpdateDungeonLevel(stuff);
        Shop = new Shop.Shop(services);
        SubscriptionCollection = new SubscriptionCollection(clock);
        SubscriptionCollection.Init(stuff);
    }

    public PlayerInfoModel PlayerInfo { get; } = new();

    /// <summary>The random generator for results that belong to the player, such as drops and the growth of heroes.</summary>
    public Random Random { get; }

    public IdGenerator IdGenerator { get; internal set; } = null!;

    public ABTesting ABTesting { get; internal set; } = null!;

    public Tutorial Tutorial { get; internal set; } = null!;

    public Currencies Currencies { get; internal set; } = null!;

    public ResourcesHolder ResourcesHolder { get; internal set; } = null!;

    public Inventory Inventory { get; internal set; } = null!;

    /// <summary>Pays from the currencies, the resources and the inventory.</summary>
    public Wallet Wallet { get; internal set; } = null!;

    /// <summary>The loot of the last battle, until the player puts it into the car or leaves it behind.</summary>
    public LootContainer Loot { get; internal set; } = null!;

    public Workshop.Workshop Workshop { get; internal set; } = null!;

    /// <summary>The free heroes. The others are in a car or in the hospital.</summary>
    public Heroes Heroes { get; internal set; } = null!;

    public Tavern Tavern { get; internal set; } = null!;

    public Hospital Hospital { get; internal set; } = null!;

    public Battle Battle { get; internal set; } = null!;

    public BattleAnalyzer BattleAnalyzer { get; internal set; } = null!;

    public Arena.Arena Arena { get; internal set; } = null!;

    /// <summary>Counts the time until the next arena ticket.</summary>
    public TimerInterval PvpEnergy { get; internal set; } = null!;

    public Garage Garage { get; internal set; } = null!;

    public Quests.Quests Quests { get; internal set; } = null!;

    /// <summary>The car that is on a map, or null while the player is in town.</summary>
    public Car? CarOnMap => Map.Current is { } map ? Garage.Cars[map.CurrentCarIndex] : null;

    public DailyQuestsModel DailyQuests { get; internal set; } = null!;

    public Map Map { get; internal set; } = null!;

    public Avanpost Avanpost { get; internal set; } = null!;

    public Manor Manor { get; internal set; } = null!;

    public Downtown.Downtown Downtown { get; internal set; } = null!;

    public Services.Services Services { get; internal set; } = null!;

    public AdCooldowns AdCooldowns { get; internal set; } = null!;

    public IAdMarathon AdMarathon { get; internal set; } = null!;

    public Shop.Shop Shop { get; internal set; } = null!;

    public SubscriptionCollection SubscriptionCollection { get; internal set; } = null!;

    /// <summary>The promo codes that the player has used, as he typed them.</summary>
    public List<string> ApplyedPromocodes { get; } = [];

    /// <summary>The highest level of all locations that are visible and individually unlocked, or 1 if there are none.</summary>
    public int DungeonLevel { get; private set; } = 1;

    /// <summary>The free heroes, followed by the crew of each car.</summary>
    public IEnumerable<Heroes> HeroGroups => Garage.Cars.Select(car => car.ReservedHeroes).Prepend(Heroes);

    /// <summary>All heroes, including those in the hospital.</summary>
    public IEnumerable<Hero> AllHeroes => HeroGroups.SelectMany(group => group)
        .Concat(Hospital.HeroesHealing.Select(patient => patient.Hero))
        .Concat(Hospital.HeroesWaiting);

    /// <summary>Finds a hero who is free or in a car.</summary>
    public Hero FindHero(ulong heroId) =>
        HeroGroups.SelectMany(group => group).FirstOrDefault(hero => hero.Id == heroId)
        ?? throw new InvalidOperationException($"Hero with id: {heroId} not found");

    /// <summary>Updates <see cref="DungeonLevel"/>. Must be called after locations have been opened or closed.</summary>
    public void UpdateDungeonLevel(IStuff stuff) => DungeonLevel = Garage.AvailableLocations
        .Where(location => !location.IsLocked && !location.IsHidden)
        .Select(location => stuff.Get<DungeonsTable>().Row(location.Key).DungeonLevel)
        .Append(1)
        .Max();

    internal static TimerInterval CreatePvpEnergy(IStuff stuff, TimeProvider clock) =>
        new(clock, TimeSpan.FromSeconds(stuff.GlobalVariables.Arena.ArenaAttentionRecoveryTime), quantized: true);
}
