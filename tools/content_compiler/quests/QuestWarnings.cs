using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model.Quests;
using Data;

namespace Cinderlot.ContentCompiler;

/// <summary>Finds probable mistakes in quests, which are reported as warnings.</summary>
internal sealed class QuestWarnings(QuestSource source, IReadOnlyList<TextRow> texts, KeyCatalogue keys)
{
    /// <summary>The number of characters that normally fit into two lines of an option.</summary>
    private const int MaxLabelLength = 100;

    private readonly Quest[] visible = [.. source.Project.Quests.Where(quest => !quest.Hidden)];

    private readonly ILookup<string, TextRow> byKey = texts.ToLookup(text => text.Key);

    private readonly StoryItems storyItems = new(source.Project, keys);

    private readonly QuestStarts starts = new(source.Project);

    private readonly HashSet<string> sideQuests = keys["NPCQuest.QuestId"];

    public IEnumerable<Mistake> Check() => CheckNodes().Concat(CheckOffers());

    private IEnumerable<Mistake> CheckNodes() =>
        from quest in visible
        let graph = new QuestGraph(quest)
        from node in quest.Nodes
        from text in Check(quest, node, graph).Concat(starts.Check(quest, node)).Concat(CheckWait(quest, node, graph))
        select source.At(node, $"quest {quest.LocalID}, node {node.LocalID}: {text.Trim()}") with { IsWarning = true };

    /// <summary>Warns about quests that players should talk about at the outpost, although the people there do not offer them.</summary>
    private IEnumerable<Mistake> CheckOffers()
    {
        HashSet<string> awaited =
        [
            .. visible.SelectMany(quest => quest.Nodes).SelectMany(node => node.AllConditions)
                .Where(condition => condition.WaitsFor(EventID.QuestActivated)).Select(condition => condition.EntityID),
        ];
        return
            from quest in visible
            let id = $"{quest.LocalID}"
            where awaited.Contains(id)
            let advice = !sideQuests.Contains(id) ? "Add a row for the quest to tables/outpost/NPCQuest.csv"
                : WaitsInRoot(quest) ? "Wait for it in a Notification node and not in the Root, because quests in the Root are not offered"
                : null
            where advice is not null
            let text = $"players cannot talk about quest {id} at the outpost, so quest_activated {id} never occurs. {advice}"
            select source.At(quest, text) with { IsWarning = true };
    }

    /// <summary>Whether the quest can leave its Root only after the player has talked about it.</summary>
    private static bool WaitsInRoot(Quest quest)
    {
        return quest.Nodes.Any(node =>
            node.Kind == NodeTypeEnum.Root && node.Transitions.Count > 0 && node.Transitions.All(next => next.Conditions.Any(IsTalk)));

        bool IsTalk(Condition condition) => condition.WaitsFor(EventID.QuestActivated) && condition.EntityID == $"{quest.LocalID}";
    }

    private IEnumerable<string> Check(Quest quest, Node node, QuestGraph graph) => node.Kind switch
    {
        NodeTypeEnum.Menu => CheckOptions(node, graph),
        NodeTypeEnum.AddItems or NodeTypeEnum.GiveItems => CheckAmounts(node),
        NodeTypeEnum.ConsumeItems => CheckAmounts(node).Concat(ItemRemovals.Check(node, graph)),
        NodeTypeEnum.AddSpawn => CheckCells(quest, node),
        NodeTypeEnum.Random when node.Entities.All(weight => weight.Count <= 0) =>
            ["all its weights are 0, so the first transition is always chosen. Enter a weight for each transition"],
        NodeTypeEnum.EnemyStats or NodeTypeEnum.UnlockMissions => [$"{node.Kind} has no effect in this game. Remove the node"],
        _ => [],
    };

    private IEnumerable<string> CheckWait(Quest quest, Node node, QuestGraph graph)
    {
        if (sideQuests.Contains($"{quest.LocalID}")
            && SideQuestReplies.CanLackReply(node, quest, graph, storyItems.GivenBefore(node, graph)))
        {
            yield return "a player who talks about this quest at the outpost now gets no reply and cannot leave the dialogue. "
                + $"Add a transition that waits only for quest_activated {quest.LocalID}";
        }
    }

    private static IEnumerable<string> CheckAmounts(Node node) =>
        node.Entities.Select(entity => ValidationHelper.GetAmountWarning(entity.Key, entity.Count)).OfType<string>();

    private IEnumerable<string> CheckOptions(Node dialogue, QuestGraph graph)
    {
        if (LockedDialogues.CanLock(dialogue, graph, storyItems.GivenBefore(dialogue, graph)))
        {
            yield return "the player cannot leave this dialogue if all options that lead out are hidden or disabled. "
                + "Remove the conditions of one of them";
        }

        foreach (string key in dialogue.Options.Select(option => option.ShortKey != "" ? option.ShortKey : option.Key))
        {
            int letters = byKey[key].Select(text => Math.Max(text.English.Length, text.Russian.Length)).FirstOrDefault();
            if (letters > MaxLabelLength)
                yield return $"the option {key} has {letters} characters, but its button has room for only {MaxLabelLength}";
        }
    }

    /// <summary>
    /// Warns if two quests place markers on the same cell, because only one of the markers would react at a time. This is allowed if one
    /// quest waits for a stage of the other, because the markers then normally do not exist at the same time.
    /// </summary>
    private IEnumerable<string> CheckCells(Quest quest, Node spawn) =>
        from other in visible
        where other.LocalID < quest.LocalID && !WaitsFor(quest, other) && !WaitsFor(other, quest)
        from mark in other.Nodes
        where mark.Kind == NodeTypeEnum.AddSpawn && mark.EntityKey == spawn.EntityKey
        from cell in mark.Positions
        where spawn.Positions.Any(position => (position.X, position.Y) == (cell.X, cell.Y))
        select $"quest {other.LocalID}, node {mark.LocalID} also places a marker on the cell ({cell.X},{cell.Y}), "
            + "and only one of them would react. Choose another cell";

    private static bool WaitsFor(Quest quest, Quest other) =>
        quest.Nodes.SelectMany(node => node.AllConditions)
            .Any(condition => condition.WaitsFor(EventID.QuestHasStage) && condition.EntityID == $"{other.LocalID}");
}
