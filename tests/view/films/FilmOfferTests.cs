/*
 * Plays the videos that the game offers in its various screens and compares what the client shows
 * with what the server has counted. GoTo logs in a player whose situation makes one offer appear,
 * and Accept clicks through that offer until the film starts. The two switches belong together: a
 * placement needs a matching branch in both, and ads_expedition_return is served by the default
 * branch of each. FilmViewModel then tells whether a film is running and how far it is, and
 * PaidFilms reads the server's count.
 */
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Avanpost.Missions;
using Brassfold.Cinderlot.View.Films;
using Brassfold.Cinderlot.View.Hospital;
using Brassfold.Cinderlot.View.Map;
using Brassfold.Cinderlot.ViewModel.Films;
using Cinderlot.Client.View.Tests.Arena;
using Cinderlot.Client.View.Tests.Expedition;
using Cinderlot.Client.View.Tests.Map;
using Cinderlot.Client.View.Tests.Outpost;
using Cinderlot.Client.View.Tests.Shop;
using Cinderlot.Client.View.Tests.Tavern;
using Cinderlot.Client.View.Tests.Town;
using NSubstitute;

namespace Cinderlot.Client.View.Tests.Films;

/// <summary>Accepts every offer of a video with clicks and checks how many rewards the server has given.</summary>
public sealed class FilmOfferTests
{
    [Theory]
    [InlineData(AdvertismentPlacement.ads_recruits_refresh, "English")]
    [InlineData(AdvertismentPlacement.ads_manor_speedup, "Russian")]
    [InlineData(AdvertismentPlacement.ads_town_hard, "English")]
    [InlineData(AdvertismentPlacement.ads_shop_refresh, "Russian")]
    [InlineData(AdvertismentPlacement.expedition_currency_double, "English")]
    [InlineData(AdvertismentPlacement.ads_hospital_revive, "Russian")]
    [InlineData(AdvertismentPlacement.ads_arenatickets, "English")]
    [InlineData(AdvertismentPlacement.ads_fuel_tank, "Russian")]
    [InlineData(AdvertismentPlacement.ads_mission_reduction, "English")]
    [InlineData(AdvertismentPlacement.ads_mission_complete, "Russian")]
    [InlineData(AdvertismentPlacement.ads_expedition_return, "English")]
    public void A_completed_video_ad_gives_one_reward_and_a_cancelled_one_gives_none(AdvertismentPlacement placement, string language)
    {
        using TestClient game = GoTo(placement, language);
        // The same view model serves both showings, so its Film, Time and IsActive always describe
        // the latest one.
        var cinema = game.Get<FilmViewModel>();

        Accept(game, placement);
        // Waits until the film is really running, because the later checks compare times and would
        // mean nothing at zero.
        game.RunUntil(() => cinema.Time > 1);
        string film = cinema.Film!.Name;
        // Remembered to prove that Escape is handled by the film alone and does not also leave the
        // screen behind it.
        IReadOnlyState? place = game.Get<IReadOnlyNestedStateMachine>().CurrentState;
        game.Stage.Press(Key.Escape);
        game.Stage.RunFor(0.5);
        Assert.True(cinema.Question.IsActive.Value);
        // The second Escape closes the question again, and the film stays active.
        game.Stage.Press(Key.Escape);
        game.Stage.RunFor(0.5);
        Assert.Equal((false, true), (cinema.Question.IsActive.Value, cinema.IsActive.Value));
        Assert.Same(place, game.Get<IReadOnlyNestedStateMachine>().CurrentState);

        // The third Escape opens the question once more, this time to check that the film stands
        // still behind it.
        game.Stage.Press(Key.Escape);
        game.Stage.RunFor(0.2);
        // Taken only after the question has opened, so the exact comparison one second later is
        // not disturbed by the moments before.
        float time = cinema.Time;
        game.Stage.Picture($"film-question-{language}");
        game.Stage.RunFor(1);
        Assert.Equal(time, cinema.Time);

        // This answer ends the film without a reward. Its counterpart film_leave_yes, used below,
        // lets the film go on to its end.
        game.Stage.Tap("film_leave_no");
        game.Settle();
        Assert.Equal((false, 0), (cinema.IsActive.Value, PaidFilms(game)));

        Accept(game, placement);
        // After a cancelled showing, the same offer must bring the same film again.
        Assert.Equal(film, cinema.Film.Name);
        game.RunUntil(() => cinema.Time > 1);
        // Opens the question with the button on the film this time, so that both ways to it are
        // covered.
        game.Stage.Click(game.Stage.Views<FilmView>().Single().GetInChildren<Button>()!);
        game.Stage.RunFor(0.3);
        game.Stage.Tap("film_leave_yes");
        game.RunUntil(() => !cinema.IsActive.Value);
        // At the moment the film closes, nothing has been counted yet. The reward appears only
        // after the half second and the exchange with the server below, so moving this check down
        // would break it.
        Assert.Equal(0, PaidFilms(game));
        game.Stage.RunFor(0.5);
        game.Settle();
        game.Stage.Picture($"film-paid-{placement}");
        Assert.Equal(1, PaidFilms(game));
    }

