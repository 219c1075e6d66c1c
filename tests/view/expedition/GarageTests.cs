using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.View.Expedition;
using Brassfold.Cinderlot.ViewModel.Currencies;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Cinderlot.Client.View.Tests.Town;

namespace Cinderlot.Client.View.Tests.Expedition;

public sealed class GarageTests
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_player_can_unload_a_car_in_the_garage_when_it_has_returned_from_a_trip(string language)
    {
        using TestClient game = ExpeditionVisit.Enter(language);
        game.Stage.Tap("expedition_goto_garage");
        game.Stage.Picture($"garage-{language}");
        Assert.Equal(["Loud Kettle", "Honest Bertha", "Second Thursday", "Aunt Goat"], Cars(game));

        game.Stage.Tap("general_button_back");
        game.Advance(TimeSpan.FromMinutes(102));
        game.Stage.Tap("expedition_goto_garage");
        Assert.Equal(["Second Thursday", "Loud Kettle", "Honest Bertha", "Aunt Goat"], Cars(game));
        game.Stage.Picture($"garage-job-done-{language}");
        Assert.Contains(game.Get<ILocalization>().GetText("expedition_merclist_missionready"), game.Stage.Texts());

        foreach (string car in (string[])["Loud Kettle", "Second Thursday"])
        {
            game.Stage.Tap("expedition_garage_collectcar");
            game.Stage.Picture($"return-{language}");
            game.Stage.Tap("expedition_return_button_unload");
            game.Settle();
            Assert.Equal(CarState.Free, game.Get<IGarageModel>().AllCars.Single(each => each.Name.Value == car).State.Value);
        }

        game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_badge_in_the_town_shows_that_a_car_has_returned_with_loot()
    {
        using TestClient game = ExpeditionVisit.Enter();
        string loot = game.Get<ILocalization>().GetText("combat_loot_label_main");
        Assert.Contains(loot, game.Stage.Texts()); // the button that opens the garage shows this text
        game.Stage.Tap("general_button_back");
        game.Settle();
        Assert.Contains(loot, game.ScrollTo(BuildingType.Expedition).Words());

        game.EnterBuilding(BuildingType.Expedition);
        game.Stage.Tap("expedition_goto_garage");
        game.Stage.Tap("expedition_garage_collectcar");
        game.Stage.Tap("expedition_return_button_unload");
        game.Settle();
        game.Stage.Tap("general_button_back");
        Assert.DoesNotContain(loot, game.Stage.Texts());
        game.Stage.Tap("general_button_back");
        game.Settle();
        Assert.Equal(["Garage"], game.ScrollTo(BuildingType.Expedition).Words());

        game.Advance(TimeSpan.FromMinutes(102));
        Assert.Contains(loot, game.ScrollTo(BuildingType.Expedition).Words());
    }

    [Fact]
    public void The_town_shows_a_car_in_front_of_the_garage_unless_all_cars_are_away()
    {
        using TestClient game = ExpeditionVisit.Enter(more: seed =>
        {
            foreach (int car in (int[])[0, 2]) seed.Send("Slow Porridge", car, CarState.Pushing, DateTime.MaxValue);
        });
        game.Stage.Tap("general_button_back");
        Image image = game.ScrollTo(BuildingType.Expedition).GetAllInChildren<Image>().Single(part => part.Owner.Name == "car");
        game.Settle();
        game.Stage.Picture("town-cars-out");
        Assert.False(image.Enabled);

        game.Advance(TimeSpan.FromMinutes(102));
        game.Stage.Picture("town-car-home");
        Assert.True(image.Enabled);
    }

    [Fact]
    public void The_load_of_a_returned_car_is_sorted_by_rarity()
    {
        using TestClient game = ExpeditionVisit.Enter(more: seed => seed.Give("material_plate_common", 5000)
            .Load("material_plate_common", 9).Load("material_leather_rare", 2)
            .Load("questitem_aviafuel", 1).Load("material_barrel_uncommon", 4));
        game.Stage.Tap("expedition_goto_garage");
        game.Stage.Tap("expedition_garage_collectcar");
        game.Stage.Picture("return-load");
        Assert.Equal(
            ["x2", "x4", "x9"], game.Stage.Views<ReturnPopupView>().Single().Words().Where(word => word is ['x', _]).ToArray());

        game.Stage.Tap("expedition_return_button_unload");
        game.Stage.Picture("return-expand");
        game.Stage.Tap("expedition_return_garage_expand_yes");
        game.Settle();

        Assert.Equal(CarState.Free, game.Get<IGarageModel>().AllCars[2].State.Value);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void When_the_garage_opens_its_list_scrolls_to_the_cars_that_can_be_unloaded()
    {
        using TestClient game = ExpeditionVisit.Enter(
            more: seed => seed.Send("Slow Porridge", index: 4, CarState.Pushing, DateTime.MaxValue));
        game.Stage.Tap("expedition_goto_garage");
        game.Stage.Views<GarageView>().Single().GetInChildren<ScrollView>()!.VerticalNormalizedPosition = 0;
        game.Stage.Tap("general_button_back");
        game.Stage.RunFor(0.5);

        game.Stage.Tap("expedition_goto_garage");
        game.Stage.Tap("expedition_garage_collectcar");
        Assert.IsType<ExpeditionReturnState>(game.Window);
    }

    [Fact]
    public void When_the_next_car_is_unloaded_the_list_of_its_load_starts_at_the_top_again()
    {
        using TestClient game = ExpeditionVisit.Enter(more: seed =>
        {
            seed.Send("Slow Porridge", index: 4, CarState.WaitForUnload);
            for (int i = 0; i < 80; i++) seed.Player.Garage.Cars[i % 2 == 0 ? 2 : 4].Trunk.Put(seed.Create("material_plate_common"));
        });
        game.Stage.Tap("expedition_goto_garage");
        ScrollView list = game.Stage.Views<ReturnPopupView>().Single().GetInChildren<ScrollView>()!;
        for (int car = 0; car < 2; car++)
        {
            game.Stage.Tap("expedition_garage_collectcar");
            Assert.Equal(1, list.VerticalNormalizedPosition);
            list.VerticalNormalizedPosition = 0;
            game.Stage.Tap("expedition_return_button_unload");
            game.Settle();
            game.Stage.RunFor(0.5);
        }
    }

    [Theory]
    [InlineData(860, 1)]
    [InlineData(0, 0)]
    public void Unloading_a_car_shows_flying_coins_only_if_the_car_has_brought_coins(int brought, int flights)
    {
        using TestClient game = ExpeditionVisit.Enter(more: Refill);
        int seen = 0;
        game.Get<IFlyingCurrenciesViewModel>().OnCurrenciesFly += _ => seen++;
        game.Stage.Tap("expedition_goto_garage");
        game.Stage.Tap("expedition_garage_collectcar");
        game.Stage.Tap("expedition_return_button_unload");
        game.Settle();
        Assert.Equal((CarState.Free, flights), (game.Get<IGarageModel>().AllCars[2].State.Value, seen));

        void Refill(Seed seed)
        {
            seed.Player.Garage.Cars[2].Trunk.Clear();
            seed.Player.Garage.Cars[2].Trunk.AddSoft(brought);
        }
    }

    [Fact]
    public void Watching_a_video_doubles_the_money_from_a_trip_only_once()
    {
        using TestClient game = ExpeditionVisit.Enter(installers: new WatchedAds().Installer);
        game.Stage.Tap("expedition_goto_garage");
        game.Stage.Tap("expedition_garage_collectcar");
        game.Stage.Tap("expedition_return_can_double");
        game.Stage.Tap("buyout_yes");
        game.Settle();
        game.Stage.Picture("return-doubled");
        Assert.Contains("x1720", game.Stage.Views<ReturnPopupView>().Single().Words());

        game.Stage.Tap("expedition_return_doubled");
        Assert.Contains(game.Get<ILocalization>().GetText("expedition_return_doubled_already"), game.Stage.Texts());
    }

    [Fact]
    public void The_player_can_buy_a_car_only_if_it_has_a_name()
    {
        using TestClient game = ExpeditionVisit.Enter();
        game.Stage.Tap("expedition_goto_garage");

        game.Stage.Tap("buy");
        game.Stage.Picture("car-name");
        InputField field = game.Stage.Views<InputCarName>().Single().GetInChildren<InputField>()!;
        Assert.NotEmpty(field.Text);
        field.Text = "  ";
        game.Stage.RunFrames(2);
        game.Stage.Tap("expedition_garage_carpurchase_buy_button");
        Assert.IsType<BuyCarState>(game.Window);

        field.Text = "";
        game.Stage.Type("<b>Pram</b> and more words than the door has room for");
        game.Stage.Tap("expedition_garage_carpurchase_buy_button");
        game.Settle();
        Assert.IsType<GarageState>(game.Window);
        Assert.Equal("<b>Pram</b> and more wor", game.Get<IGarageModel>().AllCars[4].Name.Value);

        game.TapImage("pencil");
        game.Stage.Picture("car-rename");
        Assert.Equal(Cars(game).Last(), field.Text);
    }

    [Fact]
    public void The_name_typed_for_a_new_car_is_not_lost_if_the_player_declines_to_open_the_shop()
    {
        using TestClient game = ExpeditionVisit.Enter(more: seed => seed.Set(CurrencyEnum.Hard, 0));
        game.Stage.Tap("expedition_goto_garage");
        game.Stage.Tap("buy");
        InputField field = game.Stage.Views<InputCarName>().Single().GetInChildren<InputField>()!;
        field.Text = "Mule";

        game.Stage.Tap("expedition_garage_carpurchase_buy_button");
        Assert.IsType<GoToShopState>(game.Window);
        game.Get<IMessage>().Decline();
        game.Stage.RunFor(0.5);
        Assert.Equal((typeof(BuyCarState), "Mule"), (game.Window!.GetType(), field.Text));

        game.Get<IInputCarNameViewModel>().Back();
        game.Stage.RunFor(0.5);
        game.Stage.Tap("buy");
        Assert.NotEqual("Mule", field.Text);
    }

    [Fact]
    public void Escape_closes_no_window_while_the_connection_is_lost()
    {
        using TestClient game = ExpeditionVisit.Enter();
        game.Stage.Tap("expedition_goto_garage");
        game.Stage.Tap("buy");

        game.Get<INestedStateMachine>().Event(Brassfold.Common.Model.Fsm.NestedState.ConnectionPending);
        game.Stage.Press(Key.Escape);

        Assert.IsType<ConnectionPendingState>(game.Window);
        game.Host.CheckLog();
    }

    private static IEnumerable<string> Cars(TestClient game) => game.Stage.Views<CarItemView>()
        .Where(card => card.IsShown()).OrderBy(card => card.Transform.SiblingIndex).Select(card => card.Words()[0]);
}
