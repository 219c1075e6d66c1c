using Brassfold.Cinderlot.Model.Quests;
using Data;

namespace Cinderlot.ContentCompiler;

/// <summary>Finds where a quest takes more than it has waited for. Whoever has less keeps it, and the quest goes on all the same.</summary>
internal static class Takings
{
    public static IEnumerable<string> Check(Node taking, QuestGraph graph) =>
        from thing in taking.Entities
        where MayBeShort(taking, thing.Key, graph)
        select $"it takes {thing.Count} {thing.Key}, and whoever has fewer keeps them and goes on: wait until the player has as many";

    /// <summary>Goes back and adds up what is taken, until each way has waited for all of it or given it.</summary>
    private static bool MayBeShort(Node taking, string thing, QuestGraph graph)
    {
        long mostTaken = graph.OfKind(NodeTypeEnum.ConsumeItems).Sum(node => TakenBy(node, thing));
        var seen = new HashSet<(uint Node, long Needed)>();
        var frontier = new Queue<(Node Node, long Needed)>([(taking, TakenBy(taking, thing))]);
        while (frontier.TryDequeue(out var step))
        {
            var (node, needed) = step;
            if (needed <= 0 || !seen.Add((node.LocalID, needed))) continue;
            if (node.Kind == NodeTypeEnum.Root || needed > mostTaken) return true; // more than all: it takes again and again

            foreach (var (from, conditions) in graph.StepsTo(node))
                if (!conditions.Any(wait => Assures(wait, thing, needed))) frontier.Enqueue((from, needed + TakenBy(from, thing)));
        }
        return false;
    }

    private static bool Assures(Condition wait, string thing, long count) =>
        wait.WaitsFor(EventID.PlayerHasItem)
        && IsSame(wait.EntityID, thing)
        && !wait.Turns.Any(number => number < count && wait.Holds(number));

    /// <summary>Less than nothing where the node gives it.</summary>
    private static long TakenBy(Node node, string thing)
    {
        int sign = node.Kind switch { NodeTypeEnum.ConsumeItems => 1, NodeTypeEnum.GiveItems => -1, _ => 0 };
        return sign * node.Entities.Where(entity => IsSame(entity.Key, thing)).Sum(entity => (long)entity.Count);
    }

    private static bool IsSame(string key, string other) => key.Equals(other, StringComparison.OrdinalIgnoreCase);
}
