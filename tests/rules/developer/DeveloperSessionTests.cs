using Brassfold.Cinderlot.Tests.Rules.Places;

namespace Brassfold.Cinderlot.Tests.Rules.Developer;

public sealed class DeveloperSessionTests
{
    [Fact]
    public async Task The_requests_of_the_developer_panels_are_rejected_unless_developer_tools_are_enabled()
    {
        Game player = await OnMapAsync(developerTools: false);
        Game developer = await OnMapAsync(developerTools: true);

        foreach ((string method, object? argument) in DeveloperCalls.All)
        {
            await player.ChangesNothingAsync($"`{method}` not found", method, argument);

            Task response = developer.CallAsync(method, argument);
            if (method == nameof(Calls.ThrowTimeout)) Assert.False(response.IsCompleted);
            else if (method == nameof(Calls.ThrowServerException)) await Assert.ThrowsAsync<InvalidOperationException>(() => response);
            else await response;
        }
    }

    [Fact]
    public async Task An_amount_that_a_developer_sets_is_limited_to_the_range_from_zero_to_the_capacity()
    {
        Game game = await StartAsync();
        int size = game.Store(ResourceEnum.Parts).Capacity;

        Assert.Equal(5000, await ForceAsync(CurrencyEnum.Soft, 5000));
        Assert.Equal(0, await ForceAsync(CurrencyEnum.Hard, -5));
        Assert.Equal(size, await ForceAsync(ResourceEnum.Parts, size + 1));
        Assert.Equal(0, await ForceAsync(ResourceEnum.Fuel, -1));
        Assert.Equal(7, await ForceAsync(ResourceEnum.Fuel, 7));

        await game.LoginAgainAsync();
        Assert.Equal((5000, 0), (game.Balance(CurrencyEnum.Soft), game.Balance(CurrencyEnum.Hard)));
        Assert.Equal((size, 7), (game.Store(ResourceEnum.Parts).Amount, game.Store(ResourceEnum.Fuel).Amount));

        async Task<int> ForceAsync(Enum kind, int amount) => kind is CurrencyEnum currency
            ? (await game.CallAsync(Calls.ForceCurrency, new Msg.TCurrencyMessage((int)currency, amount))).Amound
            : (await game.CallAsync(
                Calls.ForceResource, new Msg.TResourceMessage((int)(ResourceEnum)kind, amount))).Amound;
    }

    [Fact]
    public async Task A_battle_started_from_the_developer_panel_gives_loot_but_removes_no_monster_from_the_map()
    {
        Game game = await OnMapAsync(developerTools: true);
        int roaming = game.Map.Monsters.Count;
        Msg.TSquadResponse squad = (await game.CallAsync(Calls.GetSquads)).Squads.First();

        await game.CallAsync(Calls.ForceBattle, new Msg.TBattleRequest(squad.Key, squad.ThreatLevel));
        await game.CallAsync(Calls.BattleEnd, await game.FightAsync(await game.StartMapBattleAsync(), win: true));

        Assert.True(game.Pushed(Pushes.BattleEndResult).WinResult.CurrencyReward[(int)CurrencyEnum.Exp] > 0);
        Assert.True(game.Car.Trunk.Exp > 0);
        Assert.Equal(roaming, game.Map.Monsters.Count);
        await game.RejectedAsync("no squad nobody", Calls.ForceBattle, new Msg.TBattleRequest("nobody", 1));
    }

    [Fact]
    public async Task A_developer_can_create_every_item_even_if_the_warehouse_is_full()
    {
        Game game = await StartAsync();
        game.Player.Inventory.GeneralInventory.SetCapacity(0, force: true);
        var keys = await game.CallAsync(Calls.GetAllItemsKeys);
        IEnumerable<string>[] kinds =
        [
            keys.ModItems, keys.ChestItems, keys.CraftItems, keys.QuestItems,
            keys.ContractItems, keys.TalismanItems, keys.BlueprintItems, keys.NaniteItems,
        ];

        foreach (string key in kinds.SelectMany(kind => kind))
        {
            int before = game.Held(key);
            var changes = await game.CallAsync(Calls.CreateItem, new Msg.TCreateItemMessage(key, 0, 2));
            Assert.Equal(key, changes.AddedItems.Concat(changes.ChangedItems).Single().Key);
            Assert.Equal(keys.TalismanItems.Contains(key) ? 1 : 2, game.Held(key) - before);
        }

        Assert.All(kinds, Assert.NotEmpty);
    }

