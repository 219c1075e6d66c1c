using Brassfold.Cinderlot.Model.Shared.Battle;
using Cinderlot.Tests.Support;

namespace Brassfold.Cinderlot.Tests.Rules;

internal sealed partial class Game
{
    public BattleBot Bot => new(Snapshot);

    public Car CarOnMap => Player.Garage.Cars[Player.Map.MapInfo!.CurrentCarIndex];

    /// <summary>All heroes who can fight, as a client that has followed every change knows them.</summary>
    public Msg.HeroResponse[] KnownHeroes => Describe(Player.HeroGroups.SelectMany(group => group));

    /// <summary>The first four heroes who are at home, sent to the arena.</summary>
    public Msg.StartPvpRequest PvpRequest => Bot.PvpRequest(Describe(Player.Heroes.Take(4)));

    public Msg.HeroResponse[] Describe(IEnumerable<Hero> heroes) =>
        [.. heroes.Select(hero => Msg.CharacterMessageFactory.Create(hero, Stuff))];

    /// <summary>Drives four heroes from town onto a map, if none is out yet, and names a squad beside the car as their opponent.</summary>
    public async Task<MonsterChip> FaceAsync(string squadKey)
    {
        if (!Player.Map.OnMap)
        {
            Player.Garage.UnlockAll();
            Set(ResourceEnum.Fuel, 100);
            await CallAsync(
                Calls.GoOnMap, new Msg.GoOnMapRequest("location_greatplains", 0, Player.Heroes.Take(4).Select(hero => hero.Id)));
        }

        MapInfo map = Player.Map.MapInfo!;
        var chip = new MonsterChip(squadKey, false, ThreatLevelEnum.Low, map.PlayerPosition with { y = map.PlayerPosition.y + 1 });
        map.Monsters.Clear();
        map.Monsters.Add(chip);
        await CallAsync(Calls.StartFight);
        return chip;
    }

    /// <summary>Raises a hero to a level, by the first class that is offered unless the dice say otherwise, and dresses him.</summary>
    public void Train(Hero hero, int level, Random? dice = null)
    {
        while (hero.Level < level)
        {
            string[] classes = [.. hero.OfferedClasses];
            if (hero.MasterLevelUpgradeRequired) hero.PromoteHero(classes[dice?.Next(classes.Length) ?? 0]);
            hero.LevelUp();
        }

        string weapon = Stuff.Get<EquipmentCommonTable>().First(row => row.Type == hero.ClassWeapon).Key;
        hero.EquipEquipment(0, (EquipmentItem)Player.Inventory.Take(GiveEquipment(weapon, RarityEnum.Epic).Id, out _));
        hero.EquipTalisman(0, (TalismanItem)Player.Inventory.Take(Give<TalismanItem>("talisman_lighter").Id, out _));
    }

    public async Task<BotBattle> StartMapBattleAsync()
    {
        decimal power = Bot.PowerOf(Describe(CarOnMap.ReservedHeroes));
        return Bot.Enter(await CallAsync(Calls.StartMapBattle, power), KnownHeroes);
    }

    public async Task<BotBattle> StartPvpAsync() =>
        Bot.Enter((await CallAsync(Calls.StartPvp, PvpRequest)).BattleInitData, KnownHeroes);

    /// <summary>Logs in again, as a client does after any refusal, and takes the running battle up from the snapshot.</summary>
    public async Task<BotBattle> ResumeBattleAsync()
    {
        await Connection.CloseAsync();
        Assert.All(Host.Log.Errors, error => Assert.Contains("Battle error data: ", error));
        await LoginAsync();
        return Bot.Enter(Snapshot.BattleInitData, KnownHeroes);
    }

    public Task ReportAsync(Msg.BattleTurnRequest turn) => CallAsync(Calls.BattleTurn, turn);

    /// <summary>Plays all remaining turns. With a result given, the enemies are too tired to act, or the heroes surrender.</summary>
    public Task<bool> FightAsync(BotBattle battle, bool? win = null)
    {
        battle.HeroesSurrender = win == false;
        if (win == true)
        {
            Tire(battle.Processor.EnemiesSquad);
            Tire(Player.Battle.BattleProcess!.EnemiesSquad);
        }

        return battle.FightAsync(ReportAsync);
    }

    public async Task<Msg.BattleEndResponse> FightOnMapAsync(string squadKey, bool win)
    {
        await FaceAsync(squadKey);
        await CallAsync(Calls.BattleEnd, await FightAsync(await StartMapBattleAsync(), win));
        return Pushed(Pushes.BattleEndResult);
    }

    public async Task<Msg.ArenaBattleEndResponse> FightInArenaAsync(bool win)
    {
        await CallAsync(Calls.ArenaBattleEnd, await FightAsync(await StartPvpAsync(), win));
        return Pushed(Pushes.ArenaBattleEndResult);
    }

    // Whoever has most action points acts next, so all these wait until the others have spent as many.
    private static void Tire(IEnumerable<IFightCreatureModel<ICreature>> squad)
    {
        foreach (var fighter in squad) fighter.HandleExtraChangePoints(-50_000);
    }
}
