using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Tests.Rules.Story;
using Save = Brassfold.Cinderlot.Lib.Save;

namespace Brassfold.Cinderlot.Tests.Rules.Saves;

/// <summary>The step that takes quests from the long ids of the project to the short ones of the graph.</summary>
public sealed class OldQuestTests
{
    private const int MoneyEvent = 77;

    private static readonly IStuff Stuff = World.WithStory(Story());

    [Theory]
    [InlineData(1000, 1102, 1101, true)]
    [InlineData(9000, 1102, 1101, false)] // the quest is gone
    [InlineData(1000, 1190, 1101, false)] // its node is gone
    [InlineData(1000, 1102, 1190, false)] // the node of its spawn is gone
    public void A_quest_that_the_story_no_longer_has_is_left_out_and_the_others_stay(int id, int node, int spawn, bool kept)
    {
        var record = new Save.V2.Player
        {
            Quests =
            {
                new Save.Quest { ID = id, Current = node, Spawns = { new Save.Spawn { ID = spawn } } },
                new Save.Quest { ID = 2000, Current = 2101 },
            },
        };

        IEnumerable<string> quests = OldWorld.Upgrade(record, Stuff).Quests.Select(quest => $"{quest.ID}.{quest.Current}");

        Assert.Equal(kept ? ["1.2", "2.1"] : ["2.1"], quests);
    }

    [Theory]
    [InlineData(1, MoneyEvent, true)]
    [InlineData(1, 5, false)] // an event that is built in, and so not in the project
    [InlineData(2, MoneyEvent, false)] // two conditions on one event
    [InlineData(9, MoneyEvent, false)] // an answer that is gone
    public void An_answer_that_cannot_be_found_again_is_left_out(int position, int eventId, bool kept)
    {
        var answers = ((Lib.Storage.Quests.DialogueNode)Stuff.Quests.First()[2]).Options;
        var dialogue = new Save.Dialogue
        {
            Options =
            {
                new Save.DialogueOption { ID = answers[0].ID, Key = "plain" },
                new Save.DialogueOption(answers.ElementAtOrDefault(position)?.ID ?? 99, "paid", [new() { ID = eventId }]),
            },
        };
        var record = new Save.V2.Player { Quests = { new Save.Quest { ID = 1000, Current = 1102, Dialogue = dialogue } } };

        IEnumerable<string> options =
            OldWorld.Upgrade(record, Stuff).Quests[0].Dialogue.Options.Select(option => option.Key + option.Conditions.Count);

        Assert.Equal(kept ? ["plain0", "paid1"] : ["plain0"], options);
    }

    [Theory]
    [InlineData(1, 1101, 1 * 65535 + 1)] // the first quest remembers the spawn
    [InlineData(1, 1102, 2 * 65535 + 1)] // nobody does: the last quest with such a node
    [InlineData(50, 1101, 0)]
    [InlineData(-1, 1101, 0)]
    public void A_chip_goes_to_the_quest_that_has_placed_it(int node, int rememberedSpawn, uint expected)
    {
        var record = new Save.V2.Player
        {
            Quests = { new Save.Quest { ID = 1000, Current = 1102, Spawns = { new Save.Spawn { ID = rememberedSpawn } } } },
            Map = new() { CurrentMap = new() { Quests = { new Save.QuestChip { SpawnerID = node } } } },
        };

        Assert.Equal(expected, OldWorld.Upgrade(record, Stuff).Map.CurrentMap.Quests[0].SpawnerID);
    }

    [Fact]
    public void A_packed_id_is_no_bit_field() =>
        Assert.Equal((196612u, 3, 7), (IDResolver.GetUID(3, 7), (int)IDResolver.GetQuestID(196612), (int)IDResolver.GetNodeID(196612)));

    private static global::Data.Project Story()
    {
        global::Data.Project story =
            OldWorld.Numbered(QuestScript.Project("on town; talk plain paid?Soft>=20 twice?Soft>=20; exit", "on town; exit"));
        IList<global::Data.Condition> twice = story.Quests[0].Nodes[2].Options[2].AvailabilityConditions;
        twice.Add(new global::Data.Condition(twice[0]) { LocalID = 9 });
        story.Events.Add(new global::Data.Event { ID = MoneyEvent, LocalID = twice[0].EventID });
        return story;
    }
}
