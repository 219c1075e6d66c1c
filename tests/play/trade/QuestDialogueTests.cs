/*
 * Plays short scripted quest stories through a test client and checks what the dialogue view model
 * shows: texts, options, gift notes and the balance. The story string drives the server side, the
 * tests answer through OnOptionSelected or activate quests through the session, and Settle lets
 * both sides finish before the next assertion. Several tests cut the connection or log in again
 * midway, because the dialogue has to be rebuilt from the quest state without losing, repeating or
 * reviving anything.
 */
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Avanpost;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Cinderlot.ViewModel.Avanpost;
using Brassfold.Cinderlot.ViewModel.Currencies;
using Brassfold.Cinderlot.ViewModel.Quests;

namespace Brassfold.Cinderlot.Tests.Play;

public sealed class QuestDialogueTests
{
    [Fact]
    public void A_quest_from_the_outpost_continues_its_dialogue_after_a_lost_connection()
    {
        // Soft starts at 0 and the story gives 5, so the later option "pay", which needs 20, stays
        // out of reach while "bye" has no condition.
        using var game = TestClient.Play(
            seed => seed.Veteran().Set(CurrencyEnum.Soft, 0),
            MapActions.WithStory("5001: ring town; on picked:5001; talk hello; give Soft=5; talk bye pay?Soft>=20; exit"));
        List<string> toasts = game.WatchToasts();
        IDialogueViewModel dialogue = game.Get<IDialogueViewModel>();
        IAvanpostViewModel outpost = game.Get<IAvanpostViewModel>();
        Assert.True(outpost.NpcNewNotification.Value.Value);
        game.CutAndReconnect();
        Assert.True(outpost.NpcNewNotification.Value.Value);
        game.Get<INestedStateMachine>().Event(DowntownEntryState.OpenAvanpost);
        outpost.ToNpc();

        // Single also checks that exactly one NPC is visible at this point.
        game.Get<IWindowNpcViewModel>().Npcs.Single(npc => npc.Show.Value).OnClick();
        Answer("quest_5001_offer");
        Assert.False(outpost.NpcNewNotification.Value.Value);
        Assert.Equal(["npc_nance_greeting", "quest_5001_offer", "line"], Lines());
        dialogue.OnOptionSelected(dialogue.Options.Value!.Single().ID);
        game.Settle();

        // The gift is shown below the last sentence, to which it belongs.
        Assert.IsAssignableFrom<IAddedItemsNoteViewModel>(dialogue.DialogueNotes[^1]);
        Assert.Single(dialogue.DialogueNotes.OfType<IAddedItemsNoteViewModel>());

        game.CutAndReconnect();
        Assert.IsType<QuestDialogueState>(game.Window);
        // After the reconnect the greeting and the offer are gone. What remains is the text before
        // the answer, the answer "hello" and the text that follows it.
        Assert.Equal(["line", "hello", "line"], Lines());
        // With 5 Soft against the required 20 this must produce a toast and leave the dialogue
        // open, otherwise "bye" could not be chosen next.
        Answer("pay");
        Assert.Equal(["uiquest_option_not_available"], toasts);
        Answer("bye");

        Assert.IsType<NpcState>(game.Window);
        Assert.DoesNotContain(game.Get<IWindowNpcViewModel>().Npcs, npc => npc.Show.Value);
        game.AssertSameAfterLogin();

        // Evaluated anew on each call, so it reflects the current notes. The filter leaves out
        // notes of other kinds, such as the one for the gift.
        IEnumerable<string> Lines() => dialogue.DialogueNotes.OfType<IBaseReplicViewModel>().Select(line => line.Key);

        void Answer(string key)
        {
            // Single throws if the key is absent or offered twice, so answering is also a check
            // that the option is there.
            dialogue.OnOptionSelected(dialogue.Options.Value!.Single(option => option.OptionsKey == key).ID);
            game.Settle();
        }
    }

    [Fact]
    public void If_a_dialogue_is_open_at_the_login_its_options_are_shown()
    {
        using var game = TestClient.Play(world: MapActions.WithStory("on town; talk yes no; exit"));

        game.LogIn();

        // The view model is fetched after LogIn, so the options come from the new login and not
        // from the first one.
        Assert.Equal(["yes", "no"], game.Get<IDialogueViewModel>().Options.Value!.Select(option => option.OptionsKey));
    }

