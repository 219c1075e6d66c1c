using Brassfold.Cinderlot.Model.Quests;
using Data;

namespace Cinderlot.ContentCompiler;

/// <summary>Finds paths through a quest and tests their properties.</summary>
internal sealed class QuestGraph(Quest quest)
{
    private readonly ILookup<uint, Node> nodes = quest.Nodes.ToLookup(node => node.LocalID);

    private readonly ILookup<uint, (Node From, Transition By)> stepsTo = quest.Nodes
        .SelectMany(node => node.Transitions, (node, transition) => (From: node, By: transition))
        .ToLookup(step => step.By.TargetNodeID);

    public Node? Find(uint id) => nodes[id].FirstOrDefault();

    public IEnumerable<Node> OfKind(NodeTypeEnum kind) => quest.Nodes.Where(node => node.Kind == kind);

    public HashSet<uint> ReachableFromRoot() => FindReachable(OfKind(NodeTypeEnum.Root), After);

    /// <summary>
    /// Returns the nodes at which a player gets stuck: those without a next node, except exits, and for each loop without a way out the
    /// node with the lowest ID.
    /// </summary>
    public HashSet<uint> DeadEnds()
    {
        HashSet<uint> leadingOut = FindReachable(OfKind(NodeTypeEnum.Exit), Before);
        return
        [
            .. from id in quest.Nodes.Select(node => node.LocalID)
               where !leadingOut.Contains(id)
               where FindReachable(nodes[id], After).All(next => next >= id && FindReachable(nodes[next], After).Contains(id))
               select id,
        ];
    }

    public IEnumerable<Node> Before(Node node) => stepsTo[node.LocalID].Select(step => step.From);

    public IEnumerable<Node> After(Node node) => Targets(node.Transitions);

    public IEnumerable<Node> After(Node dialogue, Option option) =>
        Targets(dialogue.Transitions.Where(transition => transition.Conditions.Any(awaited => awaited.EntityID == option.Name)));

    /// <summary>Returns the steps that lead to the node, each with all its conditions.</summary>
    public IEnumerable<(Node From, IEnumerable<Condition> Conditions)> StepsTo(Node node) =>
        from step in stepsTo[node.LocalID]
        let options = step.From.Options.Where(option => step.By.Conditions.Any(awaited => awaited.EntityID == option.Name))
        select (step.From, step.By.Conditions.Concat(options.SelectMany(option => option.AllConditions)));

    /// <summary>Returns the IDs of all nodes that can be reached from the start nodes, including the start nodes.</summary>
    public static HashSet<uint> FindReachable(IEnumerable<Node> starts, Func<Node, IEnumerable<Node>> next)
    {
        var seen = new HashSet<uint>();
        var frontier = new Stack<Node>(starts);
        while (frontier.TryPop(out Node? node))
        {
            if (!seen.Add(node.LocalID)) continue;
            foreach (Node neighbour in next(node)) frontier.Push(neighbour);
        }
        return seen;
    }

    /// <summary>Whether the node can lead back to itself without waiting for an event. The server may halt the quest.</summary>
    public bool LoopsWithoutWaiting(Node node)
    {
        IEnumerable<Node> WithoutWaiting(Node from) =>
            from.Kind is NodeTypeEnum.Menu or NodeTypeEnum.Battle or NodeTypeEnum.BattleGen
                ? []
                : Targets(from.Transitions.Where(next => from.Kind == NodeTypeEnum.Random || !next.Conditions.Any(c => c.Action)));

        return FindReachable(WithoutWaiting(node), WithoutWaiting).Contains(node.LocalID);
    }

    /// <summary>
    /// Returns the IDs of the dialogue and of all other nodes in the loops that lead back to it. These loops contain only dialogues and
    /// Elementary nodes without conditions.
    /// </summary>
    public HashSet<uint> FindDialogueLoop(Node dialogue)
    {
        IEnumerable<Node> NextDialogueNodes(Node node) =>
            node.Kind == NodeTypeEnum.Menu
            || (node.Kind == NodeTypeEnum.Elementary && node.Transitions.All(next => next.Conditions.Count == 0))
                ? After(node)
                : [];

        return
        [
            .. FindReachable([dialogue], NextDialogueNodes)
                .Where(id => FindReachable(nodes[id], NextDialogueNodes).Contains(dialogue.LocalID)),
        ];
    }

    /// <summary>
    /// Whether the player is on a map at this node, whichever path led there. On each path, the last event that shows where he is decides
    /// this.
    /// </summary>
    public bool IsOnMap(Node node) => IsAfter([EventID.LocationEntered, EventID.InteractiveReached, EventID.BattleWin], node, []);

    /// <summary>Whether a player at this node has left the town and not yet returned, even if he has lost a battle.</summary>
    public bool IsAway(Node node) =>
        IsAfter([EventID.LocationEntered, EventID.InteractiveReached, EventID.BattleWin, EventID.BattleLost], node, []);

    private bool IsAfter(IdInfo[] events, Node node, HashSet<uint> seen)
    {
        if (node.Kind == NodeTypeEnum.Root) return false;
        if (!seen.Add(node.LocalID)) return true;

        return stepsTo[node.LocalID].All(step =>
            step.By.WaitsFor(events)
            || (!step.By.WaitsFor(EventID.DowntownEntered, EventID.BattleLost, EventID.QuestActivated)
                && IsAfter(events, step.From, seen)));
    }

    private IEnumerable<Node> Targets(IEnumerable<Transition> transitions) =>
        transitions.SelectMany(transition => nodes[transition.TargetNodeID]);
}
