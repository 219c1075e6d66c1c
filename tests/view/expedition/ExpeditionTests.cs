using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Map;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.View.Expedition;
using Cinderlot.Client.View.Tests.Town;
using Location = Brassfold.Cinderlot.Lib.Model.Location;

namespace Cinderlot.Client.View.Tests.Expedition;

public sealed class ExpeditionTests
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_expedition_takes_the_selected_squad_and_car_to_the_selected_location(string language)
    {
        using TestClient game = ExpeditionVisit.Enter(language, seed => seed.FillTavern(5).Player.Garage.UnlockAll());
        game.Get<IGarageModel>().ClearHeroes();
        game.Stage.Picture($"expedition-empty-{language}");
        IHero[] crew = [.. game.Stage.Views<ExpeditionView>().Single().HeroPanels.Select(_ => FillSlot(game))];
        game.Stage.Picture($"expedition-{language}");
        Assert.Equal(crew, game.Get<IGarageModel>().HeroesForReserve.Select(seat => seat.Value));

        game.Stage.Tap("expedition_goto_garage");
        game.Stage.Tap("ready");
        game.Stage.Tap("expedition_goto_locations");
        game.Stage.Picture($"places-{language}");
        game.Stage.Tap("location_craterlake_name");
        game.RunUntil<MapState>();
        game.Settle();

        Assert.Equal("location_craterlake", game.OnServer.Map.MapInfo!.Key);
        Assert.Equal(crew.Select(hero => hero.Id), game.OnServer.Garage.Cars[0].ReservedHeroes.Select(hero => hero.Id));
    }

    [Fact]
    public void Every_figure_of_the_squad_fits_into_the_expedition_window()
    {
        using TestClient game = ExpeditionVisit.Enter(more: seed => seed.Everybody());
        var garage = game.Get<IGarageModel>();
        Rect window = game.Stage.Views<ExpeditionView>().Single().RectTransform.WorldRect;
        float shadow = window.Width / 50; // how far a figure, including its shadow, may extend beyond the window
        IHero[] heroes = [.. game.Get<IHeroesContainer>().AllHeroes.DistinctBy(hero => hero.AppearanceKey)];

        foreach ((IHero left, IHero right) in heroes.Zip([.. heroes[1..], heroes[0]]))
        {
            garage.ClearHeroes();
            garage.SetHero(0, left);
            garage.SetHero(3, right);
            game.Stage.RunFor(0.3);
            game.Stage.Picture($"expedition-{left.Name}");

            Rect[] figures =
            [
                .. game.Stage.Views<SquadFigureView>().SelectMany(place => place.GetAllInChildren<FigureRenderer>())
                    .Select(each => each.Bounds),
            ];
            Assert.Equal(2, figures.Length);
            Assert.All(figures, figure => Assert.InRange(figure.X, window.X - shadow, window.X + window.Width + shadow - figure.Width));
        }
    }

    [Fact]
    public void The_squad_is_shown_in_front_of_the_car_that_will_be_used()
    {
        using TestClient game = ExpeditionVisit.Enter(more: seed =>
        {
            seed.Send("Honest Bertha", index: 0, CarState.Pushing, DateTime.MaxValue);
            var home = seed.Player.Garage.Cars[1];
            home.State = CarState.Free;
            home.SetReservedHeroes([]);
            home.Trunk.Clear();
        });
        game.Stage.Picture("expedition-other-car");

        Assert.Contains(game.Stage.Views<Image>(), image => image.IsShown() && image.Sprite?.Name.EndsWith("car_pickup") == true);
    }

    [Fact]
    public void If_the_fuel_tank_is_almost_empty_the_player_can_fill_it_by_watching_a_video()
    {
        using TestClient game = ExpeditionVisit.Enter(more: seed => seed.Set(ResourceEnum.Fuel, 3), installers: new WatchedAds().Installer);
        game.Stage.Picture("expedition-low-fuel");

        game.Stage.Tap("expedition_label_ad_fuel");
        game.Stage.Tap("buyout_yes");
        game.Settle();
        game.Stage.Picture("expedition-full-tank");

        int tank = game.OnServer.Garage.Stats[CarStatsEnum.Fuel];
        Assert.Contains($"{tank}/{tank}", game.Stage.Texts());
        Assert.DoesNotContain(game.Get<ILocalization>().GetText("expedition_label_ad_fuel"), game.Stage.Texts());
        game.TapImage("sign_plus");
        Assert.IsType<ExpeditionEntryState>(game.Window);
    }

    [Fact]
    public void A_location_is_greyed_out_and_a_click_only_shows_a_message_if_there_is_not_enough_fuel_for_the_journey()
    {
        using TestClient game = ExpeditionVisit.Enter(more: seed => seed.Set(ResourceEnum.Fuel, 18).Player.Garage.UnlockAll());
        FillSlot(game);
        game.Stage.Tap("expedition_goto_locations");
        game.Stage.Tap("expedition_squadwarning_part_accept");
        game.Stage.Picture("places-low-fuel");

        game.Stage.Tap("location_zapchurch_name");
        game.Stage.Picture("places-no-fuel");

        Assert.Contains(game.Get<ILocalization>().GetText("expedition_dest_text_nofuel"), game.Stage.Texts());
        Assert.IsType<SelectLocationState>(game.Window);
    }

    [Fact]
    public void The_list_scrolls_to_the_location_of_the_followed_quest()
    {
        using TestClient game = ExpeditionVisit.Enter(more: seed => seed.Player.Garage.UnlockAll());
        game.Get<IQuestManagerInternal>()
            .UpdateLog(new QuestLog(4600, "quest_4600_title", "quest_4600_log_10d", "location_militarybase_4"));
        game.Get<IQuestManager>().ChangeFavoriteQuest(4600);
        FillSlot(game);
        game.Stage.Tap("expedition_goto_locations");
        game.Stage.Tap("expedition_squadwarning_part_accept");
        game.Stage.Picture("places-quest");

        AvailableLocationButton button = game.Stage.Views<AvailableLocationButton>()
            .Single(each => each.LocationKey == "location_militarybase_4");
        Rect sight = button.GetInParents<ScrollView>()!.Viewport.WorldRect;
        Assert.InRange(button.RectTransform.WorldRect.Y, sight.Y - 1, sight.Y + sight.Height);
    }

    [Theory]
    [InlineData("location_militarybase_4", true)]
    [InlineData("location_tutorial", false)] // this location stays locked after the first tutorial
    public void The_list_of_locations_announces_more_locations_only_if_the_story_can_still_unlock_one(string closed, bool promised)
    {
        using TestClient game = ExpeditionVisit.Enter(more: seed =>
        {
            foreach (Location location in seed.Player.Garage.AvailableLocations) location.SetVisible(location.Key != closed);
        });
        FillSlot(game);
        game.Stage.Tap("expedition_goto_locations");
        game.Stage.Tap("expedition_squadwarning_part_accept");
        LocationsView locations = game.Stage.Views<LocationsView>().Single();
        for (int drag = 0; drag < 4; drag++) game.Stage.Drag(locations.ScreenPoint(y: 0.2f), locations.ScreenPoint(y: 0.8f));
        game.Stage.RunFor(1);
        game.Stage.Picture($"places-without-{closed}");

        ILocalization texts = game.Get<ILocalization>();
        Assert.Equal(promised, game.Stage.Texts().Contains(texts.GetText("unexpoler_location")));
        Assert.Equal(promised, game.Stage.Texts().Contains(texts.GetText("expedition_dest_label_soon")));
    }

    /// <summary>Assigns the first free hero to the first free slot.</summary>
    private static IHero FillSlot(TestClient game)
    {
        game.Stage.Click(game.Stage.Views<HeroPanelView>().First(panel => panel.IsShown() && panel.HeroPanelViewModel.Hero.Value is null)
            .GetInChildren<Button>()!);
        game.Stage.RunFor(0.2);
        ExpeditionHeroItemView row = game.Stage.Views<SelectHeroesView>().Single().FreeHeroes.First();
        game.Stage.Click(row);
        game.Stage.RunFor(0.2);
        return row.CurrentHero;
    }
}