    [Fact]
    public void If_a_video_for_gems_is_watched_too_early_the_player_gets_no_gems_but_the_offer_appears_again_later()
    {
        using TestClient game = GoTo(AdvertismentPlacement.ads_town_hard, "English");
        // A live item of the shop model, read once right after the film and again after the
        // waiting time.
        IReadOnlyModelItem<bool> isOffered = game.Get<IShopModel>().HardCurrencyAdVisible;
        int gems = game.Gems;

        // The client offers the film again five seconds after its end. On a slow machine, these could be over before the test looks.
        game.Host.Clock.Stop();

        // On the server, the player has just watched the film, so the next reward is not due yet. The client still shows the offer.
        game.OnServer.AdCooldowns.GetDowntownHardCurrency().SetAdViewed();

        Accept(game, AdvertismentPlacement.ads_town_hard);
        game.RunUntil(() => !game.Get<FilmViewModel>().IsActive.Value);
        game.Stage.RunFor(0.5);
        game.Settle();
        // The server refuses the reward, so the gems stay the same, and the client hides the offer
        // for now.
        Assert.Equal((gems, false), (game.Gems, isOffered.Value));

        // Six seconds are one more than the five after which the client offers the film again.
        game.Advance(TimeSpan.FromSeconds(6));
        Assert.True(isOffered.Value);
    }

