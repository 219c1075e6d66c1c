using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class GarageTests
{
    private const string Plate = "material_plate_common";

    [Fact]
    public void Buying_the_missing_thirty_units_of_fuel_fills_the_tank_even_if_the_price_is_rounded()
    {
        using TestClient game = MapActions.InTown(
            seed => seed.Set(ResourceEnum.Fuel, seed.Player.Garage.Stats[CarStatsEnum.Fuel] - 30),
            TestWorld.EditedWithoutStory(("Resources.csv", table => Regex.Replace(table, "Fuel,[^,]+", "Fuel,0.3"))));
        game.OpenExpedition();
        IExpeditionViewModel screen = game.Get<IExpeditionViewModel>();
        int tank = screen.FuelAmount.Value.y;
        Assert.Equal($"{tank - 30}/{tank}", screen.FuelCount.Value);

        screen.OpenAddFuel();
        game.Get<IMessageWithPriceModel>().Accept();
        game.Settle();

        Assert.Equal(new Int2(tank, tank), screen.FuelAmount.Value);
        Assert.Equal(1_000_000 - 10, game.Balance(CurrencyEnum.Hard));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_window_with_a_load_closes_after_a_reconnect_if_the_player_has_unloaded_the_car_on_another_computer()
    {
        using TestClient game = TestClient.Play(seed => seed.Veteran().Send("Rust", 1, CarState.WaitForUnload));
        game.OpenExpedition();
        game.Get<IExpeditionViewModel>().OpenGarage();
        game.Get<IGarageViewModel>().AllCars[1].ActionButtonPressed();
        Assert.True(game.Get<IReturnPopup>().IsActive.Value);

        game.Connection.RefusesConnections = true;
        game.Connection.Cut();
        game.RunUntil<IConnectionPendingState>();
        TestClient other = game.SecondDevice().LogIn();
        other.Garage.UnloadCar(1);
        other.Settle();
        other.Quit();
        game.Connection.RefusesConnections = false;

        game.RunUntil<IGarageState>();
        game.Settle();
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_healed_hero_returns_to_the_same_seat_but_a_hero_whom_the_player_has_removed_does_not()
    {
        using TestClient game = MapActions.InTown();
        game.OpenExpedition();
        foreach ((int seat, IHero hero) in game.Tavern.FreeHeroes.Take(4).Index()) game.Garage.SetHero(seat, hero);
        ulong[] squad = Seated();
        game.GoBack();
        game.LogIn(seed => seed.Injure(TimeSpan.FromMinutes(5), game.Host.Clock));
        game.OpenExpedition();
        Assert.Equal(squad[1..], Seated());

        game.Get<IExpeditionViewModel>().HeroesSquad[3].OnPressed();
        game.Advance(TimeSpan.FromMinutes(6));
        Assert.Equal(squad[..3], Seated());

        ulong[] Seated() => [.. game.Garage.HeroesForReserve.Select(seat => seat.Value).OfType<IHero>().Select(hero => hero.Id)];
    }

    [Fact]
    public void A_hero_who_is_dismissed_while_the_expedition_is_planned_is_removed_from_the_squad()
    {
        using TestClient game = MapActions.InTown();
        game.OpenExpedition();
        foreach ((int seat, IHero hero) in game.Tavern.FreeHeroes.Take(4).Index()) game.Garage.SetHero(seat, hero);
        game.GoBack();
        game.Enter(DowntownState.OpenBar);

        game.Connection.Responses.Hold();
        game.Get<ITavernViewModel>().DismissHero(game.Tavern.FreeHeroes[0]);
        game.Accept();
        game.GoBack();
        game.OpenExpedition();
        game.Connection.Responses.Release();
        game.Settle();

        Assert.Equal([false, true, true, true], game.Garage.HeroesForReserve.Select(seat => seat.Value is not null));
    }

    [Fact]
    public void The_player_can_rename_a_car_that_was_just_bought()
    {
        using TestClient game = MapActions.InTown();
        IGarageViewModel garage = OpenGarage(game);
        IInputCarNameViewModel naming = game.Get<IInputCarNameViewModel>();
        int owned = garage.AllCars.Count;

        garage.BuyNewCarClick();
        naming.Accept("Mule");
        game.Settle();
        garage.AllCars[owned].RenameButtonClick();
        Assert.Equal("Mule", naming.StartNameOnOpen.Value);
        int money = game.Balance(CurrencyEnum.Soft);
        naming.Accept(naming.StartNameOnOpen.Value);
        Assert.Equal((typeof(GarageState), money), (game.Window!.GetType(), game.Balance(CurrencyEnum.Soft)));

        garage.AllCars[owned].RenameButtonClick();
        naming.Accept("Pram");
        game.Settle();

        Assert.Equal(("Pram", owned + 1), (garage.AllCars[owned].Name.Value, game.Garage.AvailableCars.Value));
        Assert.IsType<GarageState>(game.Window);
        Assert.Empty(game.Get<IWalletIntrenal>().PendingPayments);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_car_can_be_upgraded_until_there_are_no_more_recipes()
    {
        using TestClient game = MapActions.InTown(seed => seed.Set(ResourceEnum.Scrap, 250).Set(ResourceEnum.Parts, 80));
        List<string> toasts = game.WatchToasts();
        IGarageViewModel garage = OpenGarage(game);
        ICarUpgradeCraftWindowViewModel window = game.Get<ICarUpgradeCraftWindowViewModel>();
        int tank = game.Garage.CarsStats[CarStatsEnum.Fuel].Value;

        garage.StatPanelClick(CarStatsEnum.Fuel);
        window.Craft();
        window.Craft(); // the second click of a double click must not buy a second upgrade
        game.Settle();
        garage.StatPanelClick(CarStatsEnum.Fuel);

        Assert.Equal(tank + window.UpgradeAmount.Value, game.Get<IExpeditionViewModel>().FuelAmount.Value.y);
        ICarStat stat = garage.CarStats[CarStatsEnum.Fuel];
        Assert.Equal((1, false), (stat.Level.Value, stat.UpgradeAvailable.Value));
        Assert.Equal(["successful_craft_thing", "expedition_garage_carupgrade_cap_met"], toasts);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void An_upgrade_is_marked_as_new_until_the_player_has_opened_it()
    {
        using TestClient game = MapActions.InTown();
        IGarageViewModel garage = OpenGarage(game);
        ICarStat[] upgradable = [.. garage.CarStats.Values.Where(stat => stat.UpgradeAvailable.Value)];
        Assert.NotEmpty(upgradable);

        foreach (ICarStat stat in upgradable)
        {
            Assert.True(stat.NewNotification.Value.Value && garage.NewNotification.Value.Value);
            garage.StatPanelClick(stat.Stat);
            Assert.False(stat.NewNotification.Value.Value);
            game.Get<INestedStateMachine>().Event(ClosableState.CloseButton);
        }

        Assert.False(garage.NewNotification.Value.Value);
    }

    [Fact]
    public void The_player_sees_why_a_car_cannot_leave()
    {
        using TestClient game = MapActions.InTown(seed => seed.Set(ResourceEnum.Fuel, 11.9f));
        List<string> toasts = game.WatchToasts();
        game.OpenExpedition();
        IExpeditionViewModel screen = game.Get<IExpeditionViewModel>();
        game.Garage.ClearHeroes();

        screen.OpenChooseLocation();
        Assert.IsType<NoOneHeroMessageState>(game.Window);
        game.Accept();

        game.Garage.SetHero(2, game.Tavern.FreeHeroes[0]);
        screen.OpenChooseLocation();
        Assert.IsType<NotFullCarMessageState>(game.Window);
        game.Accept();

        // The drive to the location costs 10 units of fuel, and each step costs 2.
        game.Get<ILocationsViewModel>().AvailableLocations.Single(entry => entry.Location.Key == MapActions.Plains).GoOnMap();
        Assert.Equal(["expedition_dest_text_nofuel"], toasts);
        Assert.IsType<SelectLocationState>(game.Window);
    }

    [Fact]
    public void If_the_load_of_a_car_does_not_fit_into_the_warehouse_the_player_can_buy_the_missing_space()
    {
        using TestClient game = ReturnWithPlates(seed => seed.Give(Plate, 5000));
        int before = game.Get<IWarehouseModel>().Peek(Plate);

        game.Get<IReturnPopup>().Go();
        Assert.IsType<UnloadWithExpandInventoryDialogueState>(game.Window);
        game.Get<IMessageWithPriceModel>().Accept();
        game.Settle();

        Assert.IsType<DowntownEntryState>(game.Window);
        Assert.Equal(before + 3, game.Get<IWarehouseModel>().Peek(Plate));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_player_who_cannot_pay_for_more_warehouse_space_can_discard_the_load_of_a_returned_car()
    {
        using TestClient game = ReturnWithPlates(seed => seed.Give(Plate, 5000).Set(CurrencyEnum.Hard, 0).Set(CurrencyEnum.Soft, 0));
        IReturnPopup popup = game.Get<IReturnPopup>();
        popup.Go();
        game.Get<IMessageWithPriceModel>().Accept();
        Assert.IsType<GoToShopState>(game.Window);
        game.Decline();

        popup.Dump();
        game.Accept();
        Assert.Equal((0, false), (popup.Items.Value.Count, popup.DumpInteractive.Value));
        popup.Go();
        game.Settle();

        Assert.Equal(40, game.Balance(CurrencyEnum.Soft));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void If_the_connection_is_lost_while_a_car_is_unloaded_the_player_can_try_again()
    {
        using TestClient game = ReturnWithPlates();
        game.Connection.Requests.Hold();
        game.Get<IReturnPopup>().Go();
        Assert.True(game.Garage.CarActionInProgress.Value);
        game.CutAndReconnect();

        ICarViewModel car = OpenGarage(game).AllCars[0];
        Assert.False(car.ActionInProgress.Value);
        car.ActionButtonPressed();
        game.Get<IReturnPopup>().Go();
        game.Settle();

        Assert.Equal(CarState.Free, car.State.Value);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void When_a_car_is_unloaded_its_heroes_return_to_their_seats_unless_other_heroes_have_taken_them()
    {
        using TestClient game = ReturnWithPlates(seed => seed.FillTavern(1));
        ulong[] crew = [.. game.Garage.AllCars[0].ReservedHeroes.Select(hero => hero.Id)];
        IHero other = game.Tavern.FreeHeroes.Single();
        game.Get<IReturnPopup>().Back();
        game.OpenExpedition();
        game.GoBack(); // the player looks at the empty seats and returns to the town

        IGarageViewModel garage = OpenGarage(game);
        game.Garage.SetHero(1, other);
        garage.AllCars[0].ActionButtonPressed();
        game.Get<IReturnPopup>().Go();
        game.Settle();

        Assert.Equal([crew[0], other.Id, crew[2], crew[3]], game.Garage.HeroesForReserve.Select(seat => seat.Value?.Id ?? 0));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // the warehouse is full, so the server leaves the load in the car
    public void A_car_that_is_being_unloaded_automatically_cannot_be_unloaded_a_second_time(bool hasRoom)
    {
        using TestClient game = ReturnWithPlates(seed =>
        {
            seed.Player.Garage.Cars[1].State = CarState.Pushing;
            if (!hasRoom) seed.Give(Plate, 5000);
        });
        game.Get<IReturnPopup>().Back();
        game.Connection.Requests.Hold();
        game.Garage.TryUnloadCar();

        IGarageViewModel garage = OpenGarage(game);
        garage.AllCars[1].PushingTimerEnd(); // a second car arrives while the first one is being unloaded
        garage.AllCars[0].ActionButtonPressed();
        Assert.IsType<GarageState>(game.Window);
        game.Connection.Requests.Release();
        game.Settle();

        Assert.False(garage.AllCars[0].ActionInProgress.Value);
        Assert.Equal(hasRoom ? CarState.Free : CarState.WaitForUnload, garage.AllCars[0].State.Value);
    }

    [Fact]
    public void The_price_in_the_question_about_bringing_a_car_home_decreases_over_time_and_is_the_price_that_the_player_pays()
    {
        using TestClient game = MapActions.InTown();
        game.Host.Clock.Stop(); // otherwise, the price could decrease between the question and the payment
        DateTime arrival = game.Host.Clock.GetUtcNow().UtcDateTime.AddHours(10);
        game.LogIn(seed => seed.Send("Mule", 0, CarState.Pushing, arrival));
        OpenGarage(game).AllCars[0].ActionButtonPressed();
        int first = ShownPrice();

        game.CutAndReconnect();
        game.Advance(TimeSpan.FromHours(5));
        ICarViewModel car = game.Get<IGarageViewModel>().AllCars[0];
        car.CalculateForceBackPrice(TimeSpan.FromTicks(car.ReturningTime - game.Host.Clock.GetLocalNow().Ticks)); // as its view does
        int last = ShownPrice();
        game.AgreeToPay();
        game.Settle();

        Assert.InRange(last, 1, first - 1);
        Assert.Equal(1_000_000 - last, game.Balance(CurrencyEnum.Hard));

        int ShownPrice() => game.Get<IMessageWithPriceModel>().Price.Value!.Amount();
    }

    private static IGarageViewModel OpenGarage(TestClient game)
    {
        game.OpenExpedition();
        game.Get<IExpeditionViewModel>().OpenGarage();
        return game.Get<IGarageViewModel>();
    }

    /// <summary>Starts a game in town after a trip. The open window shows the items from the car: three plates and 40 coins.</summary>
    private static TestClient ReturnWithPlates(Action<Seed>? more = null, params Installer[] installers)
    {
        TestClient game = MapActions.OnMap(
            seed =>
            {
                seed.Load(Plate, 3).Give("questitem_aviafuel").Player.Garage.Cars[0].Trunk.AddSoft(40);
                more?.Invoke(seed);
            },
            installers: installers);
        game.Map.GoTeleport();
        game.Get<IEvacuationPopupViewModel>().EvacuateForPayment();
        game.RunUntil<ExpeditionReturnState>();
        game.Settle();
        return game;
    }
}
