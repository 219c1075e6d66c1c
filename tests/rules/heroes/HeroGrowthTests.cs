/*
 * Checks how a hero gains levels, is promoted and is dismissed, and which events the hero list
 * raises. The tests of pure rules build their heroes directly, while the others take a running
 * game from WithGunnerAt and send it requests as a client would. These mostly try the refusals
 * first, each with just one condition unmet, and then the request that succeeds. Expected numbers
 * come from the game's own tables, so a change of balance there need not break the tests.
 */
namespace Brassfold.Cinderlot.Tests.Rules;

public class HeroGrowthTests
{
    /// <summary>
    /// Holds the level limit and the price of the first promotion, which several tests share.
    /// </summary>
    private static readonly CharacterUniParam FirstRank = World.Stuff.Get<CharacterUniParam>().Row(1);

    [Fact]
    public void The_stat_points_of_each_new_level_are_distributed_in_the_proportions_of_the_hero()
    {
        var hero = new Hero(1, "hero_gunner_w", RarityEnum.Rare, "Wren", World.Stuff, new Random(3));
        var shares = World.Stuff.Get<CharacterAppearance>().Row(hero.AppearanceKey).StatChances;
        StuffHeroStartParam rarity = World.Stuff.Get<StuffHeroStartParam>().Row(hero.Rarity);
        decimal before = Total();

        // Going from level 1 to 41 takes 40 steps, hence the factor 40 below.
        while (hero.Level < 41)
            hero.LevelUp();

        // Points that could not be distributed stay in ResidualUnallocatedPoints, so they must be
        // added or the sum would fall short.
        Assert.Equal(40 * rarity.PointsPerLevel, Total() - before + hero.ResidualUnallocatedPoints, precision: 10);
        decimal deviation = World.Stuff.GlobalVariables.Random.CharacterParamRandom;
        foreach ((StatType type, decimal share) in shares)
        {
            // A stat's share applies to the starting points and the level points together. With
            // invented numbers: 400 points and a share of 0.25 give 100, and a deviation of 0.1
            // then allows 89 to 111, including one point of slack on each side.
            decimal expected = (rarity.PointsAmount + 40 * rarity.PointsPerLevel) * share;
            Assert.InRange(hero.Stats[type].Value, expected * (1 - deviation) - 1, expected * (1 + deviation) + 1);
        }

        // Sums anew at each call, and counts only stats that have a share, so resistances and the
        // like stay out.
        decimal Total() => shares.Keys.Sum(type => hero.Stats[type].Value);
    }

    [Fact]
    public async Task A_new_level_costs_experience_and_heals_the_hero()
    {
        (Game game, Hero hero) = await WithGunnerAt(level: 1);
        // Nearly dead, so that the healing shows. The first request fails for lack of experience
        // and the second has exactly the price, which stands in the row of the level to be
        // reached.
        hero.Health = 1;
        await game.RejectedAsync("[LevelUpHero] can't pay price.", Calls.LevelUpHero, hero.Id);
        game.Set(CurrencyEnum.Exp, game.Stuff.Get<CharacterLeveling>().Row(2).Xp);

        await game.CallAsync(Calls.LevelUpHero, hero.Id);

        var result = game.Pushed(Pushes.LevelUpHeroResult);
        Assert.Equal((2, 0, hero.MaxHealth), (result.HeroLevel, game.Balance(CurrencyEnum.Exp), hero.Health));
        await game.LoginAgainAsync();
        // The stats sent with the new level must be the same after another login.
        Assert.Equal(result.BaseStats, game.Snapshot.HeroesContainerData.Heroes[0].BaseStats);
    }

    [Theory]
    [InlineData("tavern", "max tavern allowed hero level reached")]
    [InlineData("class", "current hero of maximum master class level")]
    [InlineData("table", "current hero of maximum level")]
    public async Task The_level_of_a_hero_is_limited_by_the_tavern_and_by_the_class_and_by_the_level_table(string limit, string error)
    {
        (Game game, Hero hero) = await WithGunnerAt(limit switch
        {
            "tavern" => World.Stuff.Get<StuffTavernParam>().Row(1).MaxMercLevel,
            "class" => FirstRank.MaxMasterLevel,
            _ => World.Stuff.Get<CharacterLeveling>()[^1].Level,
        });
        // More than enough experience, so the price cannot be the reason for the refusal.
        game.Set(CurrencyEnum.Exp, int.MaxValue);

        await game.RejectedAsync(error, Calls.LevelUpHero, hero.Id);
    }

    [Fact]
    public async Task A_hero_can_be_promoted_only_at_the_maximum_level_and_only_for_the_full_price()
    {
        (Game game, Hero hero) = await WithGunnerAt(FirstRank.MaxMasterLevel - 1);
        var offer = (await game.CallAsync(Calls.GenerateDataToPromoteHero, hero.Id)).Data[^1];
        StuffHeroClass master = game.Stuff.Get<StuffHeroClass>().Row(offer.Key);
        var request = new Msg.PromoteHeroRequest(hero.Id, offer.Key);
        // One level short of the maximum. The direct LevelUp below closes that gap without a
        // payment, and the next refusal is then about the class.
        await game.RejectedAsync("Hero of non maximum master class level", Calls.PromoteHero, request);
        hero.LevelUp();
        await game.RejectedAsync("You cant choose this master class", Calls.PromoteHero, new Msg.PromoteHeroRequest(hero.Id, "bulwark"));
        // The money is complete but the class items are still missing, so the promotion must fail
        // until both are there.
        game.Set(CurrencyEnum.Soft, FirstRank.Cost);
        await game.RejectedAsync("Not enough resources to upgrade the hero.", Calls.PromoteHero, request);
        game.Give<Item>(master.ClassItem, FirstRank.MasterItemAmount);
        // Any tactic other than 0 will do: the promotion has to set it back to 0, which would not
        // show otherwise.
        await game.CallAsync(Calls.SetSelectedTacticInHero, new Msg.SetTacticOnHeroRequest(hero.Id, 3));
        decimal dexterity = hero.Stats[StatType.Dexterity].Value;

        await game.CallAsync(Calls.PromoteHero, request);

        Msg.HeroResponse promoted = game.Pushed(Pushes.PromoteHeroResult).Hero;
        Assert.Equal((2, 1, 0), (promoted.MasterLevel, promoted.LevelWithoutMasterLevelClasses, promoted.SelectedTactic));
        Assert.Equal(offer.Skills, promoted.Skills);
        // The bonus of the new class is added to the dexterity the hero already had, while the
        // resistance is compared with the value of the class alone.
        Assert.Equal(dexterity + master.Bonuses[StatType.Dexterity], hero.Stats[StatType.Dexterity].Value);
        Assert.Equal(master.Resistances[StatType.PhysicalResistance], hero.Stats[StatType.PhysicalResistance].Value);
        Assert.Equal((0, 0), (game.Balance(CurrencyEnum.Soft), game.Held(master.ClassItem)));
    }

