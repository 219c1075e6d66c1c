using Brassfold.Cinderlot.Model.Quests;
using Data;

namespace Cinderlot.ContentCompiler;

/// <summary>
/// Finds quests that never start or never continue, because they wait for a stage that another quest never reaches. Later nodes may wait for
/// a stage of their own quest, because some quests intentionally never end.
/// </summary>
internal sealed class QuestStarts(Project project)
{
    private readonly Quest[] visible = [.. project.Quests.Where(quest => !quest.Hidden)];

    public IEnumerable<string> Check(Quest quest, Node node)
    {
        // A single impossible condition blocks a transition. The quest can continue if at least one transition is not blocked.
        Condition[] closed =
            [.. node.Transitions.SelectMany(next => next.Conditions.Where(wait => IsImpossible(quest, node, wait)).Take(1))];
        if (closed.Length == 0 || closed.Length < node.Transitions.Count) yield break;

        string effect = node.Kind == NodeTypeEnum.Root ? "starts" : "continues";
        yield return $"the quest never {effect}, because it waits for a stage that quest {closed[0].EntityID} never reaches";
    }

    private bool IsImpossible(Quest quest, Node node, Condition wait) =>
        wait.WaitsFor(EventID.QuestHasStage)
        && Array.Find(visible, other => $"{other.LocalID}" == wait.EntityID) is { } awaited
        && (awaited != quest || node.Kind == NodeTypeEnum.Root)
        && !(awaited == quest ? [0] : awaited.Nodes.Select(node => node.Stage)).Any(stage => wait.IsMetBy(stage));
}
