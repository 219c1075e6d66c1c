using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.View.Map;
using Brassfold.Cinderlot.ViewModel.Map;

namespace Cinderlot.Client.View.Tests.Map;

public sealed class EmptyTankTests
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void On_the_map_a_player_with_an_empty_tank_can_distill_fuel_and_continue(string language)
    {
        using TestClient game = EmptyTank();
        game.Get<ISettingsModel>().SetLanguage(language);
        game.Stage.Picture($"map-no-fuel-{language}");

        game.Stage.Tap("map_nofuel_label_brew");
        game.Stage.Tap("fielddistill_can");
        game.Settle();
        game.Stage.RunFor(1.5);
        game.Stage.Picture($"map-brew-{language}");
        game.Stage.Tap("map_fueldistillation_button_distillall");
        game.Settle();
        game.Stage.Tap("close");

        Int2 destination = game.CarCell() with { y = game.CarCell().y + 2 };
        game.Drive(destination);
        Assert.Equal(destination, game.CarCell());
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_squad_without_car_fuel_can_fly_home_with_its_car_if_it_has_aviation_fuel()
    {
        using TestClient game = EmptyTank();

        game.Stage.Tap("map_nofuel_label_evac");
        game.Stage.Picture("map-evacuation");
        game.Stage.Click(game.Stage.Views<EvacuationPopupView>().Single().GetInChildren<Button>()!);
        game.RunUntil<DowntownState>();

        Assert.Equal(CarState.WaitForUnload, game.Get<IGarageModel>().AllCars[0].State.Value);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void Aviation_fuel_in_the_trunk_does_not_count_for_a_flight()
    {
        using TestClient game = MapVisit.To(MapVisit.Plains);
        game.LogIn(seed => seed.Player.Garage.Cars[0].Trunk.Put(seed.Create("questitem_aviafuel")));
        Assert.Equal(0, game.Get<IMapViewModel>().FlightsLeft.Value);

        game.Get<IMapViewModel>().GoTeleport();
        game.Stage.RunFor(0.3);
        game.Stage.Picture("map-evacuation-unpaid");

        Assert.Contains(game.Stage.Views<TextLabel>(), label => label.IsShown() && label.Text.StartsWith("1".Color(UIColors.Red)));
    }

    [Theory]
    [InlineData(100)]
    [InlineData(2500)]
    public void The_number_of_possible_flights_is_readable_even_if_it_is_large(int flights)
    {
        using TestClient game = MapVisit.To(MapVisit.Plains, seed => seed.Give("questitem_aviafuel", flights));
        game.Stage.Picture($"map-flights-{flights}");
        Assert.Contains($"{flights}", game.Stage.Texts());
    }

    [Fact]
    public void A_squad_without_fuel_can_walk_home_and_the_car_arrives_later()
    {
        using TestClient game = EmptyTank();

        game.Stage.Tap("map_nofuel_label_foot");
        game.RunUntil<DowntownState>();

        Assert.Equal(CarState.Pushing, game.Get<IGarageModel>().AllCars[0].State.Value);
        game.AssertSameAfterLogin();
    }

    /// <summary>Opens the map and drives until the tank is empty.</summary>
    private static TestClient EmptyTank()
    {
        TestClient game = MapVisit.To(MapVisit.Plains);
        game.LogIn(seed =>
        {
            seed.Give("salvage_fuel_1", 5).Give("salvage_fuel_2", 2).Give("questitem_aviafuel", 3);
            seed.Player.Map.MapInfo!.CurrentFuel = 2;
        });
        game.Drive(game.CarCell() with { y = game.CarCell().y + 3 });
        game.RunUntil<OutOfFuelState>();
        game.Stage.RunFor(0.3);
        return game;
    }
}
