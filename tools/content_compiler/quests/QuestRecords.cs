using Brassfold.Cinderlot.Model.Quests;
using Data;
using Predicates = Brassfold.Cinderlot.Lib.Storage.Quests.Predicates;

namespace Cinderlot.ContentCompiler;

/// <summary>Adds readable properties to the messages of the quest project, which contain types and events as numbers.</summary>
internal static class QuestRecords
{
    extension(Node node)
    {
        public NodeTypeEnum Kind => (NodeTypeEnum)node.Type;

        public IEnumerable<Condition> AllConditions =>
        [
            .. node.Transitions.SelectMany(transition => transition.Conditions),
            .. node.Options.SelectMany(option => option.AllConditions),
        ];
    }

    extension(Condition condition)
    {
        public bool WaitsFor(params IEnumerable<IdInfo> events) => events.Any(awaited => awaited.LocalID == condition.EventID);

        public bool IsMetBy(float number) =>
            Enum.IsDefined((ConditionTypeEnum)condition.Type)
            && Predicates.Of((ConditionTypeEnum)condition.Type)(condition.Value, number);

        /// <summary>
        /// The amounts with which the condition is tested: 0, its own value, and the numbers directly below and above this value. Negative
        /// amounts are excluded, because players cannot have them.
        /// </summary>
        public IEnumerable<float> BoundaryValues =>
            new[] { 0, condition.Value - 1, condition.Value, condition.Value + 1 }.Where(number => number >= 0);
    }

    extension(Option option)
    {
        /// <summary>The name by which the next transition identifies the selected option.</summary>
        public string Name => option.Key != "" ? option.Key : option.ShortKey;

        /// <summary>The conditions under which a player can see and choose the option.</summary>
        public IEnumerable<Condition> AllConditions => option.VisibilityConditions.Concat(option.AvailabilityConditions);
    }

    extension(Transition transition)
    {
        public bool WaitsFor(params IEnumerable<IdInfo> events) => transition.Conditions.Any(condition => condition.WaitsFor(events));
    }
}