    [Fact]
    public void Dialogue_options_that_depend_on_the_balance_are_up_to_date_after_reconnects_and_restarts()
    {
        // The balance goes 2, then 2 + 5 = 7, then 7 - 5 = 2, which crosses the limit of 3 in both
        // directions while the first quest's dialogue stays open.
        using var game = TestClient.Play(
            seed => seed.Veteran().Set(CurrencyEnum.Soft, 2),
            MapActions.WithStory(
                "on town; talk poor?Soft<3 rich?Soft>=3; exit",
                "on picked:2; give Soft=5; on picked:3; take Soft=5; exit"));
        IDialogueViewModel dialogue = game.Get<IDialogueViewModel>();
        AssertOpen("poor");
        game.CutAndReconnect();
        AssertOpen("poor");

        game.Session.SetPlayerQuestActivated(2);
        game.Settle();
        AssertOpen("rich");
        game.CutAndReconnect();
        AssertOpen("rich");

        game.Session.SetPlayerQuestActivated(3);
        game.Settle();
        AssertOpen("poor");
        // A login needs a newly fetched view model, whereas a reconnect keeps the old one.
        // AssertOpen captures the variable, so it follows this assignment.
        dialogue = game.LogIn().Get<IDialogueViewModel>();
        AssertOpen("poor");
        dialogue.OnOptionSelected(dialogue.Options.Value!.Single(option => option.IsAvailable).ID);
        game.Settle();
        Assert.IsNotType<QuestDialogueState>(game.Window);

        // The two conditions exclude each other and cover every balance, so Single must find
        // exactly one available option.
        void AssertOpen(string answer) =>
            Assert.Equal(answer, dialogue.Options.Value!.Single(option => option.IsAvailable).OptionsKey);
    }

    [Fact]
    public void If_a_dialogue_begins_with_the_last_text_of_an_earlier_one_the_earlier_texts_are_not_shown_again()
    {
        var world = MapActions.WithStory("on town; talk ask; talk later; log gone; on picked:1; talk yes; exit");
        using var game = TestClient.Play(world: world);
        IDialogueViewModel dialogue = game.Get<IDialogueViewModel>();
        // Answers "ask" and "later", after which the story waits for quest 1 to be picked.
        for (int options = 0; options < 2; options++)
        {
            dialogue.OnOptionSelected(dialogue.Options.Value!.Single().ID);
            game.Settle();
        }

        game.Session.SetPlayerQuestActivated(1);
        game.Settle();

        Assert.Equal("yes", dialogue.Options.Value!.Single().OptionsKey);
        // One note means that the texts of the first two talks were not brought back along with
        // the new one.
        Assert.Single(dialogue.DialogueNotes);
    }

    [Fact]
    public void The_text_about_a_gift_in_a_dialogue_is_not_repeated_when_another_quest_changes()
    {
        using var game = TestClient.Play(world: MapActions.WithStory("on town; give Soft=5; talk yes; exit", "on picked:2; log news"));
        IReadOnlyModelItemList<IDialogueNoteViewModel> notes = game.Get<IDialogueViewModel>().DialogueNotes;
        // The two notes are the gift and the text of the talk. The same list is counted again
        // below, so a repeated gift would make it three.
        Assert.Equal(2, notes.Count);

        game.Session.SetPlayerQuestActivated(2);
        game.Settle();

        Assert.Equal(2, notes.Count);
    }

    [Fact]
    public void Used_dialogue_options_do_not_appear_again_when_another_quest_changes()
    {
        using var game = TestClient.Play(world: MapActions.WithStory("on town; talk yes; exit", "on picked:2; log news"));
        IDialogueViewModel dialogue = game.Get<IDialogueViewModel>();

        // There is deliberate overlap here: no Settle separates the activation from the answer, so
        // the change of quest 2 is still being processed when the option is used.
        game.Session.SetPlayerQuestActivated(2);
        dialogue.OnOptionSelected(dialogue.Options.Value!.Single().ID);
        game.Settle();

        Assert.Null(dialogue.Options.Value);
    }

    [Fact]
    public void Money_from_a_dialogue_is_shown_in_the_balance_only_after_the_dialogue()
    {
        using var game = TestClient.Play(world: MapActions.WithStory("on town; give Soft=5; talk yes; exit"));
        IDialogueViewModel dialogue = game.Get<IDialogueViewModel>();
        IReadOnlyModelItem<int> shown = game.Get<IPlayerCurrenciesViewModel>().Currencies[CurrencyEnum.Soft];
        // The model already contains the 5 from the gift, while the displayed value lags behind by
        // that amount until the dialogue ends.
        Assert.Equal(game.Balance(CurrencyEnum.Soft) - 5, shown.Value);

        dialogue.OnOptionSelected(dialogue.Options.Value!.Single().ID);
        game.Settle();

        Assert.Equal(game.Balance(CurrencyEnum.Soft), shown.Value);
    }
}
