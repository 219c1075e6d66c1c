using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Tests.Rules.Story;
using Save = Brassfold.Cinderlot.Lib.Save;

namespace Brassfold.Cinderlot.Tests.Rules.Saves;

/// <summary>Tests the conversion of the long quest IDs in the oldest saves to the current short ones.</summary>
public sealed class OldQuestTests
{
    private const int MoneyEvent = 77;

    private static readonly IStuff Stuff = World.WithStory(Story());

    [Theory]
    [InlineData(1000, 1102, 1101, true)]
    [InlineData(9000, 1102, 1101, false)] // the saved quest does not exist
    [InlineData(1000, 1190, 1101, false)] // the current node of the quest does not exist
    [InlineData(1000, 1102, 1190, false)] // the node that added the spawn does not exist
    public void Quests_in_an_old_save_that_no_longer_exist_are_removed(int id, int node, int spawn, bool isKept)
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

        Assert.Equal(isKept ? ["1.2", "2.1"] : ["2.1"], quests);
    }

    [Theory]
    [InlineData(1, MoneyEvent, true)]
    [InlineData(1, 5, false)] // the project does not contain the event of the saved condition
    [InlineData(2, MoneyEvent, false)] // in the project, the option has two conditions on this event
    [InlineData(9, MoneyEvent, false)] // the saved option does not exist
    public void Dialogue_options_in_an_old_save_that_no_longer_exist_are_removed(int position, int eventId, bool isKept)
    {
        var nodeOptions = ((Lib.Storage.Quests.DialogueNode)Stuff.Quests.First()[2]).Options;
        var dialogue = new Save.Dialogue
        {
            Options =
            {
                new Save.DialogueOption { ID = nodeOptions[0].ID, Key = "plain" },
                new Save.DialogueOption(nodeOptions.ElementAtOrDefault(position)?.ID ?? 99, "paid", [new() { ID = eventId }]),
            },
        };
        var record = new Save.V2.Player { Quests = { new Save.Quest { ID = 1000, Current = 1102, Dialogue = dialogue } } };

        IEnumerable<string> options =
            OldWorld.Upgrade(record, Stuff).Quests[0].Dialogue.Options.Select(option => option.Key + option.Conditions.Count);

        Assert.Equal(isKept ? ["plain0", "paid1"] : ["plain0"], options);
    }

    [Theory]
    [InlineData(1, 1101, 1 * 65535 + 1)] // the first quest contains the spawn in its list
    [InlineData(1, 1102, 2 * 65535 + 1)] // no quest lists the spawn, so the chip is assigned to the last quest that contains node 1
    [InlineData(50, 1101, 0)]
    [InlineData(-1, 1101, 0)]
    public void A_quest_chip_in_an_old_save_is_assigned_to_the_quest_that_has_added_it(int node, int savedSpawn, uint expected)
    {
        var record = new Save.V2.Player
        {
            Quests = { new Save.Quest { ID = 1000, Current = 1102, Spawns = { new Save.Spawn { ID = savedSpawn } } } },
            Map = new() { CurrentMap = new() { Quests = { new Save.QuestChip { SpawnerID = node } } } },
        };

        Assert.Equal(expected, OldWorld.Upgrade(record, Stuff).Map.CurrentMap.Quests[0].SpawnerID);
    }

    [Fact]
    public void A_packed_id_is_the_quest_id_times_65535_plus_the_node_id() =>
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
