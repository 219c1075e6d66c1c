using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Warehouse;
using NSubstitute;

namespace Cinderlot.Client.Model.Tests.Prices;

/// <summary>In these tests, the player has 100 coins, 19.5 scrap, 4 bolts in the warehouse and 2 bolts in his car.</summary>
public class WalletTests
{
    private readonly Wallet wallet = new();
    private readonly PlayerCurrenciesModel currencies = new();
    private readonly ModelItem<float> scrap = new(19.5f);
    private readonly CraftItem boltsInTrunk = new(2, "bolt", 1, RarityEnum.Common, 2);
    private readonly ModelItem<ILocationModel?> location = new(null);

    public WalletTests()
    {
        currencies.Set(CurrencyEnum.Soft, 100);

        var resources = Substitute.For<IPlayerResourcesModel>();
        resources.Resources.Returns(new DictionaryOfModelItems<ResourceEnum, float> { [ResourceEnum.Scrap] = scrap });
        resources.WhenForAnyArgs(model => model.Subtract(default, 0)).Do(call => scrap.Value -= call.Arg<float>());
        resources.WhenForAnyArgs(model => model.AddResources(default, 0, false)).Do(call => scrap.Value += call.Arg<float>());

        var warehouse = Substitute.For<IWarehouseModel>();
        warehouse.Items.Returns(new ModelItemList<IItem>());
        warehouse.Peek("bolt").Returns(4);

        var car = Substitute.For<IPlayerCar>();
        car.Trunk.Items.Returns(new ModelItemList<IItem> { boltsInTrunk });
        car.Peek("bolt").Returns(_ => boltsInTrunk.Count.Value);
        var garage = Substitute.For<IGarageModel>();
        garage.AllCars.Returns(new ModelItemList<IPlayerCar> { car });

        var map = Substitute.For<IMapModel>();
        map.CarInExpeditionIndex.Returns(new ModelItem<int>(0));
        map.CurrentLocation.Returns(location);

        wallet.Initialize(currencies, resources, warehouse, garage, map);
    }

    [Theory]
    [InlineData("30 soft", 3)]
    [InlineData("60 soft, 60 soft", 0)]
    [InlineData("10 soft, 10 scrap", 1)]
    [InlineData("20 scrap", 0)]
    [InlineData("2 bolt, 0 soft", 2)]
    [InlineData("3 bolt, 2 bolt", 0)]
    [InlineData("", int.MaxValue)]
    public void The_scarcest_currency_or_item_limits_how_often_a_price_can_be_paid(string price, int times)
    {
        Assert.Equal(times > 0, wallet.CanPay(Parse(price), out int amount));
        Assert.Equal(times, amount);
    }

    [Fact]
    public void Items_in_a_car_can_pay_a_price_only_while_the_car_is_on_the_map()
    {
        IPriceUnit bolts = Parse("1 bolt").PriceUnits[0];
        int changes = 0;
        wallet.OnBecameDirty += () => changes++;

        location.Set(Substitute.For<ILocationModel>());
        boltsInTrunk.SetCount(3);
        Assert.Equal((7, 1), (wallet.GetAvailableResourcesCount(bolts), changes));

        location.Set(null);
        boltsInTrunk.SetCount(5);
        Assert.Equal((4, 1), (wallet.GetAvailableResourcesCount(bolts), changes));
    }

    [Theory]
    [InlineData("50 soft, 5 scrap", 50, 14.5f)]
    [InlineData("40 soft", 60, 19.5f)]
    [InlineData("70 soft, 1 scrap", 30, 18.5f)]
    [InlineData("50 soft, 25 scrap", 50, 0)]
    public void If_the_server_charges_a_different_amount_than_expected_the_balance_is_corrected(string charged, int soft, float scrapLeft)
    {
        long id = wallet.Spend(Pay("50 soft, 5 scrap"));
        Assert.Equal(50, currencies.Currencies[CurrencyEnum.Soft].Value);

        wallet.ConfirmSpending(id, Pay(charged));

        Assert.Equal((soft, scrapLeft), (currencies.Currencies[CurrencyEnum.Soft].Value, scrap.Value));
        Assert.Empty(wallet.PendingPayments);
    }

    [Fact]
    public void Only_a_pending_payment_can_be_confirmed()
    {
        wallet.ConfirmSpending(IWallet.NoSpending, Pay("1 soft"));
        long cleared = wallet.Spend(Pay("1 soft"));
        wallet.ClearSpendingsQueue();
        wallet.Spend(Pay("1 soft"));

        Assert.Contains(
            "not found", Assert.Throws<InvalidOperationException>(() => wallet.ConfirmSpending(cleared, Pay("1 soft"))).Message);
    }

    [Fact]
    public void Items_and_real_money_cannot_be_deducted_before_the_server_responds()
    {
        Assert.Throws<NotImplementedException>(() => wallet.Spend(Pay("10 soft, 1 bolt")));
        Assert.Throws<NotSupportedException>(() => wallet.CanPay(new Price(new RealPriceUnit(1))));
        Assert.Equal(100, currencies.Currencies[CurrencyEnum.Soft].Value);
    }

    [Fact]
    public void A_price_is_multiplied_in_single_precision_as_on_the_server()
    {
        Price one = Parse("999999 soft, 2 bolt");

        Assert.True((one * 17).Equals(Parse("34 bolt, 16999984 soft")));
        Assert.False(one.Equals(one * 17));
    }

    [Fact]
    public void A_displayed_price_is_updated_even_if_the_old_and_the_new_price_are_equal_according_to_Equals()
    {
        var shown = new ModelItem<IPrice>(Parse("10 soft, 10 soft"));
        Price next = Parse("10 soft, 5 scrap");
        Assert.True(shown.Value.Equals(next));

        shown.Set(next);

        Assert.Same(next, shown.Value);
    }

    private static Payment Pay(string price) => new(Parse(price), Spendings.Tavern.BuyHero);

    private static Price Parse(string price) => new(
        from unit in price.Split(", ", StringSplitOptions.RemoveEmptyEntries)
        let parts = unit.Split(' ')
        let amount = int.Parse(parts[0])
        select parts[1] switch
        {
            "soft" => new CurrencyPriceUnit(CurrencyEnum.Soft, amount),
            "scrap" => new ResourcePriceUnit(ResourceEnum.Scrap, amount),
            _ => (PriceUnit)new CraftItemPriceUnit(parts[1], RarityEnum.Common, amount),
        });
}
