using System.Text.RegularExpressions;

namespace Brassfold.Cinderlot.Tests.Rules;

public class TavernTests
{
    private static readonly Call<Nothing, Msg.ForcedGenerationOfMercenariesResponse> SoftRefresh =
        Calls.ForcedGenerationOfMercenariesForSoftCurrency;

    private static readonly TimeSpan BatchInterval = TimeSpan.FromSeconds(World.Stuff.GlobalVariables.Tavern.MercenaryRefreshDelay);
    private static readonly Msg.BuyHeroRequest ForCoins = new((int)CurrencyEnum.Soft);

    [Fact]
    public async Task The_first_recruits_of_a_new_player_come_from_the_tutorial_and_stay_after_a_login()
    {
        Game game = await Game.StartAsync(World.Town);
        var recruits = game.Snapshot.HeroesContainerData.Recruits;

        await game.LoginAgainAsync();

        var expected = game.Stuff.Get<TutorialFirstRecruits>().Select(row => row.AppearanceKey);
        Assert.Equal(expected, recruits.Select(recruit => recruit.AppearanceKey));
        Assert.Equal(recruits, game.Snapshot.HeroesContainerData.Recruits);
    }

    [Fact]
    public void A_recruit_whose_speed_is_0_in_the_appearance_table_gets_the_highest_action_cost()
    {
        IStuff stuff = World.With(("CharacterAppearance.csv", "hero_slow,medic,Female,Common,1,1,0,0,0,0,true,1,Kestrel"));

        Recruit recruit = RecruitFactory.Create(1, "medic", "hero_slow", RarityEnum.Common, "Snail", stuff, isFree: true);

        Assert.Equal(Value(StatType.Strength) / stuff.GlobalVariables.Combat.SkillCdSpeedMod, Value(StatType.ActionCost));

        decimal Value(StatType type) => recruit.StatsMin.Single(stat => stat.Type == type).Value;
    }

    [Fact]
    public async Task The_client_also_knows_the_classes_to_which_heroes_can_no_longer_be_promoted()
    {
        string retired = World.Stuff.Get<StuffHeroClass>().First(row => row.Type == ClassTypeEnum.Master).Key;
        IStuff updated = World.Edited(("CharacterClass.csv", table => Regex.Replace(table, $"(?<=.),{retired},", ",None,")));

        Game game = await Game.StartAsync(updated);

        Assert.Contains(retired, game.Snapshot.TavernData.AllHeroClasses.Select(known => known.ClassKey));
    }

    [Fact]
    public async Task New_recruits_have_unique_names_and_get_unused_appearances_as_long_as_there_are_any()
    {
        Game game = await Game.StartAsync(World.Town);
        Heroes crew = game.Player.Garage.Cars[0].ReservedHeroes; // heroes in cars also use names and appearances
        ILookup<string, string> appearances = game.Stuff.Get<CharacterAppearance>().ToLookup(row => row.Class, row => row.Key);

        // Adds a hero with each unused appearance, one after the other. The last recruits therefore have to share appearances.
        string[] unused =
            [.. appearances.SelectMany(each => each).Except(game.Player.AllHeroes.Select(hero => hero.AppearanceKey))];
        foreach (string appearance in unused)
        {
            for (int batch = 0; batch < 10; batch++)
            {
                await Refresh(game);
                Recruit[] recruits = [.. game.Player.Tavern.Recruits.CurrentObjects];
                Assert.Distinct(game.Player.AllHeroes.Select(hero => hero.Name).Concat(recruits.Select(recruit => recruit.Name)));

                string[] used =
                    [.. game.Player.AllHeroes.Select(hero => hero.AppearanceKey), .. recruits.Select(recruit => recruit.AppearanceKey)];
                foreach (IGrouping<string, string> ofClass in appearances)
                {
                    string[] usedInClass = [.. used.Where(ofClass.Contains)];
                    Assert.Equal(Math.Min(usedInClass.Length, ofClass.Count()), usedInClass.Distinct().Count());
                }
            }

            crew.Add(HeroFactory.Create(
                appearance, RarityEnum.Common, game.Player.IdGenerator, game.Stuff, new Random(1), game.Player.AllHeroes));
        }
    }

