using Brassfold.Cinderlot.Model.Quests;
using Data;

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
            .. node.Options.SelectMany(option => option.AvailabilityConditions.Concat(option.VisibilityConditions)),
        ];
    }

    extension(Condition condition)
    {
        public bool WaitsFor(params IEnumerable<IdInfo> events) => events.Any(awaited => awaited.LocalID == condition.EventID);
    }

    extension(Transition transition)
    {
        public bool WaitsFor(params IEnumerable<IdInfo> events) => transition.Conditions.Any(condition => condition.WaitsFor(events));
    }
}
