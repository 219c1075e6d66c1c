using Brassfold.Cinderlot.Tests.Records;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>
/// Creates players with different records: rich, poor, new, or at a random point of the story. Some windows open only for one of them.
/// </summary>
internal static class StartingRecords
{
    private static readonly string[] Items =
    [
        "chest_unsold_lot", "material_plate_common", "mod_random_common", "nanite_red_rare",
        "contract_rare", "questitem_manual", "questitem_medkit",
    ];

    private static readonly string[] Gear = ["weapon_second_hand_rifle", "weapon_quiet_crossbow", "armor_road_vest", "jewelry_slow_watch"];

    private static readonly Action<TestClient, int>[] All =
    [
        (game, _) => game.LogIn(MakeRich),
        (game, _) => game.LogIn(),
        (game, randomSeed) => game.LogIn(StoryRecord.Write(game.Host.Stuff, randomSeed, game.Host.Clock)),
        (game, _) => game.LogIn(seed => MakePoor(seed, game.Host.Clock)),
    ];

    public static TestClient Create(TestHost host, int randomSeed)
    {
        // For some players, each film ends immediately and always gives its reward.
        TestClient game = randomSeed % 3 == 2 ? host.AddClient(new WatchedAds().Installer) : host.AddClient();
        Reset(game, randomSeed);
        return game;
    }

    /// <summary>Starts the game with the starting record. For the record of a new player, the account must be new.</summary>
    public static void Reset(TestClient game, int randomSeed) => All[randomSeed % All.Length](game, randomSeed);

    private static void MakeRich(Seed seed)
    {
        seed.Veteran().Named().NamedHeroes();
        seed.Player.Garage.UnlockAll();
        seed.Player.Tavern.Level = 5;
        foreach (string item in Items) seed.Give(item, amount: 3);
        foreach (string gear in Gear) seed.GiveEquipment(gear, RarityEnum.Epic).GiveEquipment(gear);
    }

    /// <summary>
    /// Creates a player with little money, a warehouse full of equipment, three heroes in the hospital, and cars that return with more
    /// items.
    /// </summary>
    private static void MakePoor(Seed seed, TimeProvider clock)
    {
        MakeRich(seed);
        foreach (CurrencyEnum currency in seed.Player.Currencies.AsDictionary().Select(entry => entry.Key).ToArray())
            seed.Set(currency, 60);
        foreach (ResourceEnum resource in seed.Player.ResourcesHolder.Resources.Keys.ToArray()) seed.Set(resource, 15);
        for (int piece = 0; piece < 80; piece++) seed.GiveEquipment(Gear[piece % Gear.Length], (RarityEnum)(piece % 4));
        seed.Injure(TimeSpan.FromHours(3), clock).Injure(TimeSpan.FromDays(1), clock).Injure(TimeSpan.FromMinutes(20), clock);
        seed.Send("Rust", 1, CarState.WaitForUnload).Load(1, Gear[0]);
        seed.Send("Bucket", 2, CarState.Pushing, clock.GetUtcNow().UtcDateTime.AddHours(2)).Load(2, Gear[1]);
    }
}
