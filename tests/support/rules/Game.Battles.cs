using Brassfold.Cinderlot.Model.Shared.Battle;
using Cinderlot.Tests.Support;

namespace Brassfold.Cinderlot.Tests.Rules;

internal sealed partial class Game
{
    public BattleBot Bot => new(Snapshot);

    public Car CarOnMap => Player.Garage.Cars[Player.Map.MapInfo!.CurrentCarIndex];

    /// <summary>The messages with which the server describes all heroes except those in the hospital.</summary>
    public Msg.HeroResponse[] KnownHeroes => Describe(Player.HeroGroups.SelectMany(group => group));

    /// <summary>A request for an arena battle with the first four available heroes.</summary>
    public Msg.StartPvpRequest PvpRequest => Bot.PvpRequest(Describe(Player.Heroes.Take(4)));

    public Msg.HeroResponse[] Describe(IEnumerable<Hero> heroes) =>
        [.. heroes.Select(hero => Msg.CharacterMessageFactory.Create(hero, Stuff))];

    /// <summary>
    /// Starts an expedition with four heroes if none is running. Replaces all squads on the map by one beside the car, and selects it as
    /// the opponent.
    /// </summary>
    public async Task<MonsterChip> MeetSquadAsync(string squadKey)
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

    /// <summary>
    /// Raises a hero to a level and equips him. The random generator chooses his promotions. Without it, he gets the first offered class
    /// each time.
    /// </summary>
    public void Train(Hero hero, int level, Random? random = null)
    {
        while (hero.Level < level)
        {
            string[] classes = [.. hero.OfferedClasses];
            if (hero.MasterLevelUpgradeRequired) hero.PromoteHero(classes[random?.Next(classes.Length) ?? 0]);
            hero.LevelUp();
        }

        string weapon = Stuff.Get<EquipmentCommonTable>().First(row => row.Type == hero.ClassWeapon).Key;
        hero.EquipEquipment(0, (EquipmentItem)Player.Inventory.Take(GiveEquipment(weapon, RarityEnum.Epic).Id, out _));
        hero.EquipTalisman(0, (TalismanItem)Player.Inventory.Take(Give<TalismanItem>("talisman_lighter").Id, out _));
    }

    public async Task<BotBattle> StartMapBattleAsync()
    {
        decimal power = Bot.PowerOf(Describe(CarOnMap.ReservedHeroes));
        return Bot.CreateBattle(await CallAsync(Calls.StartMapBattle, power), KnownHeroes);
    }

    public async Task<BotBattle> StartPvpAsync() =>
        Bot.CreateBattle((await CallAsync(Calls.StartPvp, PvpRequest)).BattleInitData, KnownHeroes);

    /// <summary>Logs in again, as a client does after a rejected call, and continues the battle from the snapshot.</summary>
    public async Task<BotBattle> ResumeBattleAsync()
    {
        await Connection.CloseAsync();
        Assert.All(Host.Log.Errors, error => Assert.Contains("Battle error data: ", error));
        await LoginAsync();
        return Bot.CreateBattle(Snapshot.BattleInitData, KnownHeroes);
    }

    public Task ReportAsync(Msg.BattleTurnRequest turn) => CallAsync(Calls.BattleTurn, turn);

    /// <summary>
    /// Plays all remaining turns and returns whether the heroes have won. If <paramref name="win"/> is set, the side that should lose does
    /// not act.
    /// </summary>
    public Task<bool> FightAsync(BotBattle battle, bool? win = null)
    {
        battle.HeroesSurrender = win == false;
        if (win == true)
        {
            DelayTurns(battle.Processor.EnemiesSquad);
            DelayTurns(Player.Battle.BattleProcess!.EnemiesSquad);
        }

        return battle.FightAsync(ReportAsync);
    }

    public async Task<Msg.BattleEndResponse> FightOnMapAsync(string squadKey, bool win)
    {
        await MeetSquadAsync(squadKey);
        await CallAsync(Calls.BattleEnd, await FightAsync(await StartMapBattleAsync(), win));
        return Pushed(Pushes.BattleEndResult);
    }

    public async Task<Msg.ArenaBattleEndResponse> FightInArenaAsync(bool win)
    {
        await CallAsync(Calls.ArenaBattleEnd, await FightAsync(await StartPvpAsync(), win));
        return Pushed(Pushes.ArenaBattleEndResult);
    }

    // Takes action points from a squad, so that its creatures do not act. The creature with the most action points acts next.
    private static void DelayTurns(IEnumerable<IFightCreatureModel<ICreature>> squad)
    {
        foreach (var fighter in squad) fighter.HandleExtraChangePoints(-50_000);
    }
}
