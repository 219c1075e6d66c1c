/*
 * Checks the quest log window against scripted stories: which quests it lists, their rewards, the
 * marks for new entries and the favourite. Quest IDs follow the order of the stories passed to
 * WithStory, starting at 1. One test works through the window itself, the other finishes a quest
 * through the quest manager and optionally loses the server's response.
 */
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.Model.Fsm.Quests;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.ViewModel.CellContent;
using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class QuestLogTests
{
    /// <summary>
    /// Stays in the log until quest 1 is picked, then needs the answer "bye" to finish.
    /// </summary>
    private const string QuestWithReward = "on town; promise Soft=5 material_plate_common=2; log second; on picked:1; talk bye; exit";
    private const string EndlessQuest = "on town; on reach:nowhere";

    [Fact]
    public void The_quest_log_shows_all_active_quests_with_their_rewards_and_marks_new_entries()
    {
        using var game = TestClient.Play(seed => seed.Veteran(), MapActions.WithStory(QuestWithReward, EndlessQuest));
        IQuestLogWindowViewModel log = game.Get<IQuestLogWindowViewModel>();
        game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenQuestLog);

        Assert.IsType<QuestLogState>(game.Window);
        // Quest 1 has moved on through its "log second" step, while quest 2 has no such step and
        // still shows "first".
        Assert.Equal([(1, "second"), (2, "first")], log.Quests.Select(entry => (entry.ID, entry.DescriptionKey.Value)));
        Assert.Equal([2, 0], log.Quests.Select(entry => entry.Reward.Value.Count));
        Assert.IsType<CurrencyCellContentViewModel>(log.Quests[0].Reward.Value[^1]);

        log.Quests[0].DisableNotification();
        Assert.Equal([false, true], log.Quests.Select(entry => entry.QuestNewNotification.Value.Value));
        // The mark for the whole log stays on as long as one entry is unread, here quest 2.
        Assert.True(log.QuestNewNotification.Value.Value);
        log.Quests[1].DisableNotification();
        Assert.False(log.QuestNewNotification.Value.Value);

        log.ChangeFavorite(2);
        log.BackButton();
        Assert.IsType<DowntownEntryState>(game.Window);
        // Reading the favourite after a new login shows that the choice was stored and not just
        // held in the window.
        Assert.Equal(2, game.LogIn().Get<IQuestLogWindowViewModel>().FavoriteQuestId.Value);
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, true)]
    [InlineData(true, false)]
    public void A_finished_quest_disappears_from_the_log_even_if_the_response_was_lost(bool isResponseLost, bool isAnotherRunning)
    {
        string[] story = isAnotherRunning ? [QuestWithReward, EndlessQuest] : [QuestWithReward];
        using var game = TestClient.Play(seed => seed.Veteran(), MapActions.WithStory(story));
        IQuestLogWindowViewModel log = game.Get<IQuestLogWindowViewModel>();
        // The quest about to finish is made the favourite, so that the log has to choose a
        // replacement.
        log.ChangeFavorite(1);
        game.Session.SetPlayerQuestActivated(1);
        game.Settle();
        IQuestManager quests = game.Get<IQuestManager>();
        // Baseline for the wait below, taken before the answer is sent.
        long receivedBefore = game.Connection.Responses.Bytes;

        if (isResponseLost) game.Connection.Responses.Hold();
        quests.SetDialogueOption(quests.Options.Value!.Single().LongKey, showReplica: false);
        // Waits until the server has completed the quest and produced a response. Cutting earlier
        // could lose the request instead of the response, which is a different case.
        game.RunUntil(() => game.Connection.Responses.Bytes > receivedBefore
            && game.OnServer.Quests.First().Info.State == QuestStateEnum.Complete);
        if (isResponseLost) game.CutAndReconnect();
        game.Settle();

        Assert.Equal(isAnotherRunning ? [2] : [], log.Quests.Select(entry => entry.ID));
        // The favourite passes to the remaining quest 2, or becomes -1 when the log is empty.
        Assert.Equal(isAnotherRunning ? 2 : -1, log.FavoriteQuestId.Value);
        // Quest 2 was never opened and keeps the mark on. Without it, the unread mark of quest 1
        // must vanish together with its entry.
        Assert.Equal(isAnotherRunning, log.QuestNewNotification.Value.Value);
    }
}
