using Brassfold.Cinderlot.Model.Quests;
using Data;

namespace Cinderlot.ContentCompiler;

/// <summary>
/// Finds the dialogues that a player may be unable to leave, because all options that lead out can be hidden or disabled at the same time.
/// </summary>
internal static class LockedDialogues
{
    /// <param name="storyItems">The quest items that the story gives before this dialogue. The player is assumed to have them.</param>
    public static bool CanLock(Node dialogue, QuestGraph graph, IReadOnlySet<string> storyItems)
    {
        HashSet<uint> loop = graph.FindDialogueLoop(dialogue);
        HashSet<Condition> conditions = [.. loop.SelectMany(id => graph.Find(id)!.Options).SelectMany(option => option.AllConditions)];

        // Returns true if conditions such as a price in coins can lock the dialogue although the player has all required story items.
        return dialogue.Options.Any(option => option.AllConditions.Any())
            && CanBeStuck([], conditions, []) // this quick check already excludes most dialogues
            && UnfailedExits(conditions, []).Any(path => CanBeStuck([.. path.Where(RequiresStoryItem)], conditions, []));

        bool RequiresStoryItem(Condition condition) => condition.WaitsFor(EventID.PlayerHasItem) && storyItems.Contains(condition.EntityID);

        // Returns whether conditions can fail in a combination that blocks all ways out of the dialogue. Conditions about the same item or
        // event are tested together, beginning with those on the easiest way out.
        bool CanBeStuck(Condition[] met, HashSet<Condition> untried, HashSet<Condition> failed)
        {
            if (UnfailedExits(untried, failed).FirstOrDefault() is not { } easiest) return true;
            if (easiest is []) return false;

            Condition[] ofOneSubject = [.. untried.Where(condition => SubjectOf(condition) == SubjectOf(easiest[0]))];
            HashSet<Condition> others = [.. untried.Except(ofOneSubject)];
            return PossibleFailures(ofOneSubject, met).Any(failures => CanBeStuck(met, others, [.. failed, .. failures]));
        }

        // Returns the untested conditions of the paths out of the dialogue that are not blocked by a failed condition. The path with the
        // fewest conditions comes first.
        IEnumerable<Condition[]> UnfailedExits(HashSet<Condition> untried, HashSet<Condition> failed)
        {
            var seen = new HashSet<uint>();
            var paths = new PriorityQueue<(Node End, Condition[] Required), int>([((dialogue, []), 0)]);
            while (paths.TryDequeue(out var path, out _))
            {
                if (!loop.Contains(path.End.LocalID)) yield return path.Required;
                else if (seen.Add(path.End.LocalID))
                {
                    foreach (var (next, conditionsOfStep) in Next(path.End).Where(step => !step.Conditions.Any(failed.Contains)))
                    {
                        Condition[] all = [.. path.Required.Union(conditionsOfStep.Where(untried.Contains))];
                        paths.Enqueue((next, all), all.Length);
                    }
                }
            }
        }

        IEnumerable<(Node Next, IEnumerable<Condition> Conditions)> Next(Node node) =>
            node.Options.Count == 0
                ? graph.After(node).Select(next => (next, Enumerable.Empty<Condition>()))
                : node.Options.SelectMany(option => graph.After(node, option), (option, next) => (next, option.AllConditions));
    }

    private static (uint Event, string Entity) SubjectOf(Condition condition) => (condition.EventID, condition.EntityID.ToLowerInvariant());

    /// <summary>
    /// Returns the groups of conditions that can fail at the same time. For example, "at least 3" and "fewer than 3" of the same item are
    /// never in one group.
    /// </summary>
    private static IEnumerable<HashSet<Condition>> PossibleFailures(Condition[] ofOneSubject, Condition[] met)
    {
        HashSet<Condition>[] failures =
        [
            .. ofOneSubject.SelectMany(condition => condition.BoundaryValues)
                .Select(number => ofOneSubject.Where(condition => !condition.IsMetBy(number)).ToHashSet())
                .Where(failed => !failed.Overlaps(met))
                .Distinct(HashSet<Condition>.CreateSetComparer()),
        ];
        // Removes each group that is part of a larger group. Checking the larger group is sufficient, because it blocks at least the same
        // ways out of the dialogue.
        return failures.Where(failed => !failures.Any(failed.IsProperSubsetOf));
    }
}
