using Brassfold.Cinderlot.Model.Quests;
using Data;

namespace Cinderlot.ContentCompiler;

/// <summary>Finds the talks that a player may be unable to leave, since all answers that lead on can be hidden or grey at once.</summary>
internal static class LockedTalks
{
    /// <param name="keepsakes">What the story has given until then, and nobody else takes.</param>
    public static bool MayLock(Node talk, QuestGraph graph, IReadOnlySet<string> keepsakes)
    {
        HashSet<uint> circle = graph.CircleOf(talk);
        HashSet<Condition> demands = [.. circle.SelectMany(id => graph.Find(id)!.Options).SelectMany(answer => answer.Demands)];

        // The story sees to it that he has the keepsakes for one of the ways out. Where that one costs coins too, he may lack them.
        return talk.Options.Any(answer => answer.Demands.Any())
            && MayBeStuck([], demands, []) // not so in most talks
            && WaysOut(demands, []).Any(way => MayBeStuck([.. way.Where(AsksForKeepsake)], demands, []));

        bool AsksForKeepsake(Condition demand) => demand.WaitsFor(EventID.PlayerHasItem) && keepsakes.Contains(demand.EntityID);

        // Tries thing by thing how many of it he may have, as long as that matters for the easiest way out.
        bool MayBeStuck(Condition[] met, HashSet<Condition> untried, HashSet<Condition> failed)
        {
            if (WaysOut(untried, failed).FirstOrDefault() is not { } easiest) return true;
            if (easiest is []) return false;

            Condition[] ofOneThing = [.. untried.Where(demand => ThingOf(demand) == ThingOf(easiest[0]))];
            HashSet<Condition> others = [.. untried.Except(ofOneThing)];
            return FailuresOf(ofOneThing, met).Any(failures => MayBeStuck(met, others, [.. failed, .. failures]));
        }

        // For each answer that leads out: which untried demands must hold on the way there. The easiest comes first.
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

    /// <summary>Which demands fail together. "At least 3" and "fewer than 3" of a thing never do.</summary>
    private static IEnumerable<HashSet<Condition>> FailuresOf(Condition[] ofOneThing, Condition[] met)
    {
        HashSet<Condition>[] failures =
        [
            .. ofOneThing.SelectMany(demand => demand.Turns)
                .Select(number => ofOneThing.Where(demand => !demand.Holds(number)).ToHashSet())
                .Where(failed => !failed.Overlaps(met))
                .Distinct(HashSet<Condition>.CreateSetComparer()),
        ];
        return failures.Where(failed => !failures.Any(failed.IsProperSubsetOf)); // whoever lacks less is no worse off
    }
}
