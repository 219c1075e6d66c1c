using Brassfold.Cinderlot.Model.Quests;
using Data;

namespace Cinderlot.ContentCompiler;

/// <summary>
/// Finds the quest items that the story gives before a node. The checks assume that the player then has them, because only the story takes
/// such items.
/// </summary>
internal sealed class StoryItems(Project project, KeyCatalogue keys)
{
    private readonly HashSet<string> all = [.. keys.StoryItems];

    private readonly ILookup<string, Quest> quests = project.Quests.ToLookup(quest => $"{quest.LocalID}");

    /// <summary>
    /// Returns the items that the quest itself gives on any path to this node, and those that other quests give up to the stages for which
    /// the nodes on these paths wait. The waits of those quests are followed, too.
    /// </summary>
    public HashSet<string> GivenBefore(Node dialogue, QuestGraph graph)
    {
        var given = new HashSet<string>();
        var seen = new HashSet<(string Quest, float Stage)>();
        var frontier = new Stack<Node[]>([[.. QuestGraph.FindReachable([dialogue], graph.Before).Select(id => graph.Find(id)!)]]);
        while (frontier.TryPop(out Node[]? passed))
        {
            bool isPaid = passed.Any(node => node.Kind == NodeTypeEnum.Exit);
            given.UnionWith(
                from node in passed
                where node.Kind == NodeTypeEnum.GiveItems || (node.Kind == NodeTypeEnum.AddItems && isPaid)
                from item in node.Entities
                select item.Key);
            foreach (Condition wait in passed.SelectMany(node => node.Transitions).SelectMany(transition => transition.Conditions))
            {
                if (wait.WaitsFor(EventID.QuestHasStage) && !wait.IsMetBy(0) && seen.Add((wait.EntityID, wait.Value)))
                    frontier.Push([.. quests[wait.EntityID].SelectMany(quest => quest.Nodes).Where(node => node.Stage <= wait.Value)]);
            }
        }

        given.IntersectWith(all);
        return given;
    }
}
