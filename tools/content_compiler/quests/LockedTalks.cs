using Brassfold.Cinderlot.Model.Quests;
using Data;

namespace Cinderlot.ContentCompiler;

/// <summary>
/// Finds the dialogues that a player may be unable to leave, because all options that lead out can be hidden or disabled at the same time.
/// </summary>
internal static class LockedTalks
{
    /// <param name="keepsakes">The items that the story has given until then. Players cannot lose them in any other way.</param>
    public static bool MayLock(Node talk, QuestGraph graph, IReadOnlySet<string> keepsakes)
    {
        HashSet<uint> circle = graph.CircleOf(talk);
        HashSet<Condition> demands = [.. circle.SelectMany(id => graph.Find(id)!.Options).SelectMany(answer => answer.Demands)];

        // The story guarantees that the player has these items for one of the ways out. If this option also costs coins, the player may
        // still be unable to choose it.
        return talk.Options.Any(answer => answer.Demands.Any())
            && MayBeStuck([], demands, []) // most dialogues are already ruled out here
            && WaysOut(demands, []).Any(way => MayBeStuck([.. way.Where(AsksForKeepsake)], demands, []));

        bool AsksForKeepsake(Condition demand) => demand.WaitsFor(EventID.PlayerHasItem) && keepsakes.Contains(demand.EntityID);

        // Tries, item by item, the amounts that the player may have, as long as they matter for the easiest way out.
        bool MayBeStuck(Condition[] met, HashSet<Condition> untried, HashSet<Condition> failed)
        {
            if (WaysOut(untried, failed).FirstOrDefault() is not { } easiest) return true;
            if (easiest is []) return false;

            Condition[] ofOneThing = [.. untried.Where(demand => ThingOf(demand) == ThingOf(easiest[0]))];
            HashSet<Condition> others = [.. untried.Except(ofOneThing)];
            return FailuresOf(ofOneThing, met).Any(failures => MayBeStuck(met, others, [.. failed, .. failures]));
        }

        // Returns, for each way out of the dialogue, the conditions that are not yet tested. The way with the fewest conditions comes
        // first.
        IEnumerable<Condition[]> WaysOut(HashSet<Condition> untried, HashSet<Condition> failed)
        {
            var seen = new HashSet<uint>();
            var ways = new PriorityQueue<(Node End, Condition[] Asked), int>([((talk, []), 0)]);
            while (ways.TryDequeue(out var way, out _))
            {
                if (!circle.Contains(way.End.LocalID)) yield return way.Asked;
                else if (seen.Add(way.End.LocalID))
                {
                    foreach (var (next, asked) in Next(way.End).Where(step => !step.Demands.Any(failed.Contains)))
                    {
                        Condition[] all = [.. way.Asked.Union(asked.Where(untried.Contains))];
                        ways.Enqueue((next, all), all.Length);
                    }
                }
            }
        }

        IEnumerable<(Node Next, IEnumerable<Condition> Demands)> Next(Node node) =>
            node.Options.Count == 0
                ? graph.After(node).Select(next => (next, Enumerable.Empty<Condition>()))
                : node.Options.SelectMany(answer => graph.After(node, answer), (answer, next) => (next, answer.Demands));
    }

    private static (uint Event, string Entity) ThingOf(Condition demand) => (demand.EventID, demand.EntityID.ToLowerInvariant());

    /// <summary>Returns the groups of conditions that can fail together. "At least 3" and "fewer than 3" of an item never do.</summary>
    private static IEnumerable<HashSet<Condition>> FailuresOf(Condition[] ofOneThing, Condition[] met)
    {
        HashSet<Condition>[] failures =
        [
            .. ofOneThing.SelectMany(demand => demand.Turns)
                .Select(number => ofOneThing.Where(demand => !demand.Holds(number)).ToHashSet())
                .Where(failed => !failed.Overlaps(met))
                .Distinct(HashSet<Condition>.CreateSetComparer()),
        ];
        return failures.Where(failed => !failures.Any(failed.IsProperSubsetOf)); // a player for whom fewer conditions fail is not worse off
    }
}
