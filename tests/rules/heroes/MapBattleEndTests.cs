/*
 * Checks what the end of a battle on the map does to loot, heroes, car and fuel. A test meets a
 * squad, fights it through a bot or changes the fighters' health by hand, and then compares the
 * pushed result with the game's state, often after a new login. The last test needs no running
 * game: it gives BattleLoot a made-up drop table and survivors from WithDropBonuses.
 */
using System.Collections.Immutable;
using Cinderlot.Tests.Support;

namespace Brassfold.Cinderlot.Tests.Rules;

public class MapBattleEndTests
{
    private const string Pack = "squad_litter";

    [Fact]
    public async Task After_a_victory_the_monster_disappears_and_the_trunk_contains_the_earned_currencies()
    {
        Game game = await Game.StartAsync(World.Town);
        await game.CallAsync(Calls.GetDailyQuestsInitData, game.Host.Time.GetUtcNow().UtcDateTime);

        Msg.BattleWin win = (await game.FightOnMapAsync(Pack, win: true)).WinResult;

        // The order of the pushes counts. Quest updates are filtered out, so their number and
        // place do not matter.
        Assert.Equal(
            [nameof(Pushes.DailyQuestsChanges), nameof(Pushes.DailyQuestsChanges), nameof(Pushes.BattleEndResult)],
            game.PushNames.Where(name => name != nameof(Pushes.UpdateQuests)));
        // Single throws unless the pack has exactly one row for soft currency. The plain amount is
        // expected, so the heroes here must have no drop bonus.
        int coins = game.Stuff.Get<MonsterSquadDropTable>().WithKey(Pack).Single(row => row.DropKey == "Soft").Amount;
        Assert.Equal(coins, win.CurrencyReward[(int)CurrencyEnum.Soft]);
        Assert.True(win.LeavesLoot);

        await game.LoginAsync();
        Assert.Null(game.Snapshot.BattleInitData);
        Assert.DoesNotContain(game.Player.Map.MapInfo!.Monsters, chip => chip.Key == Pack);
        Assert.NotEmpty(game.Player.Loot.Items);
        Assert.Equal((coins, win.CurrencyReward[(int)CurrencyEnum.Exp]), (game.CarOnMap.Trunk.Soft, game.CarOnMap.Trunk.Exp));
    }

    [Fact]
    public async Task Heroes_who_die_in_a_map_battle_are_treated_in_the_hospital_only_after_the_expedition()
    {
        Game game = await Game.StartAsync(World.Town);
        await game.MeetSquadAsync(Pack);
        await game.StartMapBattleAsync();
        var fighters = game.Player.Battle.BattleProcess!.HeroesSquad.ToDictionary(hero => hero.CreatureModel.Id);
        // Taking away all his health kills hero 3, while hero 4 loses just 7 points, to show that
        // wounds last beyond the battle.
        fighters[3].ChangeHealth(-fighters[3].Health, EffectTypeEnum.Dmg_Instant, StatType.None, heroImmortal: false, 0);
        fighters[4].ChangeHealth(-7, EffectTypeEnum.Dmg_Instant, StatType.None, heroImmortal: false, 0);

        // The second start has to lead back into the running battle. A fresh one would forget the
        // dead hero and the wound.
        await game.CallAsync(Calls.BattleEnd, await game.FightAsync(await game.StartMapBattleAsync(), win: true));

        var end = game.Pushed(Pushes.BattleEndResult);
        Assert.Equal([3UL], end.DeadHeroes);
        Assert.Equal(fighters[4].MaxHealth - 7, (decimal)end.WinResult.NewHeroesHealth[4]);
        await game.LoginAgainAsync();
        Assert.Equal([1UL, 2, 4], game.CarOnMap.ReservedHeroes.Select(hero => hero.Id).Order().ToArray());
        Assert.Equal(fighters[4].MaxHealth - 7, game.Player.FindHero(4).Health);
        // The dead hero waits, but the hospital shows no treatment yet because the car is still
        // out.
        Assert.Equal((1, 0), (game.Player.Hospital.HeroesWaiting.Count, game.Snapshot.Hospital.Heroes.Count));
    }

