/*
 * Checks which messages Qvalidator gives for a quest, including their text and position. Every
 * test starts from CreateValidQuest, which sketches ValidQuest and fills in the keys and IDs that
 * the validator demands, and then damages the result. Validate reduces each message to one line,
 * such as "fault|position", so that a test can compare the whole list and also notices surplus
 * messages. The position texts contain numbers that follow from the order of the nodes in
 * ValidQuest, so the path, the constants and the rows of Mistakes must change together.
 */
using Brassfold.Cinderlot.Model.Quests.Validation;

namespace Brassfold.Cinderlot.Model.Quests.Tests.Validation;

public class RulesTests
{
    /// <summary>
    /// Nodes are numbered from 1 in the order of their first mention, and a stage is ten times the
    /// number, except for the root: "goto" is the seventh node and gets stage 70. A node that a
    /// test adds later becomes number 13. The events matter as well: "goto", "battle" and "fight"
    /// are reported if a path reaches them without ensuring that the player is in the location. The
    /// space at the end of the first part keeps the arrow and "spawn" separate words for the
    /// sketch.
    /// </summary>
    private const string ValidQuest =
        "root > talk > items > stats > building > land -location_entered> goto > battle -battle_win> fight -battle_win> "
        + "spawn > despawn > exit";

    private const string Quest = "Quest: { Id: 1, Name: 'New quest' }";
    private const string Root = Quest + ", RootNode: { Id: 1, Stage: 0, Name: 'root' }";
    /// <summary>
    /// Rows that change the stage replace "20" in this text, which works because "20" occurs in it
    /// only once.
    /// </summary>
    private const string Talk = Quest + ", MenuNode: { Id: 2, Stage: 20, Name: 'talk' }";
    private const string Items = Quest + ", AddItemsNode: { Id: 3, Stage: 30, Name: 'items' }";
    private const string Land = Quest + ", UnlockLocationNode: { Id: 6, Stage: 60, Name: 'land' }";
    private const string Goto = Quest + ", GotoLocationNode: { Id: 7, Stage: 70, Name: 'goto' }";
    private const string Battle = Quest + ", BattleNode: { Id: 8, Stage: 80, Name: 'battle' }";
    private const string Fight = Quest + ", BattleGenNode: { Id: 9, Stage: 90, Name: 'fight' }";
    private const string Spawn = Quest + ", AddSpawnNode: { Id: 10, Stage: 100, Name: 'spawn' }";
    private const string Exit = Quest + ", ExitNode: { Id: 12, Stage: 120, Name: 'exit' }";