    [Fact]
    public async Task A_talisman_created_by_a_developer_gets_one_of_the_selected_bonuses_for_each_level()
    {
        Game game = await StartAsync();
        Msg.Stat[] chosen = [.. new[] { 2.5m, 3m, 4.5m }.Select(value => new Msg.Stat((int)StatType.Endurance, value))];

        await game.CallAsync(Calls.CreateTalisman, new Msg.TTalismanCreateRequest("talisman_tutorial_base", 3, perks: [], chosen));
        await game.LoginAgainAsync();

        var talisman = (TalismanItem)game.Player.Inventory.Get("talisman_tutorial_base");
        Assert.Equal((3, 10m), (talisman.LevelContainer.Level, talisman.Stats.Single().Value.Value));
    }

    /// <summary>The developer tool sends each selected value as a fraction of the highest value that can be selected.</summary>
    [Theory]
    [InlineData(1, 7)]
    [InlineData(1, 9)]
    [InlineData(4, 8)]
    public async Task Equipment_created_by_a_developer_gets_the_selected_values_plus_the_bonus_of_the_blacksmith(
        int blacksmithLevel, int value)
    {
        const StatType stat = StatType.Strength;
        Game game = await StartAsync();
        var mods = await game.CallAsync(Calls.GetCommonEquipmentMods, (int)RarityEnum.Rare);
        Msg.TEquipmentModMessage mod = mods.Mods.Single(mod => mod.Key == "mod_strength_rare");
        Msg.TEquipmentAffixMessage affix = mod.Slots.Single().Affixes.Single();
        Assert.Equal(((int)stat, 8), (affix.Type, affix.Value));
        var chosen = new Msg.TEquipmentSelctedAffixMessage(affix.Key, value / 9m);

        Msg.CraftItemResponse common = await game.CallAsync(
            Calls.CraftCommonEquipment,
            new Msg.TCommonEquipmentCraftRequest(
                "weapon_second_hand_rifle",
                blacksmithLevel,
                (int)RarityEnum.Rare,
                [new Msg.TEquipmentSelectedModMessage(mod.Key, [chosen])]));
        Msg.CraftItemResponse unique = await game.CallAsync(
            Calls.CraftUniqueEquipment,
            new Msg.TUniqueEquipmentCraftRequest(game.Stuff.Get<StuffEquipUniqueKeys>().First().Key, blacksmithLevel, [chosen]));
        await game.LoginAgainAsync();

        decimal bonus = ItemFactory.GetBlacksmithBonus(game.Stuff, blacksmithLevel).Stats.GetValueOrDefault(stat)?.Value ?? 0;
        foreach (Msg.CraftItemResponse response in new[] { common, unique })
        {
            Assert.Empty(response.PricePaid.PriceUnits);
            var piece = (EquipmentItem)game.Player.Inventory.Get(response.ItemsChanges.AddedItems.Single().Id);
            Assert.Equal(value * (1 + bonus), piece.Stats[stat].Value, precision: 6);
        }
    }

    [Fact]
    public async Task A_hero_whose_health_a_developer_has_reduced_is_still_wounded_after_the_next_login()
    {
        Game game = await StartAsync();

        await game.CallAsync(Calls.HurtHero);
        await game.LoginAgainAsync();

        Assert.Equal(game.Player.Heroes[0].MaxHealth / 2, game.Player.Heroes[0].Health);
    }

    [Fact]
    public async Task The_developer_panel_can_reset_daily_tasks_and_used_promo_codes()
    {
        Game game = await StartAsync();
        await game.CallAsync(Calls.GetDailyQuestsInitData, DateTime.UtcNow);
        int scoreOfAVisit = game.Player.DailyQuests.Day!.Score;
        game.Player.ApplyedPromocodes.Add("GIFT");

        await game.CallAsync(Calls.FillDailies);
        await game.CallAsync(Calls.ResetPromocodes);

        Assert.All(
            game.Player.DailyQuests.Day!.Quests.Concat(game.Player.DailyQuests.Week!.Quests),
            task => Assert.Equal(task.Task.Tiers.Sum(tier => tier.Reward), task.Score));
        Assert.Empty(game.Player.ApplyedPromocodes);

        await game.CallAsync(Calls.ResetDailies);
        await game.CallAsync(Calls.GetDailyQuestsInitData, DateTime.UtcNow);
        Assert.Equal(scoreOfAVisit, game.Player.DailyQuests.Day!.Score);
    }

    private static Task<Game> StartAsync() => Game.StartAsync(World.Town, developerTools: true);

    private static async Task<Game> OnMapAsync(bool developerTools)
    {
        Game game = await Game.StartAsync(World.Town, developerTools: developerTools);
        game.Player.Garage.SetUnlocked(Sketch.Location, true);
        game.Set(ResourceEnum.Fuel, 300);
        await game.CallAsync(Calls.GoOnMap, game.CreateGoOnMapRequest());
        return game;
    }
}
