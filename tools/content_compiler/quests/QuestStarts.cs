using Brassfold.Cinderlot.Model.Quests;
using Data;

namespace Cinderlot.ContentCompiler;

/// <summary>Finds quests that never start. Later nodes are not checked, because some quests intentionally never end.</summary>
internal sealed class QuestStarts(Project project)
{
    private readonly Quest[] visible = [.. project.Quests.Where(quest => !quest.Hidden)];

    public IEnumerable<string> Check(Quest quest, Node root)
    {
        // A single impossible condition blocks a transition. The quest can start if at least one transition is not blocked.
        Condition[] closed =
            [.. root.Transitions.SelectMany(next => next.Conditions.Where(wait => IsImpossible(quest, wait)).Take(1))];
        if (closed.Length > 0 && closed.Length == root.Transitions.Count)
            yield return $"the quest never starts, because it waits for a stage that quest {closed[0].EntityID} never reaches";
    }

    private bool IsImpossible(Quest quest, Condition wait) =>
        wait.WaitsFor(EventID.QuestHasStage)
        && Array.Find(visible, other => $"{other.LocalID}" == wait.EntityID) is { } awaited
        && !(awaited == quest ? [0] : awaited.Nodes.Select(node => node.Stage)).Any(stage => wait.IsMetBy(stage));
}
