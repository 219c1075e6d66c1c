namespace Brassfold.Cinderlot.Tests.Rules.Places;

public sealed class ManorTests
{
    private const ResourceEnum Scrap = ResourceEnum.Scrap;

    [Theory]
    [InlineData(0.9, 0, 0, 0)]
    [InlineData(0.95, 0, 1, 0)] // the cycle counts as complete slightly too early, because the player's clock may be ahead
    [InlineData(3.5, 0, 3, 0)]
    [InlineData(3.5, 0.5, 3, 0)]
    [InlineData(3.5, 2, 1, 2)]
    [InlineData(3.5, 2.5, 1, 2)]
    [InlineData(3.5, 50, 0, 3)]
    public async Task Production_cycles_that_are_completed_during_a_boost_give_more_resources(
        double elapsed, double boost, int plain, int boosted)
    {
        Game game = await StartWithTwoWorkersAsync();
        TimeSpan cycle = game.Player.Manor.DeliveryTimer.Interval;
        if (boost > 0) game.Player.Manor.AddBoostTime(cycle * boost);
        game.Host.Time.Advance(cycle * elapsed);

        await game.CallAsync(Calls.ManorTimerTick);
        float reported = game.Connection.AllPushed<Msg.ManorTickResponse>(nameof(Pushes.ManorTick)).Sum(
            tick => tick.AddedResources.Single().Count);
        await game.CallAsync(Calls.ManorTimerTick);

        float expected = 2 * game.Rules.Baracks.Production[Scrap] * (plain + boosted * (1 + game.Rules.RewardedAds.ManorSpeedUpAmount));
        Assert.Equal((expected, expected), (reported, game.Store(Scrap).Amount));
        Assert.Empty(game.PushNames);
    }

    [Fact]
    public async Task Production_above_the_capacity_is_lost()
    {
        Game game = await StartWithTwoWorkersAsync();
        game.Set(Scrap, game.Store(Scrap).Capacity - 3);
        game.Host.Time.Advance(TimeSpan.FromDays(7));

        await game.CallAsync(Calls.ManorTimerTick);
        Assert.Equal(3, game.Pushed(Pushes.ManorTick).AddedResources.Single().Count);

        game.Set(Scrap, 0);
        await game.CallAsync(Calls.ManorTimerTick);
        Assert.Equal(0, game.Store(Scrap).Amount);
    }

    [Fact]
    public async Task After_an_extremely_long_absence_the_resource_store_is_full()
    {
        Game game = await StartWithTwoWorkersAsync();
        game.Player.Manor.DeliveryTimer.Interval = TimeSpan.FromSeconds(1);
        game.Host.Time.Advance(TimeSpan.FromDays(365 * 80));

        await game.CallAsync(Calls.ManorTimerTick);

        Assert.Equal(game.Store(Scrap).Capacity, game.Store(Scrap).Amount);
    }

    [Theory]
    [InlineData(nameof(Calls.AddWorkerIntoBuilding), Scrap, 1, "You try set more then max workers: 3, max - 2")]
    [InlineData(nameof(Calls.AddWorkerIntoBuilding), Scrap, int.MaxValue, "attempt to enslave more workers than possible!")]
    [InlineData(nameof(Calls.AddWorkerIntoBuilding), Scrap, -1, "count")]
    [InlineData(nameof(Calls.AddWorkerIntoBuilding), ResourceEnum.ArenaInterst, 1, "not has building with type: ArenaInterst")]
    [InlineData(nameof(Calls.RemoveWorkerFromBuilding), Scrap, 3, "(building: Scrap;Workers count = 2; removed workers = 3)")]
    [InlineData(nameof(Calls.RemoveWorkerFromBuilding), Scrap, -1, "count")]
    public async Task An_invalid_number_of_workers_is_rejected(string method, ResourceEnum building, int count, string error)
    {
        Game game = await StartWithTwoWorkersAsync();

        await game.ChangesNothingAsync(error, method, new Msg.ChangeWorkersCountData(count, (int)building));
    }