    [Fact]
    public async Task Recruits_of_all_classes_appear_even_if_only_three_hero_appearances_are_unused()
    {
        Game game = await Game.StartAsync(World.Town);
        string[] classes = [.. game.Stuff.Get<CharacterAppearance>().Select(row => row.Class).Distinct()];
        string[] unknown =
        [
            .. game.Stuff.Get<CharacterAppearance>().Select(row => row.Key)
                .Except(game.Player.AllHeroes.Select(hero => hero.AppearanceKey)),
        ];
        game.Player.Garage.Cars[0].ReservedHeroes.AddRange(unknown.Skip(3).Select(appearance =>
            HeroFactory.Create(appearance, RarityEnum.Common, game.Player.IdGenerator, game.Stuff, new Random(1))));

        HashSet<string> classesSeen = [];
        for (int batch = 0; batch < 20; batch++)
        {
            await Refresh(game);
            classesSeen.UnionWith(game.Player.Tavern.Recruits.CurrentObjects.Select(recruit => recruit.ClassKey));
        }

        Assert.Equal(classes.Order(), classesSeen.Order());
    }

    [Fact]
    public async Task Recruits_that_were_just_replaced_do_not_appear_again_if_their_class_has_other_appearances()
    {
        Game game = await Game.StartAsync(World.Town);
        for (int batch = 0; batch < 20; batch++)
        {
            string[] replaced = Appearances();
            await Refresh(game);
            Assert.Empty(replaced.Intersect(Appearances()));
        }

        string[] Appearances() => [.. game.Player.Tavern.Recruits.CurrentObjects.Select(recruit => recruit.AppearanceKey)];
    }

    [Theory]
    [InlineData(CurrencyEnum.Soft)]
    [InlineData(CurrencyEnum.Hard)]
    public async Task A_reserved_recruit_can_be_hired_only_once_and_has_the_announced_stats(CurrencyEnum currency)
    {
        Game game = await Game.StartAsync(World.Town);
        Recruit recruit = game.Player.Tavern.Recruits.CurrentObjects[1];
        game.Fund(currency == CurrencyEnum.Soft ? recruit.HirePriceSoft : recruit.HirePriceHard);
        await game.CallAsync(Calls.ReserveRecruit, new Msg.ReserveRecruitRequest(recruit.Id));
        await game.RejectedAsync("Currency Exp is not supported in ServerSession.BuyHero", Calls.BuyHero, new Msg.BuyHeroRequest(2));

        var hired = await game.CallAsync(Calls.BuyHero, new Msg.BuyHeroRequest((int)currency));

        await game.LoginAsync();
        Hero hero = game.Player.FindHero(hired.Hero.Id);
        Assert.Equal((recruit.Id, recruit.Name, 0), (hired.RecruitId, hero.Name, game.Balance(currency)));
        Assert.InRange(hero.PowerValue, recruit.PowerMin, recruit.PowerMax);
        await game.RejectedAsync("no recruit is reserved", Calls.BuyHero, ForCoins);
        await game.RejectedAsync("No one object to reserve - Recruit", Calls.ReserveRecruit, new Msg.ReserveRecruitRequest(recruit.Id));
    }

    [Fact]
    public async Task A_contract_gives_one_free_recruit_who_can_still_be_hired_after_two_refreshes_if_reserved()
    {
        Game game = await Game.StartAsync(World.Town);
        var contract = game.Give<ContractItem>("contract_epic");
        game.Host.Time.Advance(BatchInterval / 2);

        var batch = (await game.CallAsync(
            Calls.ForceGenerateMercenariesUsingContract,
            new Msg.ForceGenerateMercenariesUsingContractRequest(contract.Id))).RefreshResponse;

        Assert.Equal([true, false, false], batch.Recruits.Select(recruit => recruit.HirePriceSoft.PriceUnits[0].Amount == 0));
        Assert.Equal(((int)RarityEnum.Epic, BatchInterval.TotalMilliseconds), (batch.Recruits[0].Rarity, batch.NextTickDelay));
        Assert.Equal(0, game.Held(contract.Key));

        await game.CallAsync(Calls.ReserveRecruit, new Msg.ReserveRecruitRequest(batch.Recruits[0].Id));
        await game.CallAsync(SoftRefresh);
        await game.CallAsync(SoftRefresh);
        await game.CallAsync(Calls.BuyHero, ForCoins);
        await game.RejectedAsync("no recruit is reserved", Calls.BuyHero, ForCoins);
    }

