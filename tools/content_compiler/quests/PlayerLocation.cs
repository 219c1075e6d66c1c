using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Shared;
using Data;
using UnlockLocationNode = Brassfold.Cinderlot.Lib.Storage.Quests.UnlockLocationNode;

namespace Cinderlot.ContentCompiler;

/// <summary>
/// Finds out from the steps of a quest in which location the player is, and whether the server may refuse a move to another one.
/// </summary>
internal sealed class PlayerLocation(Project project, QuestGraph graph)
{
    private const string Unknown = "";

    private readonly ILookup<string, string> locationsOfMarkers = project.Quests
        .Where(quest => !quest.Hidden)
        .SelectMany(quest => quest.Nodes)
        .Where(node => node.Kind == NodeTypeEnum.AddSpawn)
        .ToLookup(marker => marker.EntityID, marker => marker.EntityKey);

    /// <summary>Returns the locations in which the player can be at this node, as far as the quest determines them.</summary>
    public IEnumerable<string> LocationsAt(Node node) => KnownLocationsAt(node).Where(place => place != Unknown);

    /// <summary>
    /// Whether the server may refuse to move the player, because the location can be locked on some path to this node. The server does not
    /// check the lock if the player is already in the location.
    /// </summary>
    public bool CanBeRejected(Node move) =>
        !KnownLocationsAt(move).SetEquals([move.EntityID])
        && QuestGraph.FindReachable([move], node => graph.Before(node).Where(before => !Unlocks(before, move.EntityID)))
            .Select(id => graph.Find(id)!)
            .Any(passed => passed.Kind == NodeTypeEnum.Root || Locks(passed, move.EntityID));

    private static bool Unlocks(Node node, string location) =>
        node.Kind == NodeTypeEnum.UnlockLocation
        && (node.EntityID == UnlockLocationNode.ALL || (node.EntityID == location && !Locks(node, location)));

    private static bool Locks(Node node, string location) =>
        node.Kind == NodeTypeEnum.UnlockLocation && node.EntityID == location && ((LocationFlag)node.Count).HasFlag(LocationFlag.Lock);

    /// <summary>
    /// Returns the possible locations of the player at this node, and <see cref="Unknown"/> if he can be anywhere. Follows each path
    /// backwards to the last step that determines this.
    /// </summary>
    private HashSet<string> KnownLocationsAt(Node node)
    {
        var places = new HashSet<string>();
        QuestGraph.FindReachable([node], PreviousNodes);
        return places;

        IEnumerable<Node> PreviousNodes(Node to)
        {
            if (to.Kind == NodeTypeEnum.Root) places.Add(Unknown);
            foreach (var (from, conditions) in graph.StepsTo(to))
            {
                if (LocationAfter(from, conditions) is { } place) places.Add(place);
                else yield return from;
            }
        }
    }

    /// <summary>
    /// Returns the location in which the player is after this step. Returns <see cref="Unknown"/> if he can be anywhere, and null if the
    /// earlier steps determine the location.
    /// </summary>
    private string? LocationAfter(Node from, IEnumerable<Condition> conditions) =>
        conditions.Select(wait => LocationAfter(from, wait)).FirstOrDefault(place => place is not null)
        ?? (from.Kind == NodeTypeEnum.GotoLocation ? from.EntityID : null);

    private string? LocationAfter(Node from, Condition wait) =>
        wait.WaitsFor(EventID.LocationEntered) ? wait.EntityID
        : wait.WaitsFor(EventID.InteractiveReached) ? SingleOrNull(locationsOfMarkers[wait.EntityID])
        : wait.WaitsFor(EventID.BattleWin) && from.Kind is not (NodeTypeEnum.Battle or NodeTypeEnum.BattleGen)
            ? SingleOrNull(SquadLocations())
        : wait.WaitsFor(EventID.DowntownEntered, EventID.BattleLost, EventID.QuestActivated) ? Unknown
        : null;

    /// <summary>
    /// The locations of the squads that the quest places on maps. If a quest waits for a victory outside a battle node, it is assumed
    /// that the player defeats one of them.
    /// </summary>
    private IEnumerable<string> SquadLocations() =>
        graph.OfKind(NodeTypeEnum.AddSpawn).Where(squad => squad.Count == (int)SpawnTypeEnum.Enemy).Select(squad => squad.EntityKey);

    private static string? SingleOrNull(IEnumerable<string> locations) =>
        locations.Distinct().ToArray() switch { [] => null, [string only] => only, _ => Unknown };
}
