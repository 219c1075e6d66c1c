using Brassfold.Cinderlot.Model.Quests;
using Data;

namespace Cinderlot.ContentCompiler;

/// <summary>Finds mistakes in quests, such as nodes at which a player would get stuck, and values that are probably not intended.</summary>
/// <param name="files">The game's tables and texts, which define the keys used in quests.</param>
internal sealed class QuestChecker(
    QuestSource source, IReadOnlyDictionary<string, Location?> locations, IReadOnlyDictionary<string, byte[]> files)
{
    private readonly KeyCatalogue keys = new(files);

    public IEnumerable<Mistake> Check() =>
    [
        .. CheckGraphs(),
        .. new QuestKeyChecker(source, keys).Check(),
        .. new QuestWarnings(source, TextRow.ReadAll(files), keys).Check(),
    ];

    private IEnumerable<Mistake> CheckGraphs()
    {
        var questIds = new HashSet<uint>();
        foreach (Quest quest in source.Project.Quests)
        {
            if (!IsId(quest.LocalID) || !questIds.Add(quest.LocalID))
                yield return source.At(quest, $"quest {quest.LocalID}: its LocalID must be unique and between 1 and 65535");

            // The server skips hidden quests, so designers can hide unfinished ones.
            if (quest.Hidden) continue;

            var graph = new QuestGraph(quest);
            foreach (string text in CheckQuest(quest, graph)) yield return source.At(quest, $"quest {quest.LocalID}: {text}");
            foreach (var (node, text) in CheckNodes(quest, graph))
                yield return source.At(node, $"quest {quest.LocalID}, node {node.LocalID}: {text}");
        }
    }

    private static bool IsId(uint id) => id is > 0 and <= ushort.MaxValue;

    private static IEnumerable<string> CheckQuest(Quest quest, QuestGraph graph)
    {
        if (graph.OfKind(NodeTypeEnum.Root).Count() != 1) yield return "the quest needs exactly one root";
        if (!graph.OfKind(NodeTypeEnum.Exit).Any()) yield return "the quest has no exit";

        string[] logKeys = [quest.TitleKey, quest.DescriptionKey, quest.LocationKey];
        if (logKeys.Any(key => key == "" == quest.AppearInLog))
            yield return "set the title, description and location if the quest appears in the log, otherwise leave them empty";
    }

    private IEnumerable<(Node Node, string Text)> CheckNodes(Quest quest, QuestGraph graph)
    {
        HashSet<uint> reachable = graph.ReachableFromRoot();
        HashSet<uint> deadEnds = graph.DeadEnds();
        HashSet<uint> ids = [];
        var contents = new NodeChecker(source.Project, graph, locations, keys.RoamingRanks);
        foreach (Node node in quest.Nodes)
        {
            if (!IsId(node.LocalID) || !ids.Add(node.LocalID))
                yield return (node, "its LocalID must be unique and between 1 and 65535");
            if (!node.Legacy && !reachable.Contains(node.LocalID)) yield return (node, "no path leads here from the root");
            if (deadEnds.Contains(node.LocalID)) yield return (node, "no path leads from here to an exit");
            if (graph.LoopsWithoutWaiting(node)) yield return (node, "it leads back to itself without waiting for an event");

            foreach (string text in CheckTransitions(node, graph).Concat(contents.Check(node))) yield return (node, text);
        }
    }

    private static IEnumerable<string> CheckTransitions(Node node, QuestGraph graph)
    {
        if (node.Kind == NodeTypeEnum.Root ? node.Stage != 0 : node.Stage < 1)
            yield return "the root must have stage 0, all other nodes a higher one";
        if (node.Kind == NodeTypeEnum.Exit && node.Transitions.Count > 0) yield return "an exit cannot have transitions";

        foreach (Transition transition in node.Transitions)
        {
            // The target node must exist, and its stage must not be lower. Other quests and the client check whether a quest has reached
            // "at least" a stage, so the stage must never decrease.
            if (graph.Find(transition.TargetNodeID) is not { } target)
                yield return $"the node {transition.TargetNodeID} does not exist";
            else if (target.Stage < node.Stage)
                yield return $"the transition to node {target.LocalID} lowers the stage from {node.Stage} to {target.Stage}";

            // Only one dialogue can be open at a time. If another quest shows one during the event, this quest cannot enter its own. After
            // the other dialogue, the event is over, and the transition is closed.
            if (graph.Find(transition.TargetNodeID)?.Kind == NodeTypeEnum.Menu
                && node.Kind is not (NodeTypeEnum.Menu or NodeTypeEnum.Random)
                && transition.Conditions.Any(condition => condition.Action))
            {
                yield return $"the game may skip the dialogue in node {transition.TargetNodeID}. Add an Elementary node before it";
            }
        }
    }
}
