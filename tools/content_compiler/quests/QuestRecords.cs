using Brassfold.Cinderlot.Model.Quests;
using Data;
using Predicates = Brassfold.Cinderlot.Lib.Storage.Quests.Predicates;

namespace Cinderlot.ContentCompiler;

/// <summary>Reads the bare numbers of the quest project's records as what they stand for.</summary>
internal static class QuestRecords
{
    extension(Node node)
    {
        public NodeTypeEnum Kind => (NodeTypeEnum)node.Type;

        public IEnumerable<Condition> AllConditions =>
        [
            .. node.Transitions.SelectMany(transition => transition.Conditions),
            .. node.Options.SelectMany(answer => answer.Demands),
        ];
    }

    extension(Condition condition)
    {
        public bool WaitsFor(params IEnumerable<IdInfo> events) => events.Any(awaited => awaited.LocalID == condition.EventID);

        public bool Holds(float number) =>
            Enum.IsDefined((ConditionTypeEnum)condition.Type)
            && Predicates.Of((ConditionTypeEnum)condition.Type)(condition.Value, number);

        /// <summary>Numbers between which it can begin or cease to hold. Nobody has fewer than none.</summary>
        public IEnumerable<float> Turns =>
            new[] { 0, condition.Value - 1, condition.Value, condition.Value + 1 }.Where(number => number >= 0);
    }

    extension(Option answer)
    {
        /// <summary>What the way waits for that follows this answer.</summary>
        public string Name => answer.Key != "" ? answer.Key : answer.ShortKey;

        /// <summary>What must hold for a player to see and choose it.</summary>
        public IEnumerable<Condition> Demands => answer.VisibilityConditions.Concat(answer.AvailabilityConditions);
    }

    extension(Transition transition)
    {
        public bool WaitsFor(params IEnumerable<IdInfo> events) => transition.Conditions.Any(condition => condition.WaitsFor(events));
    }
}
