using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Price;
using Microsoft.Extensions.Time.Testing;
using NSubstitute;

namespace Cinderlot.Client.Model.Tests.Manor;

public sealed class ManorModelTests
{
    private static readonly TimeSpan Minute = TimeSpan.FromMinutes(1);

    private readonly FakeTimeProvider clock = new();
    private readonly ManorModel manor;
    private readonly IManorItemInfoModel fuel;

    public ManorModelTests()
    {
        manor = new ManorModel(
            Substitute.For<IClient>(), Substitute.For<INestedStateMachine>(), Substitute.For<ISoundManagerReceiver>(),
            Substitute.For<IWallet>(), Substitute.For<IAdvertisement>(), Substitute.For<IAdCooldownModelInternal>(), clock);
        manor.SetStartData(
            new ManorLevel(1, Workers: 3, NextLevelWorkers: 4, IsMaxLevel: false, null), new(Minute, TimeSpan.FromSeconds(20)),
            adsSpeedUpAmount: 0.5f, adsSpeedUpTime: 5,
            new Dictionary<ResourceEnum, float> { [ResourceEnum.Fuel] = 0.3f, [ResourceEnum.Scrap] = 1.5f });
        fuel = manor.SetBuildingInfo(
            ResourceEnum.Fuel, new StorageLevel(1, Capacity: 100, 200, false, new Price([])), workers: 3, maxWorkers: 3, 0, efficacy: 2);
    }

    [Theory]
    [InlineData(95, false, 100)]
    [InlineData(120, false, 120)]
    [InlineData(100, true, 110)]
    public void Resources_can_exceed_the_storage_capacity_only_if_the_caller_forces_it(float stored, bool force, float expected)
    {
        manor.SetResources(ResourceEnum.Fuel, stored);
        manor.AddResources(ResourceEnum.Fuel, 10, force);
        Assert.Equal(expected, manor.Resources[ResourceEnum.Fuel].Value);
    }

    [Theory]
    [InlineData(ResourceEnum.Scrap, 7, 11)]
    [InlineData(ResourceEnum.Fuel, 30, 10)] // A price of 9 would buy only 29.999998 units.
    public void The_price_of_missing_resources_is_rounded_up_so_that_it_buys_the_whole_amount(
        ResourceEnum resource, int amount, int price) =>
        Assert.Equal(price, manor.GetConvertationPrice(resource, amount));

    [Theory]
    [InlineData(0, 6, 17)] // 17 deliveries of 6 units fill the 100 units of the storage.
    [InlineData(4, 9, 15)] // Four boosted deliveries of 9 units, then 11 deliveries of 6 units.
    [InlineData(60, 9, 12)] // 12 boosted deliveries of 9 units.
    public void The_time_until_a_storage_is_full_includes_the_production_boost_only_while_it_lasts(
        int boostMinutes, float production, int deliveries)
    {
        if (boostMinutes > 0) manor.SetAdsBoostTimer(new(boostMinutes * Minute, TimeSpan.Zero));
        manor.Tick();

        Assert.Equal(production, fuel.ProductionCount.Value);
        Assert.Equal(deliveries * Minute - TimeSpan.FromSeconds(20), fuel.LeftToFill());
    }
}