    [Fact]
    public async Task New_recruits_also_replace_the_free_recruit_from_a_contract()
    {
        Game game = await Game.StartAsync(World.Town);
        await game.CallAsync(
            Calls.ForceGenerateMercenariesUsingContract,
            new Msg.ForceGenerateMercenariesUsingContractRequest(game.Give<ContractItem>("contract_epic").Id));
        Recruit fromContract = game.Player.Tavern.Recruits.CurrentObjects[0];

        game.Host.Time.Advance(BatchInterval);
        await game.CallAsync(Calls.TavernTimerTick);

        Assert.All(game.Player.Tavern.Recruits.CurrentObjects, recruit => Assert.False(recruit.IsFree));

        // The server has already replaced the recruits. A client that does not have the new list yet can still hire an old recruit.
        await game.CallAsync(Calls.ReserveRecruit, new Msg.ReserveRecruitRequest(fromContract.Id));
        await game.CallAsync(Calls.BuyHero, ForCoins);
        await game.RejectedAsync(
            "No one object to reserve - Recruit", Calls.ReserveRecruit, new Msg.ReserveRecruitRequest(fromContract.Id));
    }

    [Fact]
    public async Task If_no_recruit_can_be_generated_the_request_is_rejected_and_nothing_is_paid()
    {
        Game game = await Game.StartAsync(World.Edited(
            ("TavernContractsContent.csv", table => table.Replace(",1", ",0")),
            ("TavernParams.csv", table => Regex.Replace(table, @"(?m)^(4,\d+,\d+),.*", "$1,0,0,0,0,0,0"))));
        game.Set(CurrencyEnum.Hard, 1000);

        await game.RejectedAsync("weights must be greater than 0", Calls.ForcedGenerationOfMercenariesForHardCurrency);
        await game.RejectedAsync(
            "weights must be greater than 0",
            Calls.ForceGenerateMercenariesUsingContract,
            new Msg.ForceGenerateMercenariesUsingContractRequest(game.Give<ContractItem>("contract_epic").Id));
    }

    [Fact]
    public async Task An_item_that_is_not_a_contract_cannot_be_used_to_get_a_recruit()
    {
        Game game = await Game.StartAsync(World.Town);
        var request = new Msg.ForceGenerateMercenariesUsingContractRequest(game.Give<Item>("questitem_medkit").Id);

        await game.RejectedAsync("is not a contract", Calls.ForceGenerateMercenariesUsingContract, request);
    }

    [Fact]
    public async Task Each_paid_refresh_of_the_recruits_costs_the_next_price_in_the_table_until_the_next_free_refresh()
    {
        Game game = await Game.StartAsync(World.Town);
        var steps = game.Stuff.Get<StuffService>().WithKey(ServiceTypeEnum.tavernrefresh);
        int[] prices = [.. steps.Where(row => row.Type == "Soft").Select(row => row.Cost)];

        foreach ((int step, int cost) in prices.Append(prices[^1]).Index())
        {
            game.Set(CurrencyEnum.Soft, cost);
            var batch = await game.CallAsync(SoftRefresh);
            Assert.Equal((step + 2, 3, 0), (batch.Index, batch.Recruits.Count, game.Balance(CurrencyEnum.Soft)));
        }

        await game.RejectedAsync("Not enough currency", SoftRefresh);
        await game.CallAsync(Calls.TavernTimerTick);
        Assert.Empty(game.PushNames);

        game.Host.Time.Advance(BatchInterval * 3.5);
        await game.CallAsync(Calls.TavernTimerTick);
        var tick = game.Pushed(Pushes.TavernTick);
        Assert.Equal((prices[0], BatchInterval.TotalMilliseconds / 2), (tick.NewSoftPrice.PriceUnits[0].Amount, tick.NextTickDelay));
    }

    [Fact]
    public async Task A_client_whose_clock_is_ahead_gets_new_recruits_only_once_per_interval()
    {
        Game game = await Game.StartAsync(World.Town);
        TimeSpan early = TimeSpan.FromSeconds(3);

        game.Host.Time.Advance(BatchInterval - early);
        await game.CallAsync(Calls.TavernTimerTick);
        Assert.Equal((BatchInterval + early).TotalMilliseconds, game.Pushed(Pushes.TavernTick).NextTickDelay);

        ulong[] batch = [.. game.Player.Tavern.Recruits.CurrentObjects.Select(recruit => recruit.Id)];
        await game.CallAsync(Calls.TavernTimerTick);
        Assert.Equal(batch, game.Player.Tavern.Recruits.CurrentObjects.Select(recruit => recruit.Id));
    }

    [Fact]
    public async Task A_refresh_for_gems_can_bring_recruits_of_higher_rarities_than_the_tavern_level_allows()
    {
        Game game = await Game.StartAsync(World.Town);
        RarityEnum best = game.Player.Tavern.ParamsAt(1).Weight.Where(weight => weight.Value > 0).Max(weight => weight.Key);
        game.Set(CurrencyEnum.Soft, int.MaxValue);
        game.Set(CurrencyEnum.Hard, int.MaxValue);

        Assert.Equal((int)best, await BestOfManyBatches(SoftRefresh));
        Assert.True(await BestOfManyBatches(Calls.ForcedGenerationOfMercenariesForHardCurrency) > (int)best);

        async Task<int> BestOfManyBatches(Call<Nothing, Msg.ForcedGenerationOfMercenariesResponse> method)
        {
            List<Msg.RecruitMessage> recruits = [];
            for (int batch = 0; batch < 100; batch++)
                recruits.AddRange((await game.CallAsync(method)).Recruits);
            return recruits.Max(recruit => recruit.Rarity);
        }
    }