    /// <summary>
    /// Each row adds one mistake to a valid quest. It also contains the expected message and the position of the mistake.
    /// </summary>
    public static TheoryData<Action<QuestSketch>, string, string> Mistakes { get; } = new()
    {
        { quest => quest.Quest.Name.Set(""), "'Name' not set", "Quest: { Id: 1, Name: 'Unnamed' }" },
        { quest => quest.Quest.TitleKey.Set(null), "'Title key' not set while 'Appear in quest log' is True", Quest },
        { quest => quest.Quest.DescriptionKey.Set(""), "'Description key' not set while 'Appear in quest log' is True", Quest },
        { quest => quest.Quest.LocationKey.Set(""), "'Location key' not set while 'Appear in quest log' is True", Quest },
        { KeepOnlyLocationKey, "'Location key' set while 'Appear in quest log' is False", Quest },
        { quest => quest.Quest.TitleKey.Set("xyz 1"), "'Title key' has invalid localization key 'xyz 1'", Quest },
        { quest => quest.Quest.DescriptionKey.Set("1x"), "'Description key' has invalid localization key '1x'", Quest },
        { quest => quest.Quest.LocationKey.Set("x-y"), "'Location key' has invalid localization key 'x-y'", Quest },
        { DeleteAll, "Has no any nodes", Quest },
        {
            quest => Delete(quest, "items"),
            "Graph is insufficient. Fix previous exceptions first|TransitionValidationException: Leads to node 3, which does not exist|"
                + $"{Talk}, Transition: {{ Id: 1 }}",
            Quest
        },
        { ReplaceRootByLegacyNode, "Has no any 'Root' nodes", Quest },
        {
            quest => quest.Add("root2 > talk"),
            "Has multiply 'Root' nodes (RootNode { Id: 1, Stage: 0, Name: 'root' }, RootNode { Id: 13, Stage: 0, Name: 'root2' })",
            Quest
        },

        { RemoveExit, "Has no any 'Exit' nodes", Quest },

        { quest => quest.Find("talk").Stage.Set(-1), "Has invalid 'Stage' value -1", Talk.Replace("20", "-1") },
        { quest => quest.Find("root").Stage.Set(5), "Not default 'Stage' value 5", Root.Replace("Stage: 0", "Stage: 5") },
        { quest => quest.Add("items > root"), "Transitions into 'RootNode'", Root },
        { quest => quest.Find("talk").Stage.Set(0), "'Stage' not set", Talk.Replace("20", "0") },
        { quest => quest.Add("a > exit"), "Unreachable node", Quest + ", ElementaryNode: { Id: 13, Stage: 130, Name: 'a' }" },
        { quest => quest.Add("exit > items"), "Transitions from 'Exit' node is prohibited", Exit },
        { quest => quest.Add("items > a"), "Deadend node", Quest + ", ElementaryNode: { Id: 13, Stage: 130, Name: 'a' }" },

        { quest => quest.Find<IAddItemsNode>("items").Entities.Clear(), "Has no any entities", Items },
        { quest => Scrap(quest).Key.Set(""), "'EntityKey' not set", Items + ", Entity { Id: 2, Key: null, Count: 80 }" },
        { quest => Scrap(quest).Count.Set(0), "'EntityCount' not positive", Items + ", Entity { Id: 2, Key: scrap, Count: 0 }" },

        { quest => quest.Find<IAddSpawnNode>("spawn").SpawnID.Set(""), "'EntityID' not set", Spawn },
        { quest => quest.Find<IAddSpawnNode>("spawn").LocationID.Set("a b"), "'EntityKey' has invalid format", Spawn },
        { quest => quest.Find<IRemoveSpawnNode>("despawn").EntityID.Set("9"), "No despawn node added for node with id: 10", Spawn },
        { quest => quest.Find<IBattleNode>("battle").EntityID.Set("1"), "'EntityID' has invalid format", Battle },
        { quest => quest.Add("root > battle"), "'BattleNode' without guaranted presence in the location", Battle },
        { quest => quest.Find<IBattleGenNode>("fight").DifficultyID.Set(7), "Has invalid 'DifficultyID' (threat level)", Fight },
        { quest => quest.Find<IBattleGenNode>("fight").DifficultyID.Set(0), "'DifficultyID' (threat level) not set", Fight },
        { quest => quest.Add("root > fight"), "'BattleNode' without guaranted presence in the location", Fight },
        { quest => quest.Find<IGotoLocationNode>("goto").LocationID.Set(null), "'EntityID' not set", Goto },
        { quest => quest.Add("root > goto"), "'GotoLocationNode' without guaranted presence in the location", Goto },
        { quest => quest.Find<IUnlockLocationNode>("land").EntityID.Set(null), "'EntityID' not set", Land },

        { quest => quest.Find<IMenuNode>("talk").NpcKey.Set(null), "'EntityKey' not set", Talk },
        { quest => quest.Find<IMenuNode>("talk").NpcId.Set("npc_x"), "'EntityID' `npc_x` not existed in npcKeys", Talk },
        { RemoveOptionKeys, "At least one 'Key' must be setted", Talk + ", Option: { Id: 3 }" },
        { quest => Yes(quest).SetLongKey("yes"), "'Key' not unique 'yes'", Talk + ", Option: { Id: 3 }" },

        { quest => quest.Add("items > items"), "Transitioning into self", Items + ", Transition: { Id: 3 }" },
        {
            quest => quest.Find("items").Transitions[0].CreateCondition(),
            "Event not set",
            Items + ", Transition: { Id: 1 }, Condition: { Id: 3, Event: 0 }"
        },
        {
            quest => quest.Find("land").Transitions[0].Conditions[0].SetEntityID(""),
            "'EntityID' not set while 'IdRequired' is true",
            Land + ", Transition: { Id: 1 }, Condition: { Id: 2, Event: 6 }"
        },
    };

