using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Map;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Mainscreen;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class DeviceMemoryTests
{
    [Fact]
    public void Items_that_the_player_has_seen_are_not_marked_as_new_again_if_the_server_did_not_respond_at_the_last_start()
    {
        using var game = TestClient.Play(seed => seed.Veteran());
        INewNotificationProvider markers = game.Get<INewNotificationProvider>();
        markers.SetEntitiesDisplayed([.. markers.GetEntities(NewNotificationEntityEnum.Manor).Keys, .. game.Warehouse.Items]);
        game.Advance(TimeSpan.FromSeconds(3));

        game.Connection.Requests.Hold();
        game.Launch().RunFrames(3);
        game.Quit();
        game.Connection.Requests.Release();

        var items = game.LogIn().Get<INewNotificationProvider>().GetEntities(NewNotificationEntityEnum.Item);
        Assert.Equal(1, Assert.Single(items.Values).Value);
    }

    [Fact]
    public void Recipes_that_the_player_has_seen_are_not_marked_as_new_after_a_reconnect_or_a_restart()
    {
        using var game = TestClient.Play(seed => seed.Veteran());
        game.Get<INewNotificationProvider>().SetEntitiesDisplayed(game.Get<IWorkshopModel>().Receipts);
        game.CutAndReconnect();
        Assert.All(Recipes(), counter => Assert.Equal(1, counter.Value));

        game.Get<INewNotificationProvider>().SetEntitiesDisplayed(game.Get<IWorkshopModel>().Receipts);
        game.LogIn();
        Assert.All(Recipes(), counter => Assert.Equal(2, counter.Value));

        IEnumerable<IReadOnlyModelItem<int>> Recipes() =>
            game.Get<INewNotificationProvider>().GetEntities(NewNotificationEntityEnum.Drawing).Values;
    }

    [Fact]
    public void A_battle_has_the_same_background_after_a_restart()
    {
        using var game = TestClient.Play(seed => seed.Veteran().Squad(level: 3));
        new TestBattle(game).Depart();
        string place = game.Get<IMapModel>().GetBattleBackgroundKey();

        // There are three backgrounds, so a new random choice would soon be different.
        for (int start = 0; start < 5; start++) Assert.Equal(place, game.LogIn().Get<IMapModel>().GetBattleBackgroundKey());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_squad_that_is_being_selected_is_restored_after_a_restart(bool inArena)
    {
        using var game = TestClient.Play(seed => seed.Veteran().FillTavern(1));
        IHero hero = game.Tavern.FreeHeroes[0];
        Enter().SetHero(2, hero);

        game.LogIn();

        Assert.Equal([null, null, hero.Id, null], Enter().HeroesForReserve.Select(seat => seat.Value?.Id));

        IHeroesPanelContext Enter()
        {
            game.Get<IMainStateMachine>().Event(inArena ? DowntownState.OpenArena : DowntownState.OpenExpedition);
            return inArena ? game.Get<IArenaModel>() : game.Get<IGarageModel>();
        }
    }

    [Fact]
    public void A_building_is_marked_as_new_until_the_player_has_opened_it()
    {
        using var game = TestClient.Play(seed => seed.Veteran());
        IBuildingViewModel[] doors =
        [
            game.Get<IMarketBuildingViewModel>(), game.Get<IBarBuildingViewModel>(), game.Get<IArenaBuildingViewModel>(),
            game.Get<IManorBuildingViewModel>(), game.Get<IExpeditionBuildingViewModel>(), game.Get<IHospitalBuildingViewModel>(),
            game.Get<IWorkshopBuildingViewModel>(), game.Get<IAvanpostBuildingViewModel>(), game.Get<IMissionsBuildingViewModel>(),
            game.Get<IWarehouseBuildingViewModel>(),
        ];
        Assert.All(doors, door => Assert.True(door.NewNotification.Value.Value));

        game.Get<IMainscreenHeaderCurrenciesPanelViewModel>().OpenAddHardCurrency();
        game.GoBack();
        Assert.Equal(doors[..1], doors.Where(door => !door.NewNotification.Value.Value));

        foreach (IBuildingViewModel door in doors)
        {
            door.Open();
            game.GoBack();
            Assert.False(door.NewNotification.Value.Value);
        }
    }

    [Fact]
    public void Another_player_on_the_same_device_does_not_get_the_settings_and_markers_of_the_first()
    {
        using var game = TestClient.Play(seed => seed.Veteran().FillTavern(4));
        game.Get<INewNotificationProvider>().SetEntitiesDisplayed(game.Get<IWorkshopModel>().Receipts);
        PlayerPrefsWrapper.SaveSquadArena([.. game.Tavern.FreeHeroes]);
        PlayerPrefsWrapper.SaveTactics("{}");
        PlayerPrefsWrapper.SetFavoriteQuest(7);
        foreach (IFactionInfo faction in game.Outpost.Factions) PlayerPrefsWrapper.SetFactionVisible(faction.Key, true);
        game.Advance(TimeSpan.FromSeconds(3));
        game.Quit();

        game.Preferences.DeleteKey("credentials");
        game.LogIn(seed => seed.Veteran());

        Assert.Empty(PlayerPrefsWrapper.TakeSquadArena());
        Assert.Empty(PlayerPrefsWrapper.GetTactics());
        Assert.Equal(-1, PlayerPrefsWrapper.GetFavoriteQuest());
        Assert.Equal(
            game.Outpost.AvailableMissions.Select(mission => mission.Faction).Distinct().Order(),
            game.Outpost.Factions.Select(faction => faction.Key).Where(PlayerPrefsWrapper.GetFactionVisible).Order());
        var recipes = game.Get<INewNotificationProvider>().GetEntities(NewNotificationEntityEnum.Drawing);
        Assert.All(recipes.Values, counter => Assert.Equal(0, counter.Value));
    }

    [Fact]
    public void Play_time_counts_from_the_start_but_not_while_the_window_is_minimised()
    {
        using var game = TestClient.Play();

        game.Advance(TimeSpan.FromMinutes(2));
        game.Stage.SetPaused(true);
        game.Advance(TimeSpan.FromMinutes(10));
        game.Stage.SetPaused(false);
        game.Advance(TimeSpan.FromMinutes(1));
        game.Quit();

        Assert.InRange(game.Preferences.GetFloat("pub_timer_summ"), 180, 300);
    }
}