    [Fact]
    public async Task After_a_long_absence_the_player_gets_new_recruits_only_once()
    {
        Game game = await Game.StartAsync(World.Town);

        await game.LoginAgainAsync(away: BatchInterval * 50);

        Assert.Equal([4UL, 5, 6], game.Snapshot.HeroesContainerData.Recruits.Select(recruit => recruit.Id));
    }

    [Theory]
    [InlineData(nameof(Calls.ForceGenerateNewMercenariesForAds), 4)]
    [InlineData(nameof(Calls.ForceGenerateNewMercenariesSkipAds), 1)]
    public async Task The_ad_for_new_recruits_has_a_cooldown_even_if_it_was_skipped(
        string method, ulong firstRecruit)
    {
        Game game = await Game.StartAsync(World.Town);

        await game.CallAsync(method);

        Assert.Equal(firstRecruit, game.Player.Tavern.Recruits.CurrentObjects[0].Id);
        await game.RejectedAsync("You try watch more ads in tavern that you can", Calls.ForceGenerateNewMercenariesForAds);
    }

    [Fact]
    public async Task Heroes_in_cars_and_in_the_hospital_count_towards_the_capacity_of_the_tavern()
    {
        Game game = await Game.StartAsync();
        while (game.KnownHeroes.Length < game.Player.Tavern.MaxCapacity - 1)
            game.Player.Heroes.Add(NewHero());
        game.Player.Hospital.AddHeroFromSave(NewHero(), new TimerInterval(game.Host.Time, TimeSpan.FromDays(1)));
        await game.CallAsync(Calls.ReserveRecruit, new Msg.ReserveRecruitRequest(1));
        await game.RejectedAsync("[BuyHero] not enough capacity for buy hero", Calls.BuyHero, ForCoins);
        game.Set(CurrencyEnum.Hard, game.Stuff.GlobalVariables.Tavern.CapacityUpgradeCost);

        var room = await game.CallAsync(Calls.AddTavernExtraCapacity);

        Assert.Equal(game.Snapshot.TavernData.MaxCapacity + 5, room.ChangeCapacityResponse.CurrentLevelCapacity);
        Assert.Equal(0, game.Balance(CurrencyEnum.Hard));
        await game.CallAsync(Calls.BuyHero, ForCoins);

        Hero NewHero() => HeroFactory.Create("hero_medic_m", RarityEnum.Common, game.Player.IdGenerator, game.Stuff, new Random(1));
    }

    [Fact]
    public async Task Each_tavern_upgrade_has_the_effects_that_were_announced_before()
    {
        Game game = await Game.StartAsync(World.Town);
        int capacity = game.Snapshot.TavernData.NextLevelMercenaryCapacity;
        int heroLevel = game.Snapshot.TavernData.NextMaxLevelHeroes;

        for (int level = 2; level <= game.Player.Tavern.MaxLevel; level++)
        {
            game.Fund(game.Stuff.GetUpgradeBuildingPrice(BuildingUpgradeType.Tavern, level));
            await game.CallAsync(Calls.UpgradeTavernLevel);

            var upgrade = game.Pushed(Pushes.UpgradeTavernLevelResult);
            Assert.Equal((capacity, heroLevel), (upgrade.ChangeCapacityResponse.CurrentLevelCapacity, upgrade.CurrentMaxLevelHeroes));
            Assert.Equal(upgrade.IsMaxLevel, upgrade.NextUpgradeCost is null);
            (capacity, heroLevel) = (upgrade.ChangeCapacityResponse.NextLevelCapacity, upgrade.NextMaxLevelHeroes);
        }

        await game.LoginAgainAsync();
        Assert.Equal((true, capacity), (game.Snapshot.TavernData.IsMaxLevel, game.Snapshot.TavernData.MaxCapacity));
        await game.RejectedAsync("current tavern level is max", Calls.UpgradeTavernLevel);
    }

    private static async Task Refresh(Game game)
    {
        game.Fund(game.Player.Tavern.GetRefreshPrice(CurrencyEnum.Soft));
        await game.CallAsync(SoftRefresh);
    }
}
