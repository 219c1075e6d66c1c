using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Quests;
using NSubstitute;

namespace Cinderlot.Client.Model.Tests.Quests;

public class QuestManagerTests
{
    private readonly QuestManager quests =
        new(Substitute.For<IClient>(), Substitute.For<INestedStateMachine>(), Substitute.For<IAccessibilityStatesModel>());

    [Fact]
    public void If_an_update_of_a_quest_contains_no_title_the_old_title_remains()
    {
        quests.UpdateLog(new QuestLog(1, "title", "", ""));
        quests.UpdateLog(new QuestLog(1, "", "description", ""));

        IQuestLog log = Assert.Single(quests.Logs);
        Assert.Equal(("title", "description", "undefined"), (log.TitleKey.Value, log.DescriptionKey.Value, log.LocationKey.Value));
    }

    [Fact]
    public void When_the_favourite_quest_ends_the_next_story_quest_becomes_the_favourite()
    {
        using var stage = new Stage();
        List<int> favourites = [];
        quests.FavoriteQuestId.Bind(favourites.Add);

        foreach (int id in new[] { 2, 5001, 3 }) quests.UpdateLog(new QuestLog(id, "", "", ""));
        quests.TryRemoveLog(2);
        quests.ChangeFavoriteQuest(5001);
        quests.TryRemoveLog(5001);
        quests.Clear();

        Assert.Equal([2, 3, 5001, 3, -1], favourites);
    }

    [Fact]
    public void A_dialogue_line_that_arrives_twice_in_a_row_is_shown_once()
    {
        var coins = new Dictionary<CurrencyEnum, int> { [CurrencyEnum.Soft] = 5 };
        IQuestMenuNote[] notes =
        [
            new NpcQuestMenuNote("hello", "smith", "", false),
            new NpcQuestMenuNote("hello", "smith", "portrait", true),
            new AddedItemsQuestMenuNote { Currencies = coins },
            new NpcQuestMenuNote("hello", "smith", "", false),
            new AddedItemsQuestMenuNote { Currencies = coins },
            new ConsumedItemsQuestMenuNote { Currencies = coins },
            new NpcQuestMenuNote("hello", "smith", "", false),
        ];

        foreach (IQuestMenuNote note in notes) quests.AddDialogueNote(note);

        Assert.Equal([notes[0], notes[2], notes[5], notes[6]], quests.DialogueNotes);
    }
}
