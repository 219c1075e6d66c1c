using Brassfold.Cinderlot.Model.Quests;
using Data;

namespace Cinderlot.ContentCompiler;

/// <summary>Finds the talks that a player may be unable to leave, since all answers that lead on can be hidden or grey at once.</summary>
internal sealed class LockedTalks(KeyCatalogue keys)
{
    private readonly HashSet<string> keepsakes = [.. keys.Keepsakes];

    public bool MayLock(Node talk, QuestGraph graph)
    {
        Condition[][] leadingOn =
        [
            .. from answer in talk.Options
               where !graph.OnlyLeadsBack(talk, answer)
               let demands = answer.VisibilityConditions.Concat(answer.AvailabilityConditions).ToArray()
               orderby demands.Length // one that asks for nothing settles the question at once
               select demands,
        ];

        // The story knows who has what only it gives and takes. Where coins would do as well, he may have neither.
        return !leadingOn.All(demands => demands.All(AsksForKeepsake)) && CanAllFail(leadingOn, []);
    }

    private bool AsksForKeepsake(Condition demand) => demand.WaitsFor(EventID.PlayerHasItem) && keepsakes.Contains(demand.EntityID);

    /// <summary>Whether one demand of each further answer can fail together with those that were chosen for the first ones.</summary>
    private static bool CanAllFail(Condition[][] answers, Condition[] failed) =>
        failed.Length == answers.Length
        || answers[failed.Length].Any(next => CanFailTogether([.. failed, next]) && CanAllFail(answers, [.. failed, next]));

    /// <summary>"At least 3" and "fewer than 3" of one thing cannot: whatever the player has, one of them holds.</summary>
    private static bool CanFailTogether(Condition[] demands) =>
        demands.GroupBy(demand => (demand.EventID, demand.EntityID.ToLowerInvariant())).All(fact =>
            fact.SelectMany(demand => new[] { 0, demand.Value - 1, demand.Value, demand.Value + 1 })
                .Any(number => number >= 0 && !fact.Any(demand => demand.Holds(number))));
}
