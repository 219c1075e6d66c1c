/*
 * Checks that windows which open without a tap appear at the right time, one by one, and do not
 * come back. The first test loses the server's answer to the last option of a dialogue and expects
 * the town to be usable after the reconnect. The second collects three pending windows in the
 * tavern, returns to the town and closes them in order. The private helpers measure the dialogue's
 * length, play the hiring tutorial up to its last stage, and check that one popup stays open
 * alone.
 */
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Promocode;
using Brassfold.Cinderlot.Model.Fsm.Reward;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Reward;
using Brassfold.Cinderlot.View.Promocode;
using Brassfold.Cinderlot.View.Quests.QuestDialogue;
using Brassfold.Cinderlot.View.Reward;
using Brassfold.Cinderlot.ViewModel.Downtown;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Cinderlot.Engine.Ui;

namespace Brassfold.Cinderlot.Tests.Play.Flow;

/// <summary>Tests windows that open automatically.</summary>
public sealed class PopupTests
{
    [Fact]
    public void The_player_can_open_buildings_after_the_connection_was_lost_at_the_end_of_the_first_dialogue()
    {
        using var game = new Playthrough(GameFiles.Town);
        // The length comes from a rehearsal and not from a constant, so the test still finds the
        // last option when the story changes.
        int options = CountOptionsOfFirstDialogue(game.Host);
        game.BeginAsGuest();
        game.Reach<QuestDialogueState>().Pass(seconds: 1);
        game.Stage.Picture("flow-first-dialogue");
        Assert.True(game.Shows<QuestDialogueWindowView>());

        // Starts at 1 to leave the last option for the steps below. With 4 options, the loop
        // selects 3.
        for (int option = 1; option < options; option++)
        {
            game.SelectFirstOption();
            game.Settle();
        }

        // The dialogue ends on the server, but the response is lost.
        OptionView last = game.WaitForOptions();
        // Lets the analytics traffic finish first. Otherwise, a response to it could be the one
        // that is held, and the wait below would end before the dialogue's response arrives.
        game.WaitForAnalytics();
        game.Connection.Responses.Hold();
        game.Stage.Click(last);
        game.RunUntil(() => game.Connection.Responses.IsHolding);
        // The cut comes only after a response is held. The server has then handled the option, but
        // the game has not seen the answer.
        game.Connection.Cut();
        game.RunUntil<IConnectionPendingState>();

        // Checks each frame for two seconds, so a finished dialogue that opens again for a moment
        // is noticed.
        game.Reach<DowntownEntryState>().Pass(seconds: 2, eachFrame: () => Assert.IsType<DowntownEntryState>(game.Window));
        Assert.False(game.Shows<QuestDialogueWindowView>());
        game.Stage.Tap("downtown_building_name_bar");
        game.Reach<TavernEntryState>();
    }

