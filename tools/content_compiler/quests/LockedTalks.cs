using Brassfold.Cinderlot.Model.Quests;
using Data;

namespace Cinderlot.ContentCompiler;

/// <summary>Finds the talks that a player may be unable to leave, since all answers that lead on can be hidden or grey at once.</summary>
internal sealed class LockedTalks(KeyCatalogue keys)
{
    private readonly HashSet<string> keepsakes = [.. keys.Keepsakes];

    public bool MayLock(Node talk, QuestGraph graph)
    {
        HashSet<uint> circle = graph.CircleOf(talk);
        Condition[] demands = [.. circle.SelectMany(id => graph.Find(id)!.Options).SelectMany(answer => answer.Demands)];
        return talk.Options.Any(answer => answer.Demands.Any())
            && IsStuck(demands) // not so where one answer asks for nothing, as in most talks
            && FindFailures(demands).Any(failed => IsStuck(failed) && !IsStuck([.. failed.Where(AsksForKeepsake)]));

        // Whether he only goes round in the circle, whatever he answers, while these demands fail.
        bool IsStuck(Condition[] failed) => QuestGraph.Flood([talk], node => Next(node, failed)).IsSubsetOf(circle);

        IEnumerable<Node> Next(Node node, Condition[] failed) =>
            !circle.Contains(node.LocalID) ? []
            : node.Options.Count == 0 ? graph.After(node)
            : node.Options.Where(answer => !answer.Demands.Intersect(failed).Any()).SelectMany(answer => graph.After(node, answer));
    }

    /// <summary>The story knows who has what only it gives and takes. Where coins would do as well, he may have neither.</summary>
    private bool AsksForKeepsake(Condition demand) => demand.WaitsFor(EventID.PlayerHasItem) && keepsakes.Contains(demand.EntityID);

    /// <summary>Which demands fail together, for all that a player may have. "At least 3" and "fewer than 3" of one thing never do.</summary>
    private static IEnumerable<Condition[]> FindFailures(Condition[] demands)
    {
        IEnumerable<Condition[]> failures = [[]];
        foreach (var fact in demands.GroupBy(demand => (demand.EventID, demand.EntityID.ToLowerInvariant())))
        {
            float[] numbers = [.. fact.SelectMany(demand => new[] { 0, demand.Value - 1, demand.Value, demand.Value + 1 }).Distinct()];
            failures =
                from failed in failures
                from number in numbers
                where number >= 0
                select (Condition[])[.. failed, .. fact.Where(demand => !demand.Holds(number))];
        }
        return failures;
    }
}