    [Fact]
    public void A_video_ad_pauses_while_the_game_is_minimised()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran());
        var cinema = game.Get<FilmViewModel>();
        // Starts the film directly, so that no screen, offer or confirmation takes part in this
        // test.
        game.Get<IAdvertisement>().ShowVideo(AdvertismentPlacement.ads_fuel_tank, null);
        game.RunUntil(() => cinema.Time > 1);

        game.Stage.SetPaused(true);
        // Read after pausing, so that the time must stay exactly equal.
        float time = cinema.Time;
        game.Stage.RunFor(2);
        Assert.Equal(time, cinema.Time);

        game.Stage.SetPaused(false);
        game.Stage.RunFor(2);
        // Only the two seconds after the pause may count. If the film had also run while
        // minimised, the difference would be four.
        Assert.Equal(time + 2, cinema.Time, tolerance: 0.05f);
    }

    /// <summary>
    /// Counts on the server and not in the client, so a reward that the client only displays is not
    /// mistaken for a given one. The tests rely on it being 0 after GoTo.
    /// </summary>
    private static int PaidFilms(TestClient game) => game.OnServer.AdCooldowns.GetGlobal().Count;

    /// <summary>Opens the screen that offers this film.</summary>
    private static TestClient GoTo(AdvertismentPlacement placement, string language)
    {
        TestClient game;
        switch (placement)
        {
            case AdvertismentPlacement.ads_recruits_refresh:
                game = TestClient.Watch(seed => seed.Veteran().FillTavern(5));
                game.ShowRecruits();
                // Opens the window with the offer that Accept taps next.
                game.Stage.Tap("refresh");
                break;
            case AdvertismentPlacement.ads_manor_speedup:
                game = TestClient.Watch(seed => seed.Veteran());
                game.EnterBuilding(BuildingType.Manor);
                break;
            case AdvertismentPlacement.ads_town_hard:
                game = TestClient.Watch(seed => seed.Veteran());
                var story = Substitute.For<IQuestStages>();
                story.HasStage(0).ReturnsForAnyArgs(true);
                story.HasStageComplete(0, 0).ReturnsForAnyArgs(true);
                game.Get<ITutorialModelInternal>().UpdateQuests(story, fromInit: true);
                break;
            case AdvertismentPlacement.ads_shop_refresh:
                game = TestClient.Watch(seed => seed.Veteran());
                game.EnterShop();
                break;
            case AdvertismentPlacement.expedition_currency_double:
                game = ExpeditionVisit.Enter(language);
                game.Stage.Tap("expedition_goto_garage");
                game.Stage.Tap("expedition_garage_collectcar");
                break;
            case AdvertismentPlacement.ads_hospital_revive:
                var host = new TestHost { WithScreens = true };
                host.Clock.Stop(); // otherwise the hero could recover before the film ends
                // The injury is timed by the clock that has just been stopped. Another clock would
                // let the remaining time differ from what the server sees.
                game = host.AddClient().LogIn(seed => seed.Veteran().NamedHeroes().Injure(TimeSpan.FromMinutes(3), host.Clock));
                game.EnterBuilding(BuildingType.Hospital);
                break;
            case AdvertismentPlacement.ads_arenatickets:
                // With none of this resource left, the fight button leads to the window where
                // tokens can be had, which is the path that Accept takes.
                game = ArenaVisit.Enter(language, elo: 1512, seed => seed.Set(ResourceEnum.ArenaInterst, 0));
                game.ChooseSquad();
                break;
            case AdvertismentPlacement.ads_fuel_tank:
                game = ExpeditionVisit.Enter(language, seed => seed.Set(ResourceEnum.Fuel, 3));
                break;
            // Both offers belong to the active missions on the same board and differ only in how
            // much time has passed: the completion needs 16 minutes more.
            case AdvertismentPlacement.ads_mission_reduction or AdvertismentPlacement.ads_mission_complete:
                game = NoticeBoard.Visit(language);
                game.Stage.Tap("avanpost_entry_label_jobsboard");
                game.Stage.Tap("jobsboard_show_active_missions");
                if (placement == AdvertismentPlacement.ads_mission_complete) game.Advance(TimeSpan.FromMinutes(16));
                break;
            default:
                game = MapVisit.To(MapVisit.Plains);
                break;
        }

        // Several branches open their screen without a language, so it is set here for all. The
        // short run afterwards lets the texts change before anything is tapped by its text.
        game.Get<ISettingsModel>().SetLanguage(language);
        game.Stage.RunFor(0.3);
        return game;
    }

    /// <summary>Accepts the offer and starts the film.</summary>
    private static void Accept(TestClient game, AdvertismentPlacement placement)
    {
        // A branch that ends with break continues to the common confirmation below. The arena and
        // hospital branches return instead, because their own windows start the film and no
        // buyout_yes would be found.
        switch (placement)
        {
            case AdvertismentPlacement.ads_recruits_refresh: Tap("general_refresh_ad"); break;
            case AdvertismentPlacement.ads_manor_speedup: Tap("manor_button_speedup"); break;
            case AdvertismentPlacement.ads_town_hard: Tap("town_adhard_label"); break;
            // The first key opens the refresh window, the second picks the video in it.
            case AdvertismentPlacement.ads_shop_refresh: Tap("shop_button_refresh", "general_refresh_ad"); break;
            case AdvertismentPlacement.expedition_currency_double: Tap("expedition_return_can_double"); break;
            case AdvertismentPlacement.ads_fuel_tank: Tap("expedition_label_ad_fuel"); break;
            case AdvertismentPlacement.ads_arenatickets:
                Tap("arena_fight_button_label", "arena_get_tokens");
                return;
            case AdvertismentPlacement.ads_hospital_revive:
                Click(game.Shown<HospitalHeroItemView>()[0].HealInfoRectTransform);
                // The second button of this window stands for the video. It is found by position,
                // so a change in the order of buttons breaks this line.
                game.Stage.Click(game.Stage.Views<HospitalConfirmWindowView>().Single().GetAllInChildren<Button>()[1]);
                return;
            case AdvertismentPlacement.ads_mission_reduction or AdvertismentPlacement.ads_mission_complete:
                // Takes the third mission in the list and its last visible button, since the
                // hidden buttons of other mission states are also among the children.
                Click(game.Shown<ActiveMissionView>()[2].GetAllInChildren<Button>().Last(button => button.IsShown()));
                break;
            default:
                game.TapImage("helicopter");
                Click(game.Stage.Views<EvacuationPopupView>().Single().GetAllInChildren<Button>()[1]);
                break;
        }

        Tap("buyout_yes");

        // Taps the keys in the given order. Each text must be on the screen when its turn comes,
        // so the order follows the windows.
        void Tap(params string[] keys)
        {
            foreach (string key in keys) game.Stage.Tap(key);
        }

        // The pause gives a window opened by the click time to appear before the next line looks
        // for its views.
        void Click(Component target)
        {
            game.Stage.Click(target);
            game.Stage.RunFor(0.3);
        }
    }
}
