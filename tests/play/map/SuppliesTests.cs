using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.LootSync;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Cinderlot.ViewModel.Map;
using Brassfold.Cinderlot.ViewModel.Map.FuelDistillationPopup;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class SuppliesTests
{
    private const string Aviafuel = "questitem_aviafuel";
    private const string Salvage = "salvage_fuel_1";

    [Fact]
    public void With_an_empty_tank_the_player_must_distill_enough_fuel_for_the_next_step()
    {
        using TestClient game = MapActions.OnMap(seed => seed.FuelInCar(5).Load(Salvage, 2).Give(Salvage, 3));
        game.DriveTo(MapActions.Cells[6]);
        Assert.Equal(MapActions.Cells[2], game.CarCell);
        IFuelDistillationPopupViewModel still = game.Get<IFuelDistillationPopupViewModel>();
        game.Get<IOutOfFuelPopupViewModel>().CraftFuel();
        still.Close();
        Assert.IsType<OutOfFuelState>(game.Window);

        game.Get<IOutOfFuelPopupViewModel>().CraftFuel();
        Assert.Equal([5, 0, 0, 0], still.DistillChests.Select(chest => chest.Quantity.Value));
        int load = game.Map.CurrentTrunkCapacity.Value;
        still.DistillChests[0].Distill();
        still.DistillChests[0].Distill(); // a second click before the response must not distil a second item
        game.Settle();
        Assert.Equal((4, 1 + still.DistilledFuel.Value), (still.DistillChests[0].Quantity.Value, still.CurrentFuel.Value));
        Assert.Equal(load / 2, game.Map.CurrentTrunkCapacity.Value);

        still.DistillAll();
        game.Settle();
        Assert.Equal(DistillChestState.None, still.DistillChests[0].State.Value);
        still.Close();
        game.DriveTo(MapActions.Cells[6]);

        Assert.Equal(MapActions.Cells[6], game.CarCell);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_player_returns_to_the_map_if_the_distilled_fuel_arrives_after_he_has_closed_the_window()
    {
        using TestClient game = MapActions.OnMap(seed => seed.FuelInCar(5).Load(Salvage, 2));
        game.DriveTo(MapActions.Cells[6]);
        game.Get<IOutOfFuelPopupViewModel>().CraftFuel();
        game.Get<IFuelDistillationPopupViewModel>().DistillAll();
        game.Get<IFuelDistillationPopupViewModel>().Close();
        Assert.IsType<OutOfFuelState>(game.Window);

        game.Settle();

        Assert.IsType<StayOnMapState>(game.Window);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void If_a_reconnect_puts_the_car_back_the_offer_to_fly_home_does_not_lead_to_the_window_for_an_empty_tank(bool asksForVideo)
    {
        using TestClient game = MapActions.OnMap(seed => seed.FuelInCar(5));
        game.Connection.Requests.Hold();
        game.StartDrive(MapActions.Cells[6]);
        game.ReportSteps();
        game.Get<IOutOfFuelPopupViewModel>().Evacuate();
        Assert.IsType<EvacuationState>(game.Window);
        if (asksForVideo) game.Get<INestedStateMachine>().Event(EvacuationState.AdConfirmation);
        game.RunUntil(() => game.Connection.Requests.IsHolding);

        game.CutAndReconnect();

        Assert.False(game.Get<IMapModel>().NotEnoughFuel());
        Assert.IsType<StayOnMapState>(game.Window);
    }

    [Fact]
    public void A_car_without_a_path_to_the_exit_cannot_be_pushed_and_the_player_sees_a_message()
    {
        using TestClient game = MapActions.OnMap(seed => seed.FuelInCar(40));
        List<string> toasts = game.WatchToasts();
        game.DriveTo(MapActions.Cells[^1]);
        int[,] grid = game.Get<IMapModel>().CurrentLocation.Value!.DrawParams.PatencyMap;
        foreach (Int2 cell in PathFinding.GetNeighbors(game.CarCell, grid)) grid[cell.x, cell.y] = 0;

        game.Get<IOutOfFuelPopupViewModel>().Escape();
        game.Settle();

        Assert.Equal(["map_nofuel_text_noway"], toasts);
        Assert.IsType<OutOfFuelState>(game.Window);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_squad_can_push_the_car_home_and_the_player_can_pay_gems_to_shorten_this()
    {
        using TestClient game = MapActions.OnMap(seed => seed.FuelInCar(40));
        game.DriveTo(MapActions.Cells[^1]);
        while (game.Window is StayOnMapState)
            game.DriveTo(game.CarCell == MapActions.Cells[^1] ? MapActions.Cells[^3] : MapActions.Cells[^1]);

        game.Get<IOutOfFuelPopupViewModel>().Escape();
        game.RunUntil<DowntownState>();
        game.AssertSameAfterLogin();
        game.OpenExpedition();
        game.Get<IExpeditionViewModel>().OpenGarage();
        ICarViewModel car = game.Get<IGarageViewModel>().AllCars[0];
        Assert.Equal(CarState.Pushing, car.State.Value);

        car.ActionButtonPressed();
        game.Get<IMessageWithPriceModel>().Accept();
        game.Settle();

        Assert.Equal((CarState.WaitForUnload, false), (car.State.Value, car.ActionInProgress.Value));
        Assert.True(game.Balance(CurrencyEnum.Hard) < 1_000_000);
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_flight_uses_fuel_from_the_warehouse_and_never_from_the_trunk(bool isInWarehouse)
    {
        using TestClient game = MapActions.OnMap(seed => (isInWarehouse ? seed.Give(Aviafuel) : seed).Load(Aviafuel, 1));
        List<string> toasts = game.WatchToasts();

        game.Map.GoTeleport();
        game.Get<IEvacuationPopupViewModel>().EvacuateForPayment();
        game.RunUntil(() => !isInWarehouse || game.Place is DowntownState);

        Assert.Equal(isInWarehouse ? [] : ["map_evacuation_text_nofuel"], toasts);
        Assert.Equal(isInWarehouse, game.Place is not MapState);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void Aviation_fuel_that_was_brought_home_can_be_used_on_the_next_trip()
    {
        using TestClient game = MapActions.OnMap(seed =>
        {
            // Fills the fuel storage, so that the fuel left in the returning car does not change the balance.
            seed.Load(Aviafuel, 1).Set(ResourceEnum.Fuel, seed.Player.ResourcesHolder.Resources[ResourceEnum.Fuel].Capacity);
        });
        game.DriveTo(MapActions.Cells[1]);
        game.DriveTo(MapActions.Home);
        game.Accept();
        game.RunUntil<ExpeditionReturnState>();
        game.Get<IReturnPopup>().Go();
        game.Settle();

        game.StartTrip();

        Assert.Equal(1, game.Map.FlightsLeft.Value);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_last_medkit_heals_only_once_despite_several_clicks(bool isInTrunk)
    {
        const string Medkit = "questitem_medkit";
        using TestClient game = MapActions.OnMap(seed =>
        {
            (isInTrunk ? seed.Load(Medkit, 1) : seed.Give(Medkit)).Player.Garage.Cars[0].ReservedHeroes[0].Health = 1;
        });
        List<string> toasts = game.WatchToasts();
        ICampingPopupViewModel camp = game.Get<ICampingPopupViewModel>();
        game.Map.GoCamping();

        camp.Recreate();
        camp.Recreate();
        game.Settle();
        Assert.Empty(toasts);
        camp.Recreate();

        Assert.Equal(["expedition_camping_nomedkit"], toasts);
        Assert.Equal((0, false), (camp.RecreateRequiredItemQuantity.Value, camp.IsRecreateInteractive.Value));
        Assert.True(game.Garage.AllCars[0].ReservedHeroes.First().Health.Value > 1);
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData("questitem_medkit")]
    [InlineData(Salvage)]
    public void Items_that_the_player_has_just_discarded_can_no_longer_be_used(string key)
    {
        using TestClient game = MapActions.OnMap(seed => seed.FuelInCar(50).Load(key, 1).Player.Garage.Cars[0].ReservedHeroes[0].Health = 1);
        ICampingPopupViewModel camp = game.Get<ICampingPopupViewModel>();
        game.Map.GoCamping();
        camp.OpenInventory();
        game.Settle();
        ILootSyncModel trunk = game.Get<ILootSyncModel>();
        trunk.MoveToLoot(trunk.CarTrunk.Single().Id);
        trunk.ToDiscardtrashDialogue();
        game.Accept();

        // The response to the last request has not arrived yet. If the client sent one of these requests, the server would reject it.
        camp.Recreate();
        camp.CraftFuel();
        game.Get<IFuelDistillationPopupViewModel>().DistillChests.Single(chest => chest.Key == Salvage).Distill();
        game.Settle();

        Assert.Equal(0, game.Garage.AllCars[0].Peek(key));
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void If_all_heroes_are_healthy_no_medkit_is_used()
    {
        using TestClient game = MapActions.OnMap(seed =>
        {
            Lib.Model.Hero scratched = seed.Give("questitem_medkit", 3).Player.Garage.Cars[0].ReservedHeroes[0];
            scratched.Health = scratched.MaxHealth - 1;
        });
        List<string> toasts = game.WatchToasts();
        ICampingPopupViewModel camp = game.Get<ICampingPopupViewModel>();
        game.Map.GoCamping();

        camp.Recreate();
        camp.Recreate(); // a second click before the response must have no effect
        game.Settle();
        Assert.Empty(toasts);
        camp.Recreate();
        game.Settle();

        Assert.Equal(["expedition_camping_nobodyhurt"], toasts);
        Assert.Equal(2, camp.RecreateRequiredItemQuantity.Value);
        game.AssertSameAfterLogin();
    }
}