    [Fact]
    public async Task The_barracks_can_be_upgraded_to_the_last_level()
    {
        Game game = await StartWithTwoWorkersAsync();
        await game.CallAsync(Calls.RemoveWorkerFromBuilding, new Msg.ChangeWorkersCountData(1, (int)Scrap));
        await game.ChangesNothingAsync("[ServerSession.PumpManor] Cant pay.", Calls.PumpManor);

        foreach (StuffManorLevel level in game.Stuff.Get<StuffManorLevel>().Skip(1))
        {
            game.Fund(game.Stuff.GetUpgradeBuildingPrice(BuildingUpgradeType.Barracks, level.Level));
            await game.CallAsync(Calls.PumpManor);
            Assert.Equal((level.WorkerAmount - 1, 0f), (game.Player.Manor.FreeWorkers, game.Store(Scrap).Amount));
        }

        var last = game.Pushed(Pushes.PumpingManorResult);
        Assert.Equal((true, -1, null), (last.IsMaxLevel, last.NextLevelWorkersCount, last.UpgradePrice));
        await game.ChangesNothingAsync("is not containt row", Calls.PumpManor);
    }

    [Fact]
    public async Task A_storage_can_be_upgraded_to_the_last_level_even_if_it_is_overfull()
    {
        const ResourceEnum Parts = ResourceEnum.Parts;
        Game game = await StartWithTwoWorkersAsync();
        game.Set(Parts, 10_000_000);
        await game.ChangesNothingAsync("scrap count (0) < upgrade cost count", Calls.UpgradeStorageLevel, (int)Parts);

        Msg.ManorStoragePumpingResponse upgraded = new();
        foreach (StuffBarrackStorage level in game.Stuff.Get<StuffBarrackStorage>().Skip(1))
        {
            game.Set(Scrap, level.UpgradeCost);
            upgraded = await game.CallAsync(Calls.UpgradeStorageLevel, (int)Parts);
            Assert.Equal((level.Capacity[Parts], 0f), (game.Store(Parts).Capacity, game.Store(Scrap).Amount));
        }

        Assert.Equal((true, -1), (upgraded.IsMaxLevel, upgraded.NextLevelCapacity));
        await game.ChangesNothingAsync("currentLevelStuff is null!", Calls.UpgradeStorageLevel, (int)Parts);
    }

    [Fact]
    public async Task An_ad_extends_a_running_production_boost_or_starts_a_new_one()
    {
        Game game = await StartWithTwoWorkersAsync();
        var boost = TimeSpan.FromMinutes(game.Rules.RewardedAds.ManorSpeedUpTime);
        game.Player.Manor.AddBoostTime(TimeSpan.FromMinutes(1));

        await game.CallAsync(Calls.SpeedUpManorByAds);
        Assert.Equal(boost + TimeSpan.FromMinutes(1), game.Player.Manor.AdsBoostTimer!.TimeLeft);
        await game.ChangesNothingAsync("Manor timer is not ready yet", Calls.SpeedUpManorByAds);

        game.Host.Time.Advance(TimeSpan.FromDays(2));
        await game.CallAsync(Calls.SpeedUpManorByAds);
        Assert.Equal(
            new Msg.TimerMessage(boost.Ticks, 0), game.Pushed(Pushes.SpeedUpManorByAdsResult).AdsBoostTimer);
    }

    /// <summary>Starts with two workers who produce scrap, no scrap in the store and a new production cycle.</summary>
    internal static async Task<Game> StartWithTwoWorkersAsync()
    {
        Game game = await Trips.InTownAsync();
        await game.CallAsync(Calls.AddWorkerIntoBuilding, new Msg.ChangeWorkersCountData(2, (int)Scrap));
        game.Player.Manor.DeliveryTimer.Restart();
        game.Set(Scrap, 0);
        return game;
    }
}