    /// <summary>
    /// Runs once for each row of Mistakes. The rows share no quest, since the action receives a
    /// newly built one each time.
    /// </summary>
    [Theory]
    [MemberData(nameof(Mistakes))]
    public void Each_mistake_in_a_quest_is_reported_exactly_once_with_its_position(Action<QuestSketch> spoil, string fault, string place)
    {
        QuestSketch quest = CreateValidQuest();
        // Proves that the starting point causes no message, so whatever is reported below comes
        // from the mistake.
        Assert.Empty(Validate(quest));

        spoil(quest);

        // The comparison covers the whole list, so a mistake that also triggers a second rule
        // fails here. This is why some rows need helpers that repair the side effects of their
        // change.
        Assert.Equal([$"{fault}|{place}"], Validate(quest));
    }

    [Fact]
    public void The_paths_of_a_quest_are_not_checked_if_a_transition_has_no_target()
    {
        QuestSketch quest = CreateValidQuest();
        // With path checks, "a" would be reported as unreachable and "b" as a dead end. Their
        // absence from the expected messages shows that the checks did not run.
        quest.Add("a > b");
        quest.Find("items").CreateTransition();

        // The new transition has number 3 because the parts of a node share one numbering: in
        // "items", 1 is the transition to "stats" and 2 is the scrap entity.
        const string Missing = "Has no target node|" + Items + ", Transition: { Id: 3 }";
        // The same fault appears twice: first inside the message that the graph cannot be checked,
        // whose position is only the quest, and then as a finding of its own with the exact
        // transition.
        Assert.Equal(
            [$"Graph is insufficient. Fix previous exceptions first|TransitionValidationException: {Missing}|{Quest}", Missing],
            Validate(quest));
    }

    [Fact]
    public void An_internal_error_in_one_quest_does_not_stop_the_validation_of_others()
    {
        QuestSketch quest = CreateValidQuest();
        INode dialogue = quest.Find("talk");
        dialogue.CreateTransition(); // each transition of a dialogue needs an option, so this causes an internal error
        // A target is set because a transition without one would be a mistake of its own.
        dialogue.Transitions[^1].Close(quest.Find("battle"));
        dialogue.Transitions[^1].Conditions[0].SetEntityID("no");
        quest.Holder.LoadQuest(localID: 2, id: 0);
        // A quest outside the log needs no title, description or location key, so the lack of
        // nodes is the only thing left to report.
        quest.Holder.Quests[1].AppearInLog.Set(false);

        string[] messages = Validate(quest);

        Assert.Equal(2, messages.Length);
        // The dot of the pattern does not match a line feed, but Validate has already replaced the
        // line breaks.
        Assert.Matches("^Validation failed with internal error.*transition 4 of node 2 does not belong to exactly one option", messages[0]);
        Assert.Contains("Id: 1,", messages[0]);
        Assert.Equal("Has no any nodes|Quest: { Id: 2, Name: 'New quest' }", messages[1]);
    }

    /// <summary>
    /// Returns the errors first and then the warnings, each without its exception type. For
    /// example, "GraphValidationException: Unreachable node", followed by a line with the position,
    /// becomes "Unreachable node|Quest: ...". Only the text up to the first colon and space is cut
    /// off, so the type name of a nested message stays.
    /// </summary>
    private static string[] Validate(QuestSketch quest)
    {
        // The only known key is the ID that CreateValidQuest gives to the nodes, so the row with
        // "npc_x" is reported.
        Findings findings = Qvalidator.Validate(quest.Holder, npcKeys: ["npc_dial"]);
        return
        [
            .. from info in findings.Errors.Concat<IValidationInfo>(findings.Warnings)
               let text = info.Message.Split("\r\n\r\n")[0] // the rest of the message lists the rules and the paths
               select text[(text.IndexOf(": ", StringComparison.Ordinal) + 2)..].Replace("\r\n", "|"),
        ];
    }

