using Brassfold.Cinderlot.Model.Quests;
using Data;

namespace Cinderlot.ContentCompiler;

/// <summary>
/// Finds nodes that take more items than the quest has required before. If a player had fewer items, the server would take only these, and
/// the quest would still continue.
/// </summary>
internal static class ItemRemovals
{
    public static IEnumerable<string> Check(Node taking, QuestGraph graph) =>
        from item in taking.Entities
        where CanBeShort(taking, item.Key, graph)
        select $"it takes {item.Count} {item.Key}, but a player who has fewer continues, too. Wait until the player has enough";

    /// <summary>
    /// Returns whether a player can have fewer items than the node takes. Follows all paths backwards and adds up the items that their
    /// nodes take. A path is safe if the quest has given the player this many items, or has waited until the player had them.
    /// </summary>
    private static bool CanBeShort(Node taking, string item, QuestGraph graph)
    {
        long mostTaken = graph.OfKind(NodeTypeEnum.ConsumeItems).Sum(node => TakenBy(node, item));
        var seen = new HashSet<(uint Node, long Needed)>();
        var frontier = new Queue<(Node Node, long Needed)>([(taking, TakenBy(taking, item))]);
        while (frontier.TryDequeue(out var step))
        {
            var (node, needed) = step;
            if (needed <= 0 || !seen.Add((node.LocalID, needed))) continue;
            // If the amount exceeds the sum that all nodes take, the path contains a loop that takes the item again and again.
            if (node.Kind == NodeTypeEnum.Root || needed > mostTaken) return true;

            foreach (var (from, conditions) in graph.StepsTo(node))
                if (!conditions.Any(wait => Guarantees(wait, item, needed))) frontier.Enqueue((from, needed + TakenBy(from, item)));
        }
        return false;
    }

    private static bool Guarantees(Condition wait, string item, long count) =>
        wait.WaitsFor(EventID.PlayerHasItem)
        && IsSame(wait.EntityID, item)
        && !wait.BoundaryValues.Any(number => number < count && wait.IsMetBy(number));

    /// <summary>Returns how many of these items the node takes. The number is negative if the node gives them.</summary>
    private static long TakenBy(Node node, string item)
    {
        int sign = node.Kind switch { NodeTypeEnum.ConsumeItems => 1, NodeTypeEnum.GiveItems => -1, _ => 0 };
        return sign * node.Entities.Where(entity => IsSame(entity.Key, item)).Sum(entity => (long)entity.Count);
    }

    private static bool IsSame(string key, string other) => key.Equals(other, StringComparison.OrdinalIgnoreCase);
}
