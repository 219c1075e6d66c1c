/*
 * Assigns workers in the manor, upgrades it, waits for its deliveries and boosts them with a
 * video, partly through the window and partly through IManorModel. Index 0 of the model's
 * resources and of the visible items is the fuel production in these tests, so their order
 * matters. The seed sets slots, stocks and storage levels before the window opens, and Settle has
 * to follow a change before its result is compared. The last tests cover the manor tutorial.
 */
using System.Numerics;
using Brassfold.Cinderlot.Model.Fsm.Manor;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Manor;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Cinderlot.Client.View.Tests.Tavern;
using Cinderlot.Client.View.Tests.Town;
using Cinderlot.Client.View.Tests.Tutorial;

namespace Cinderlot.Client.View.Tests.Manor;

public sealed class ManorTests
{
    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void Holding_the_plus_button_in_the_manor_assigns_workers_until_no_slot_or_worker_is_free(string language)
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            // The scrap pays for the two upgrades at the end of the test.
            seed.Veteran().Set(ResourceEnum.Scrap, 100_000);
            seed.Player.Manor.GetBuilding(ResourceEnum.Fuel).AddMaxWorkers(2);
        });
        game.SetLanguage(language);
        game.EnterBuilding(BuildingType.Manor);
        ManorItemInfoView fuel = game.Stage.Views<ManorMainView>().Single().ManorItems[0];
        IManorModel manor = game.Get<IManorModel>();
        game.Stage.Picture($"manor-{language}");

        // The smaller number sets the limit: with 5 free workers and 2 slots, for example, only 2
        // can work.
        int canWork = Math.Min(manor.FreeWorkers.Value, manor.ResourcesInfoObjects[0].MaxWorkers.Value);
        // Guards the test itself. If only one worker could be assigned, a single click would give
        // the same result as holding the button.
        Assert.True(canWork > 1);
        game.Stage.Input.PressPointer(fuel.WorkersButtonRect.ScreenPoint());
        // Four seconds must be long enough to assign all of them, since the button repeats while
        // it is held.
        game.Stage.RunFor(4);
        // Without the release, the pointer would still be down during the taps that follow.
        game.Stage.Input.ReleasePointer(fuel.WorkersButtonRect.ScreenPoint());
        game.Settle();
        Assert.Equal(canWork, manor.ResourcesInfoObjects[0].WorkersCount.Value);
        game.Stage.Picture($"manor-busy-{language}");

        // Each entry names the button that opens a window, the state expected then and the button
        // that buys. Both buttons have the same text, so the second tap has to reach the one in
        // the new window.
        foreach ((string open, Type window, string buy) in new[]
        {
            ("manor_button_hireworkers", typeof(UpgradeBarracksDialogState), "manor_button_hireworkers"),
            ("manor_storage_upgrade", typeof(UpgradeManorStorageDialogState), "manor_storage_upgrade"),
        })
        {
            game.Stage.Tap(open);
            Assert.IsType(window, game.Window);
            game.Stage.Picture($"{window.Name}-{language}");
            game.Stage.Tap(buy);
            game.Settle();
            // A purchase must close its window and lead back to the manor.
            Assert.IsType<ManorEntryState>(game.Window);
        }

        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_window_of_a_manor_storage_says_when_the_storage_has_its_highest_level(string language)
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.Veteran();
            // Upgrades step by step until no next storage exists, so the test stays right if
            // levels are added.
            var scrap = seed.Player.Manor.GetBuilding(ResourceEnum.Scrap);
            while (scrap.NextStorage is { } next) scrap.Upgrade(next);
        });
        game.SetLanguage(language);
        game.EnterBuilding(BuildingType.Manor);
        game.Stage.Picture($"manor-highest-{language}");

        string highest = game.Get<ILocalization>().GetText("general_maxlvl");
        // Five stores are visible and scrap is the second. The others must not claim the highest
        // level, which a check for the text alone would miss.
        Assert.Equal([false, true, false, false, false], game.Shown<ManorItemInfoView>().Select(store => store.Words().Contains(highest)));
    }

    [Fact]
    public void Resources_from_the_manor_arrive_even_if_the_manor_window_is_closed()
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            // Starts without fuel, so whatever is there later can only have come from the manor.
            seed.Veteran().Set(ResourceEnum.Fuel, 0);
            seed.Player.Manor.GetBuilding(ResourceEnum.Fuel).AddMaxWorkers(2);
        });
        IManorModel manor = game.Get<IManorModel>();
        // Assigned through the model, because the window must stay closed in this test.
        manor.ResourcesInfoObjects[0].AddWorker();
        game.Settle();

        // One second past the end of the timer, so that the delivery is certainly due.
        game.Advance(manor.DeliveryTimer.TimeLeft + TimeSpan.FromSeconds(1));
        game.Stage.RunFor(0.2);
        game.Settle();

        Assert.True(manor.Resources[ResourceEnum.Fuel].Value > 0);
        game.AssertSameAfterLogin();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_production_boost_for_the_manor_is_offered_only_if_a_video_is_available(bool hasFilms)
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran(), null, new WatchedAds { IsVideoAvailable = hasFilms }.Installer);
        // The offer depends on the video and not on the workers, so none are assigned here.
        game.EnterBuilding(BuildingType.Manor);

        Assert.Equal(hasFilms, game.Stage.Texts().Contains(game.Get<ILocalization>().GetText("manor_button_speedup")));
        game.Stage.Picture($"manor-films-{hasFilms}");
    }

    [Fact]
    public void The_production_of_the_manor_has_another_colour_as_long_as_a_video_increases_it()
    {
        using TestClient game = TestClient.Watch(
            seed => seed.Veteran().Player.Manor.GetBuilding(ResourceEnum.Fuel).AddMaxWorkers(2), null, new WatchedAds().Installer);
        game.EnterBuilding(BuildingType.Manor);
        // A worker is needed before the colour is read, because otherwise there would be no
        // production to show.
        game.Get<IManorModel>().ResourcesInfoObjects[0].AddWorker();
        game.Settle();
        Color plain = ProductionColor();

        game.Stage.Tap("manor_button_speedup");
        game.Stage.Tap("buyout_yes");
        game.Settle();
        game.Stage.Picture("manor-boost");
        Assert.NotEqual(plain, ProductionColor());

        // Goes just beyond the end of the boost, after which the first colour must return.
        game.Advance(game.Get<IManorModel>().AdsBoostTimer.TimeLeft + TimeSpan.FromSeconds(1));
        Assert.Equal(plain, ProductionColor());

        // The production is the only visible label that begins with a plus sign. Single throws if
        // there is none or more than one, so a change in the layout is noticed here.
        Color ProductionColor() => game.Shown<ManorItemInfoView>()[0].GetAllInChildren<TextLabel>()
            .Single(label => label.Text.StartsWith('+') && label.IsShown()).Color;
    }

    [Fact]
    public void The_dark_overlay_of_the_manor_tutorial_does_not_cover_the_badges()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran().RestartTutorials(TutorialEnum.tutorial_manor));
        game.LogIn(seed => seed.Player.Manor.GetBuilding(ResourceEnum.Fuel).AddMaxWorkers(1));
        game.EnterBuilding(BuildingType.Manor);
        ManorTutorialViewModel tutorial = game.Get<ManorTutorialViewModel>();

        // The stages are listed in the order in which NextStage reaches them, and the flag is
        // checked each time to make sure that the expected one is active.
        foreach (StageFlag stage in (StageFlag[])[tutorial.Idea, tutorial.Workers])
        {
            tutorial.NextStage();
            Assert.True(stage.Value);
            game.Stage.RunFor(2);
            game.Stage.Picture("manor-flags");
            RectTransform flag = game.Shown<ManorItemInfoView>()[0].GetInChildren<CommonNewNotificationView>()!.RectTransform;
            // The area of type Fader is the bright part that the overlay leaves free. Exactly one
            // may be visible.
            RectTransform light = game.Stage.Views<OverlayAreaView>()
                .Single(area => area.Type == AreaTypeEnum.Fader && area.IsShown()).RectTransform;
            Assert.True(flag.IsShown());
            // The values 0 and 1 select two opposite corners of the badge. If both lie within the
            // bright area, the whole badge does, since both rectangles are upright.
            foreach (float corner in (float[])[0, 1])
            {
                Vector2 point = flag.ScreenPoint(corner, corner);
                Vector2 from = light.ScreenPoint(0, 0);
                Vector2 to = light.ScreenPoint(1, 1);
                Assert.InRange(point.X, from.X, to.X);
                Assert.InRange(point.Y, from.Y, to.Y);
            }
        }
    }

    [Theory]
    [InlineData(2)]
    [InlineData(0)]
    public void The_manor_tutorial_assigns_a_worker_to_the_fuel_production_if_a_slot_is_free(int slots)
    {
        using TestClient game = TestClient.Watch(seed =>
        {
            seed.Veteran().RestartTutorials(TutorialEnum.tutorial_manor);
            var fuel = seed.Player.Manor.GetBuilding(ResourceEnum.Fuel);
            // AddMaxWorkers expects a difference and not a total, so the present number is
            // subtracted. With 1 slot in place, 2 needs +1 and 0 needs -1.
            fuel.AddMaxWorkers(slots - fuel.MaxWorkers);
        });
        game.EnterBuilding(BuildingType.Manor);

        // The stages are the same in both cases, so a missing slot must not stop the tutorial.
        Assert.Equal(["tutorial_manor_s1", "tutorial_manor_s2", "tutorial_manor_s3"], game.PlayTutorial($"tutorial-manor-{slots}"));
        // The tutorial assigns one worker at most: 2 slots give 1 and 0 slots give 0.
        Assert.Equal(Math.Min(slots, 1), game.Get<IManorModel>().ResourcesInfoObjects[0].WorkersCount.Value);
    }
}