    [Fact]
    public void Several_pending_windows_in_the_town_open_one_after_another()
    {
        // At the end of this tutorial, three windows are pending: the window for promo codes, a reward of 15 gems, and a dialogue that
        // starts when the player has 15 gems. Only one group of the A/B test has this tutorial.
        GameFiles files = GameFiles.Town
            .With("ABTesting.csv", "ftue_4,default,1", "ftue_4,default,0")
            .With("ABTesting.csv", "test_tutor_new_later_offer,0", "test_tutor_new_later_offer,1")
            .WithStory("on Hard>=15; talk yes; exit")
            .With("TutorialRewards.csv", @"\s*\z", "\ntutorial_hire_2_s5,Currency,Hard,15,false\n");
        using Playthrough game = Playthrough.Resume(files, seed => seed.OpenTown());
        game.Reach<DowntownEntryState>().Get<IReadOnlyList<ITutorialProviderViewModel>>();
        game.Enter<IBarBuildingViewModel>();
        game.Use<ITavernViewModel>().ShowAvailableMercenaries();
        HireUntilLastTutorialStage(game);

        // Delays the response until the tavern's main window is open, because pending windows do not open while the player is there.
        game.Connection.Responses.Hold();
        game.Use<HireTutorial2ViewModel>().NextStage();
        game.Use<ITavernRecrutingViewModel>().Leave();
        game.Connection.Responses.Release();
        game.Reach<TavernEntryState>();
        // All three windows must be pending at the same time. Otherwise, the checks below would
        // not show that the game puts them in order.
        Assert.True(game.Get<IRewardModel>().HasReward);
        Assert.True(game.Get<IQuestManager>().IsDialogueRequested);
        Assert.True(game.Get<IPromocodeModel>().OpenRequire);

        game.Escape();
        AssertStaysAlone<RewardState, CommonRewardView>(game);
        // Escape must not close the reward. The same check runs again after it, and only the
        // button for taking the reward leads on to the dialogue.
        game.Escape();
        AssertStaysAlone<RewardState, CommonRewardView>(game);
        game.Stage.Tap("general_take");
        AssertStaysAlone<QuestDialogueState, QuestDialogueWindowView>(game);
        game.SelectFirstOption();
        AssertStaysAlone<PromocodeState, PromocodeView>(game);

        Type[] popups = [typeof(RewardState), typeof(QuestDialogueState), typeof(PromocodeState)];
        // The filter keeps repeated visits, so a popup that opened twice would make this list
        // longer than the expected one.
        Assert.Equal(popups, game.Visited.Where(popups.Contains));
    }

    /// <summary>
    /// Counts the options that a new player selects in the first dialogue. For this, another guest plays the dialogue on a test host.
    /// </summary>
    private static int CountOptionsOfFirstDialogue(HostProgram host)
    {
        using TestHost rehearsal = host.OpenInProcess();
        TestClient guest = rehearsal.AddClient().LogIn();
        var dialogue = guest.Get<ViewModel.Quests.IDialogueViewModel>();
        int options = 0;
        // Counts one for each selection until the dialogue is no longer the guest's window. The
        // number is valid only for a player who selects the first option every time, as the test
        // does.
        for (; guest.Window is QuestDialogueState; options++)
        {
            dialogue.OnOptionSelected(dialogue.Options.Value!.First().ID);
            guest.Settle();
        }

        return options;
    }

    /// <summary>
    /// Stops just before the final stage, so that the caller can complete it while the responses
    /// are held. The waits for Recruits, HirePopup and End are needed because each following step
    /// acts on what the game shows at that point.
    /// </summary>
    private static void HireUntilLastTutorialStage(Playthrough game)
    {
        HireTutorial2ViewModel tutorial = game.Use<HireTutorial2ViewModel>();
        game.RunUntil(() => tutorial.Recruits.Value);
        tutorial.NextStage();
        tutorial.NextStage();
        tutorial.NextStage();
        ITavernRecrutingViewModel recruits = game.Use<ITavernRecrutingViewModel>();
        recruits.HireRecruit(recruits.Recruits[0].Id);

        HireConfirmTutorial2ViewModel confirmation = game.Use<HireConfirmTutorial2ViewModel>();
        game.RunUntil(() => confirmation.HirePopup.Value);
        confirmation.NextStage();
        game.Use<IHirePopupViewModel>().PurchaseForSoft();
        game.RunUntil(() => tutorial.End.Value);
        game.Settle();
    }

    /// <summary>
    /// Waits for the state, then requires it to remain the current window on each frame for two
    /// seconds, so that the next pending popup has time to open too early and be noticed.
    /// </summary>
    private static void AssertStaysAlone<TState, TView>(Playthrough game)
    {
        game.Reach<TState>().Pass(seconds: 2, eachFrame: () => Assert.IsType<TState>(game.Window));
        // The type pattern covers all three views, and IsShown applies to each of them. Hidden
        // views do not count, and exactly one shown view of type TView must remain.
        Assert.IsType<TView>(Assert.Single(
            game.Stage.Views<Component>(), view => view is CommonRewardView or QuestDialogueWindowView or PromocodeView && view.IsShown()));
    }
}
