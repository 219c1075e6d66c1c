using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Applies the result of a map battle to the expedition.
public partial class ServerSession
{
    [RemotingMethod(nameof(Calls.BattleEnd))]
    public void BattleEnd(bool isWin)
    {
        // Arena battles end in ArenaBattleEnd, which also updates the league, pays the victory tokens and publishes the player's squad.
        if (modelPlayer.Battle.BattleState != BattleStateEnum.Map) throw new InvalidOperationException("Battle isn't in map state");

        Send(Pushes.BattleEndResult, CurrentBattleContext.BattleEnd(isWin));
    }

    /// <summary>Applies the result of a map battle, either fought or predicted, and notifies the quests.</summary>
    internal Msg.BattleEndResponse MapBattleEnd(Replica battleProcessor)
    {
        if (!battleProcessor.IsOver(out bool win)) throw new InvalidOperationException("The battle must not be over!");

        // This code can throw an exception, for example because of a faulty table. It therefore comes before all changes of the player's
        // progress.
        MapInfo map = modelPlayer.Map.GetLast();
        MonsterChip monster = modelPlayer.Battle.Monster ?? throw new InvalidOperationException("ModelPlayer.Battle.Monster == null");
        Car car = modelPlayer.Garage.CarOf(map);
        Hero[] liveHeroes = [.. battleProcessor.HeroesSquad.Where(hero => hero.IsAlive).Select(hero => (Hero)hero.CreatureModel)];
        Hero[] deadHeroes = [.. battleProcessor.HeroesSquad.Where(hero => !hero.IsAlive).Select(hero => (Hero)hero.CreatureModel)];
        BattleLoot? loot = win ? GenerateLootAfterBattle(monster.Key, map.Key, liveHeroes) : null;

        modelPlayer.Battle.Finish();
        modelPlayer.BattleAnalyzer.AnalyzerResult = null;
        if (win) CountDailyVictory(battleProcessor);
        foreach (FightCreatureModel fighter in battleProcessor.HeroesSquad)
            KeepHealth(fighter);
        modelPlayer.Hospital.AddHeroesToWaiting(deadHeroes);

        foreach (Hero hero in deadHeroes)
            car.ReservedHeroes.Remove(hero);

        var response = new Msg.BattleEndResponse { CarIndex = map.CurrentCarIndex, DeadHeroes = { deadHeroes.Select(hero => hero.Id) } };
        if (loot is not null) MapWinBattle(map, car, monster, loot);
        else response.LostResult = MapLoseBattle(map, car);

        SetBattleEnded(win);
        if (win) RequestCheckpoint(); // after a crash, the player must not have to repeat the fight

        // The updates of the quests may have healed the crew or placed a new monster in the cell of the defeated one. The client has
        // already received these updates, so the result must describe the state after them.
        if (loot is not null) response.WinResult = DescribeVictory(monster.Position, loot, liveHeroes);
        return response;
    }

    private static void KeepHealth(FightCreatureModel fighter)
    {
        var hero = (Hero)fighter.CreatureModel;
        if (fighter.IsAlive)
        {
            hero.Health = fighter.Health;
            hero.CurrentCValue = fighter.CurrentCValue;
        }
        else hero.Reset();
    }

    private BattleLoot GenerateLootAfterBattle(string monsterSquadKey, string locationKey, IReadOnlyList<Hero> liveHeroes) => new(
        stuff.Get<MonsterSquadDropTable>().WithKey(monsterSquadKey), liveHeroes, random,
        drop => GenerateItemsAfterBattle(drop.DropType, drop.DropKey, drop.Amount, locationKey));

    private void CountDailyVictory(Replica battle)
    {
        modelPlayer.DailyQuests.RegisterEvent(TaskTypeEnum.task_fight);
        foreach (string faction in battle.EnemiesSquad.Select(enemy => ((Enemy)enemy.CreatureModel).Faction).Distinct())
            modelPlayer.DailyQuests.RegisterEvent(TaskTypeEnum.task_hunt, faction);
    }

    private void MapWinBattle(MapInfo map, Car car, MonsterChip monster, BattleLoot loot)
    {
        modelPlayer.Quests.DecreaseSpawnCounter(monster.SpawnerID);
        if (map.Monsters.Find(chip => chip.Position == monster.Position) is { } beaten) map.Monsters.Remove(beaten);
        modelPlayer.Battle.Monster = null;

        modelPlayer.Loot.Put(loot.Items);
        car.Trunk.AddSoft(loot.Currencies.GetValueOrDefault(CurrencyEnum.Soft));
        car.Trunk.AddExp(loot.Currencies.GetValueOrDefault(CurrencyEnum.Exp));
    }

    private Msg.BattleWin DescribeVictory(Int2 cell, BattleLoot loot, Hero[] liveHeroes) => new()
    {
        MonsterPosition = modelPlayer.Map.GetLast().Monsters.Exists(chip => chip.Position == cell) ? null : cell.ToMessage(),
        CurrencyReward = { loot.Currencies.ToDictionary(reward => (int)reward.Key, reward => reward.Value) },
        NewHeroesHealth = { liveHeroes.ToDictionary(hero => hero.Id, Msg.DecimalValue (hero) => hero.Health) },
        LeavesLoot = modelPlayer.Loot.Items.Count > 0,
    };

    private Msg.BattleLost MapLoseBattle(MapInfo map, Car car)
    {
        car.Trunk.Clear();
        car.SetState(CarState.Free);
        return new Msg.BattleLost(LeaveWithFuel(map));
    }
}
