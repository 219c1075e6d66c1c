using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Shared;
using Data;
using UnlockLocationNode = Brassfold.Cinderlot.Lib.Storage.Quests.UnlockLocationNode;

namespace Cinderlot.ContentCompiler;

/// <summary>Tells from a quest's own steps on which land the player is, and whether he may be sent to another.</summary>
internal sealed class Whereabouts(Project project, QuestGraph graph)
{
    private const string Unknown = "";

    private readonly ILookup<string, string> landsOfChips = project.Quests
        .Where(quest => !quest.Hidden)
        .SelectMany(quest => quest.Nodes)
        .Where(node => node.Kind == NodeTypeEnum.AddSpawn)
        .ToLookup(chip => chip.EntityID, chip => chip.EntityKey);

    /// <summary>The lands on which some way to the node leaves him.</summary>
    public IEnumerable<string> LandsAt(Node node) => PlacesAt(node).Where(place => place != Unknown);

    /// <summary>Whether some way leads to the move while its land may be locked. Where the player is already, no lock is asked.</summary>
    public bool MayBeRefused(Node move) =>
        !PlacesAt(move).SetEquals([move.EntityID])
        && QuestGraph.Flood([move], node => graph.Before(node).Where(before => !Opens(before, move.EntityID)))
            .Select(id => graph.Find(id)!)
            .Any(passed => passed.Kind == NodeTypeEnum.Root || Locks(passed, move.EntityID));

    private static bool Opens(Node node, string land) =>
        node.Kind == NodeTypeEnum.UnlockLocation
        && (node.EntityID == UnlockLocationNode.ALL || (node.EntityID == land && !Locks(node, land)));

    private static bool Locks(Node node, string land) =>
        node.Kind == NodeTypeEnum.UnlockLocation && node.EntityID == land && ((LocationFlag)node.Count).HasFlag(LocationFlag.Lock);

    /// <summary>Goes back on each way up to the last step that tells where he is.</summary>
    private HashSet<string> PlacesAt(Node node)
    {
        var places = new HashSet<string>();
        QuestGraph.Flood([node], BeforeSilentSteps);
        return places;

        IEnumerable<Node> BeforeSilentSteps(Node to)
        {
            if (to.Kind == NodeTypeEnum.Root) places.Add(Unknown);
            foreach (var (from, conditions) in graph.StepsTo(to))
            {
                if (PlaceAfter(from, conditions) is { } place) places.Add(place);
                else yield return from;
            }
        }
    }

    /// <summary>Null when the step does not tell.</summary>
    private string? PlaceAfter(Node from, IEnumerable<Condition> conditions) =>
        conditions.Select(wait => PlaceAfter(from, wait)).FirstOrDefault(place => place is not null)
        ?? (from.Kind == NodeTypeEnum.GotoLocation ? from.EntityID : null);

    private string? PlaceAfter(Node from, Condition wait) =>
        wait.WaitsFor(EventID.LocationEntered) ? wait.EntityID
        : wait.WaitsFor(EventID.InteractiveReached) ? OnlyOf(landsOfChips[wait.EntityID])
        : wait.WaitsFor(EventID.BattleWin) && from.Kind is not (NodeTypeEnum.Battle or NodeTypeEnum.BattleGen) ? OnlyOf(LandsOfSquads())
        : wait.WaitsFor(EventID.DowntownEntered, EventID.BattleLost, EventID.QuestActivated) ? Unknown
        : null;

    /// <summary>Outside a battle node the quest waits for a win over those that it has put on the road.</summary>
    private IEnumerable<string> LandsOfSquads() =>
        graph.OfKind(NodeTypeEnum.AddSpawn).Where(squad => squad.Count == (int)SpawnTypeEnum.Enemy).Select(squad => squad.EntityKey);

    private static string? OnlyOf(IEnumerable<string> lands) =>
        lands.Distinct().ToArray() switch { [] => null, [string only] => only, _ => Unknown };
}
