using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.View.Downtown;
using Brassfold.Cinderlot.ViewModel;
using Brassfold.Cinderlot.ViewModel.Settings;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class LeavingTests
{
    [Fact]
    public void A_new_guest_finds_nothing_of_the_player_who_logged_out()
    {
        using TestClient game = TestClient.Watch(world: TestWorld.Town);
        string[] newcomer = Look(game);
        game.LogIn(seed => seed.Veteran().FillTavern(5).Give("material_plate_common", 4));
        var talk = game.Get<ViewModel.Quests.IDialogueViewModel>();
        while (game.Window is QuestDialogueState)
        {
            talk.OnOptionSelected(talk.Options.Value!.First().ID);
            game.Settle();
        }

        game.Stage.Views<DowntownView>().Single().FocusBuilding(BuildingType.Warehouse);
        game.Stage.RunFor(0.2);
        game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenSettings);
        game.Get<ISettingsViewModel>().LogoutGame();
        game.Accept();
        game.RunUntil<IConnectionLostState>();

        // One reward is on the screen and one waits behind it.
        var rewards = game.Get<IRewardModel>();
        foreach (int coins in (int[])[70, 900])
            rewards.AddRewardToQueue(new(RewardSourceEnum.Quests) { Currency = [new CurrencyInfo(CurrencyEnum.Soft, coins)] });
        rewards.ApplyQueueReward();
        game.Get<IConnectionLostViewModel>().Reconnect();
        game.RunUntil<ISwitchAccountEntryState>();
        game.Get<ILoginViewModel>().LoginGuest();
        game.RunUntil<DowntownState>();

        Assert.Equal(newcomer, Look(game));
        Assert.IsType<QuestDialogueState>(game.Window);
        Assert.Equal(0, game.Get<IDowntownViewModel>().ScrollRectPosition);
        game.AssertSameAfterLogin();
    }

    [Fact]
    public void Quitting_hangs_up_for_good_and_what_was_done_last_is_saved()
    {
        using TestClient game = TestClient.Play(seed => seed.Veteran());
        game.Garage.BuyNewCar("Mule");
        game.Settle();
        (int connections, int logins) = (game.Line.Connections, game.Host.Logins);

        game.Quit();
        game.Linger(TimeSpan.FromSeconds(1));
        game.RunUntil(() => game.Line.OpenConnections == 0);

        Assert.Equal((connections, logins), (game.Line.Connections, game.Host.Logins));
        Assert.Equal("Mule", game.LogIn().Garage.AllCars[^1].Name.Value);
    }

    private static string[] Look(TestClient game)
    {
        game.Settle();
        game.Stage.RunFor(3);
        return [.. game.Stage.Texts(), .. game.Get<IQuestManager>().Logs.Select(log => $"quest {log.ID}")];
    }
}