    [Fact]
    public async Task A_defeat_on_the_map_empties_the_trunk_and_returns_the_remaining_fuel()
    {
        Game game = await Game.StartAsync(World.Town);
        // Wins first to fill the trunk; otherwise the empty trunk after the defeat would prove
        // nothing.
        await game.FightOnMapAsync(Pack, win: true);
        // With an empty store, the amount found there at the end is exactly the fuel that came
        // back from the car.
        game.Set(ResourceEnum.Fuel, 0);
        int fuel = game.Player.Map.MapInfo!.CurrentFuel;

        Msg.BattleEndResponse end = await game.FightOnMapAsync(Pack, win: false);

        Assert.Equal(
            [nameof(Pushes.UpdateHospital), nameof(Pushes.BattleEndResult)],
            game.PushNames.Where(name => name != nameof(Pushes.UpdateQuests)));
        Assert.Equal(4, game.Pushed(Pushes.UpdateHospital).Heroes.Count);
        Assert.Equal((fuel, CarState.Free, 0), (end.LostResult.FuelLeft, game.CarOnMap.State, game.CarOnMap.Trunk.Soft));
        // After the defeat there is no battle to start, and the call answers without success.
        Assert.False((await game.CallAsync(Calls.StartMapBattle, 0m)).Success);
        Assert.Equal(fuel, game.Store(ResourceEnum.Fuel).Amount);
    }

    [Fact]
    public async Task Heroes_cannot_die_on_the_tutorial_map()
    {
        Game game = await Game.StartAsync();
        await game.MeetSquadAsync("squad_doorstep");
        BotBattle battle = await game.StartMapBattleAsync();
        battle.HeroesSurrender = true;

        for (int turn = 0; turn < 40; turn++)
            await game.ReportAsync(battle.PlayTurn());

        // Exactly 1 shows that the enemies did hurt somebody badly and that the damage stopped
        // short of death. The 40 turns must be enough for that.
        Assert.Equal(1, game.Player.Battle.BattleProcess!.HeroesSquad.Min(hero => hero.Health));
    }

    [Fact]
    public void The_drop_bonuses_of_all_survivors_are_added_up()
    {
        Hero[] survivors =
        [
            WithDropBonuses((StatType.ExpDrop, 10), (StatType.SoftDrop, 20)),
            WithDropBonuses((StatType.ExpDrop, 5), (StatType.ItemDrop, 50)),
        ];
        MonsterSquadDropTable[] drops =
        [
            new() { DropType = ItemDropType.Currency, DropKey = "Soft", Amount = 7, DropChance = 1.01f },
            new() { DropType = ItemDropType.Currency, DropKey = "Exp", Amount = 10, DropChance = 1.01f },
            .. Enumerable.Repeat(new MonsterSquadDropTable { DropType = ItemDropType.Mod, DropChance = 0.4f }, 2000),
            .. Enumerable.Repeat(new MonsterSquadDropTable { DropType = ItemDropType.Contract, DropChance = 0.4f }, 2000),
        ];
        List<ItemDropType> dropped = [];

        // The callback notes each drop that it is asked to turn into items and supplies none, as
        // only the counts matter.
        var loot = new BattleLoot(drops, survivors, new Random(1), drop =>
        {
            dropped.Add(drop.DropType);
            return [];
        });

        // Bonuses of the survivors are summed and the result is rounded up: 7 with 20% more is
        // 8.4, so 9, and 10 with 10% + 5% more is 11.5, so 12.
        Assert.Equal((9, 12), (loot.Currencies[CurrencyEnum.Soft], loot.Currencies[CurrencyEnum.Exp]));
        // The item bonus of 50% lifts the chance of a mod from 0.4 to 0.6, about 1200 of 2000.
        // Contracts do not profit and stay near 800. Both ranges allow 80 either way.
        Assert.InRange(dropped.Count(type => type == ItemDropType.Mod), 1120, 1280);
        Assert.InRange(dropped.Count(type => type == ItemDropType.Contract), 720, 880);
    }

    /// <summary>
    /// Puts the bonuses on a single piece of jewelry, so they reach the loot through the hero's
    /// equipment.
    /// </summary>
    private static Hero WithDropBonuses(params (StatType Type, decimal Percent)[] bonuses)
    {
        var hero = new Hero(1, "hero_gunner_w", RarityEnum.Common, "Wren", World.Stuff, new Random(1));
        var stats = bonuses.Select(stat => new StatValue(stat.Type, stat.Percent)).ToImmutableArray();
        hero.EquipEquipment(0, new EquipmentItem(1, "charm", "charm", stats, RarityEnum.Common, 1) { Slot = EquipmentSlotEnum.Jewelry });
        return hero;
    }
}