    [Fact]
    public async Task A_promoted_hero_whose_level_is_too_low_gets_a_higher_level_at_login()
    {
        (Game game, Hero hero) = await WithGunnerAt(level: 5);
        // Promotes the hero directly, past the level check of the request. The login then has to
        // lift him from level 5 to the level at which a promotion is allowed.
        hero.PromoteHero(hero.OfferedClasses.First());

        await game.LoginAgainAsync();

        Assert.Equal(FirstRank.MaxMasterLevel, game.Player.FindHero(hero.Id).Level);
    }

    [Fact]
    public async Task Dismissing_a_hero_returns_equipment_and_part_of_the_experience()
    {
        (Game game, Hero hero) = await WithGunnerAt(level: 6);
        EquipmentItem vest = game.GiveEquipment("armor_road_vest");
        await game.CallAsync(Calls.EquipEquipment, new Msg.HeroEquipRequest(hero.Id, 0, vest.Id));
        // With no room at all the worn vest cannot come back, so the plain dismissal is refused
        // and the hero keeps his place for the second attempt.
        game.Player.Inventory.EquipmentInventory.SetCapacity(0, force: true);
        await game.RejectedAsync("You don't have enough space in inventory", Calls.DismissHero, hero.Id);
        game.Set(CurrencyEnum.Hard, 10_000);
        game.Player.Inventory.EquipmentInventory.SetCapacity(game.Stuff.GlobalVariables.Storage.EquipmentCapacityBase);
        // Fills the normal capacity to the last place, so the vest fits only if the request really
        // enlarges the warehouse.
        while (game.Player.Inventory.EquipmentInventory.FreeSpace > 0)
            game.GiveEquipment("armor_wax_coat");

        var request = new Msg.DismissHeroWithExpandInventoryRequest(hero.Id, [new() { TabType = 1, Quantity = 1 }]);
        var result = (await game.CallAsync(Calls.DismissHeroWithExpandInventory, request))
            .DismissHeroResponse;

        // A level costs the experience in its own row, so a hero of level 6 accounts for the first
        // six rows.
        int spent = game.Stuff.Get<CharacterLeveling>().Take(6).Sum(row => row.Xp);
        // The cast drops any fraction of the refund. The balance holds nothing else, because
        // WithGunnerAt raises levels without touching it.
        Assert.Equal((int)(spent * game.Stuff.GlobalVariables.Revive.DismissExpCashback), game.Balance(CurrencyEnum.Exp));
        Assert.Equal(spent, result.XPCountForAdd + result.XPCountLoss);
        Assert.Equal(vest.Id, Assert.Single(result.InventoryChanges.AddedItems).Id);
        await game.RejectedAsync("heroes not contains hero with id: 1", Calls.DismissHero, hero.Id);
        await game.RejectedAsync("heroes not contains hero with id: 1", Calls.DismissHeroWithExpandInventory, request);
    }

    [Fact]
    public void The_hero_list_raises_an_event_for_each_changed_hero_and_then_one_for_the_new_count()
    {
        // Ids count from 0, so the hero at index 4 has id 4; he is never added to the list.
        Hero[] all = [.. World.Stuff.Get<TutorialStartSquad>().Select((row, i) => new Hero(row, (ulong)i, World.Stuff, new Random(1)))];
        var heroes = new Heroes();
        List<string> events = [];
        heroes.OnHeroAdded += hero => events.Add($"+{hero.Id}");
        heroes.OnHeroRemoved += hero => events.Add($"-{hero.Id}");
        heroes.OnHeroesCountChanged += count => events.Add($"={count}");

        heroes.AddRange(all[..3]);
        heroes.Remove(all[4]);
        heroes.Remove(all[1]);
        heroes.Clear();
        heroes.Clear();

        // Removing a hero who is not in the list raises nothing, but clearing an empty list still
        // reports the count, hence the second "=0". AddRange reports the count once, after all
        // three additions.
        Assert.Equal("+0 +1 +2 =3 -1 =2 -0 -2 =0 =0", string.Join(' ', events));
    }

    /// <summary>
    /// Levels the first hero of the town directly, which costs no experience and skips the limits
    /// that the request checks. After a new login, look the hero up again by id, as the login test
    /// does, instead of relying on the returned object.
    /// </summary>
    private static async Task<(Game, Hero)> WithGunnerAt(int level)
    {
        Game game = await Game.StartAsync(World.Town);
        Hero hero = game.Player.Heroes[0];
        while (hero.Level < level)
            hero.LevelUp();
        return (game, hero);
    }
}
