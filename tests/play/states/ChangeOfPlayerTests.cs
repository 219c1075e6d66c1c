using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.CombinedActivities;
using Brassfold.Common.Model.Account;
using Brassfold.Common.Model.Connection;
using Tarnel.Rpc.Net.Tcp;
using Zelkor.Proto.Data;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class ChangeOfPlayerTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Data_that_exists_only_on_the_client_survives_a_reload_but_is_not_shown_to_another_player(bool logsOut)
    {
        using TestClient game = TestClient.Play(
            seed => seed.Squad(level: 1).Give("material_plate_common"), MapActions.WithStory("talk yes; exit"));
        IQuestManager quests = game.Get<IQuestManager>();
        ITutorialModel tutorial = game.Get<ITutorialModel>();
        var addedStats = game.Get<IAddedStatsWindowModel>();
        var log = game.Get<ICombinedActivitiesWindowViewModel>();
        if (logsOut) LogOut(game);
        else game.Enter(DefaultState.ConnectionLost);
        game.Get<IConnectionManager>().Disconnect();
        game.RunUntil(() => game.Place is ISwitchAccountState
            || (!logsOut && game.Get<IConnectionManager>().Status == RpcClientStatus.Disconnected));

        // Sets data of the first player that could remain after the change: a quest reward, unlocked features, a selected hero, a pending
        // window, the selected tab and the filter for heroes.
        game.Get<IQuestManagerInternal>().UpdateLog(new QuestLog(1, "", "", ""));
        game.Get<IQuestManagerInternal>().UpdateLogReward(1, [], [new(CurrencyEnum.Soft, 150)], []);
        game.Get<ITutorialModelInternal>().UpdateQuests(
            new QuestStages(new() { AdditionalStageInfo = { [821] = 350, [655] = 260 } }), fromInit: true);
        log.ChangeTab(CombinedActivitiesEnum.Daily);
        var garage = game.Get<IGarageModel>();
        garage.SetHero(0, game.Tavern.FreeHeroes[0]);
        game.Tavern.FiltersByRarityClick(RarityEnum.Legendary);
        game.Tavern.SetFilter();
        addedStats.AddStatsArgs(new(game.Get<IWarehouseModel>().Items[0], [new Model.Stats.Stat(StatType.Critical, default, 3)]));

        if (logsOut) LogInAsNewGuest(game);
        else game.Get<IConnectionLostViewModel>().Reconnect();
        game.RunUntil<DowntownState>();
        game.Settle();

        bool[] kept =
        [
            quests.Logs.Any(quest => quest.Currencies.Count > 0), tutorial.IsAutoBattleEnabled, addedStats.Item is not null,
            log.Tab.Value == CombinedActivitiesEnum.Daily, garage.HeroesForReserve.Any(seat => seat.Value is not null),
            game.Tavern.Filter.Value.IsActive,
        ];
        Assert.All(kept, isKept => Assert.Equal(!logsOut, isKept));
    }

    [Fact]
    public void The_next_player_does_not_get_the_manor_boost_of_the_previous_one()
    {
        using TestClient game = TestClient.Play(seed => seed.Veteran(), null, new WatchedAds().Installer);
        ITimerModel boost = game.Get<IManorModel>().AdsBoostTimer;
        game.Get<IManorModel>().SpeedUpManorByAds();
        game.Settle();
        Assert.True(boost.IsActive);

        LogOut(game);
        game.Get<IConnectionManager>().Disconnect();
        game.RunUntil<ISwitchAccountState>();
        LogInAsNewGuest(game);
        game.RunUntil<DowntownState>();
        game.Settle();

        Assert.False(boost.IsActive);
    }

    /// <summary>Logs out with a linked key. Without a key, a guest would return to the same town.</summary>
    private static void LogOut(TestClient game)
    {
        game.Get<IAccountManager>().UpdateAssociatedServices([PlayerServiceType.ServiceTypeGoogleplay]);
        game.Get<IAccountManager>().Logout();
    }

    private static void LogInAsNewGuest(TestClient game)
    {
        game.Get<ILoginViewModel>().LoginGuest();
        game.Accept();
    }
}