    private static QuestSketch CreateValidQuest()
    {
        var sketch = new QuestSketch(ValidQuest);
        sketch.Quest.TitleKey.Set("title");
        sketch.Quest.DescriptionKey.Set("description");
        sketch.Quest.LocationKey.Set("location");
        foreach (INode node in sketch.Quest.Nodes)
        {
            // The despawn node keeps the ID that the sketch gave it, which is the number of the
            // spawn node, "10". Overwriting it would leave the spawn without a matching despawn.
            if (node is INodeWithEntityID withID and not IRemoveSpawnNode) withID.SetEntityID("npc_dial");
            if (node is INodeWithEntityKey withKey) withKey.SetEntityKey("key");
        }

        // Becomes part 2 of the node, after its transition, as the expected texts of the entity
        // rows show.
        sketch.Find<IAddItemsNode>("items").CreateEntity("scrap", 80);
        // The level must be set to a known value: 0 is reported as not set and 7 as invalid.
        sketch.Find<IBattleGenNode>("fight").DifficultyID.Set(1);
        sketch.Find<IMenuNode>("talk").HasNpcIcon.Set(true);
        // One key is enough for an option. A long key with the same text would be reported as not
        // unique.
        Yes(sketch).SetShortKey("yes");
        // The event "location_entered" requires an ID, so an empty one would be reported.
        sketch.Find("land").Transitions[0].Conditions[0].SetEntityID("jail");
        return sketch;
    }

    /// <summary>
    /// Relies on CreateValidQuest having added the entity, and fails once the list has been
    /// cleared.
    /// </summary>
    private static IEntity Scrap(QuestSketch quest) => quest.Find<IAddItemsNode>("items").Entities[0];

    /// <summary>
    /// The sketch created this option when it joined "talk" to "items".
    /// </summary>
    private static IOption Yes(QuestSketch quest) => quest.Find<IMenuNode>("talk").Options[0];

    /// <summary>
    /// The location key from CreateValidQuest stays set. The other two are cleared so that it is
    /// the only key left to complain about.
    /// </summary>
    private static void KeepOnlyLocationKey(QuestSketch quest)
    {
        quest.Quest.AppearInLog.Set(false);
        quest.Quest.TitleKey.Set(null);
        quest.Quest.DescriptionKey.Set(null);
    }

    /// <summary>
    /// Transitions to the deleted node remain and then lead to a missing number. The name must
    /// exist in the quest, because Find would otherwise create a node and only that one would be
    /// deleted.
    /// </summary>
    private static void Delete(QuestSketch quest, string node) => quest.Quest.DeleteNode(quest.Find(node).LocalID);

    private static void DeleteAll(QuestSketch quest)
    {
        // DeleteNode changes the list of nodes, so the loop runs over a copy.
        foreach (INode node in quest.Quest.Nodes.ToArray()) quest.Quest.DeleteNode(node.LocalID);
    }

    private static void ReplaceRootByLegacyNode(QuestSketch quest)
    {
        Delete(quest, "root");
        // "talk" was the only node after the root and now has no way in. The flag does not make it
        // count as a root, since the row still expects the message that there is none.
        quest.Find("talk").Legacy.Set(true);
    }

    private static void RemoveOptionKeys(QuestSketch quest)
    {
        // In "talk", the transition has number 1, its condition 2 and the option 3.
        quest.Find("talk").Transitions[0].DeleteCondition(2); // this condition waits for the option's key, which the next line removes
        Yes(quest).SetShortKey("");
    }

    /// <summary>
    /// Removes the end of the quest. Its last node then leads back to two earlier nodes, because a single way back would be reported as a
    /// dead end, too.
    /// </summary>
    private static void RemoveExit(QuestSketch quest)
    {
        Delete(quest, "exit");
        // This transition still leads to the deleted node 12. If it stayed, the missing target
        // would be reported and the paths would not be checked.
        quest.Find("despawn").DeleteTransition(1);
        quest.Add("despawn > talk, despawn > items");
    }
}
