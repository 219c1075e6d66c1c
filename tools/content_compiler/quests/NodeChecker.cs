using System.Globalization;
using Brassfold.Cinderlot;
using Brassfold.Cinderlot.Lib.Storage.Maps;
using Brassfold.Cinderlot.Model;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Shared;
using Data;

namespace Cinderlot.ContentCompiler;

/// <summary>Checks that a quest node contains everything that its type requires.</summary>
/// <param name="locations">The locations by key. Null if the mistakes of a map have already been reported.</param>
/// <param name="roamingRanks">The threat levels of the squads that roam each location.</param>
internal sealed class NodeChecker(
    Project project, QuestGraph graph, IReadOnlyDictionary<string, Location?> locations, ILookup<string, ThreatLevelEnum> roamingRanks)
{
    private const string All = "all";

    /// <summary>
    /// The events that conditions can contain. BattleEnded is excluded, because the game now raises separate events for victory and defeat.
    /// </summary>
    private static readonly IdInfo[] PossibleEvents = [.. EventID.GetInfos().Except([EventID.BattleEnded])];

    /// <summary>The quests that are not hidden. The server skips hidden quests, so their events never occur.</summary>
    private readonly Quest[] visible = [.. project.Quests.Where(quest => !quest.Hidden)];

    private readonly PlayerLocation playerLocation = new(project, graph);

    public IEnumerable<string> Check(Node node) => CheckFields(node).Concat(node.AllConditions.SelectMany(CheckCondition));

    private IEnumerable<string> CheckFields(Node node) => node.Kind switch
    {
        NodeTypeEnum.Menu => CheckDialogue(node),
        NodeTypeEnum.Random => CheckWeights(node),
        NodeTypeEnum.Battle => CheckBattle(node),
        NodeTypeEnum.BattleGen => CheckBattle(node).Concat(CheckDifficulty(node)),
        NodeTypeEnum.AddItems or NodeTypeEnum.ConsumeItems or NodeTypeEnum.GiveItems or NodeTypeEnum.GiveBlueprint => CheckList(node),
        NodeTypeEnum.AddWorkers => CheckList(node).Concat(CheckWork(node)),
        NodeTypeEnum.AddSpawn => CheckSpawn(node),
        NodeTypeEnum.RemoveSpawn when !RefersToSpawn(node) => [$"\"{node.EntityID}\" is not the ID of an AddSpawn node"],
        NodeTypeEnum.UnlockBuilding when node.EntityID != All => CheckBuilding(node.EntityID),
        NodeTypeEnum.UnlockLocation when node.EntityID != All => CheckLocation(node.EntityID),
        NodeTypeEnum.GotoLocation when node.Positions.Count == 0 || !graph.IsOnMap(node) =>
            ["a GotoLocation node needs a cell, and the player must be on a map"],
        NodeTypeEnum.GotoLocation => CheckLocation(node.EntityID).Concat(CheckMove(node)),
        _ => Enum.IsDefined(node.Kind) ? [] : [$"the node type {node.Type} does not exist"],
    };

    private IEnumerable<string> CheckCondition(Condition condition)
    {
        if (condition.EventID == 0) return ["a condition has no event"];

        Event? known = project.Events.FirstOrDefault(known => known.LocalID == condition.EventID);
        if (!condition.WaitsFor(PossibleEvents))
            return [$"{known?.Name ?? EventID.NameOf((ushort)condition.EventID)} never happens"];
        if (!Enum.IsDefined((ConditionTypeEnum)condition.Type)) return [$"the comparison {condition.Type} does not exist"];

        // The built-in events have the lowest numbers. Among them, only the event for a quest's stage has a value. For all other events,
        // the quest project defines whether they have one.
        if (known is null && condition.EventID > EventID.BattleLost.LocalID)
            return [$"create the event {EventID.NameOf((ushort)condition.EventID)} in the quest editor, so that it defines its type"];

        bool hasValue = condition.WaitsFor(EventID.QuestHasStage) || (known is not null && known.Type != (int)EventTypeEnum.Action);
        if (condition.Action == hasValue)
            return [$"Action must be {(hasValue ? "false" : "true")} for the event {EventID.NameOf((ushort)condition.EventID)}"];

        if (known?.IdRequired == true && condition.EntityID is "" or "None")
            return [$"a condition with the event {known.Name} needs an id"];
        if (condition.WaitsFor(EventID.LocationEntered)) return CheckLocation(condition.EntityID);
        if (condition.WaitsFor(EventID.QuestHasStage, EventID.QuestActivated) && !IsQuest(condition.EntityID))
            return [$"there is no visible quest \"{condition.EntityID}\""];
        if (condition.WaitsFor(EventID.InteractiveReached) && !IsSpawned(condition.EntityID))
            return [$"no visible quest places a marker \"{condition.EntityID}\" on a map"];
        return [];
    }

    private static IEnumerable<string> CheckDialogue(Node node)
    {
        if (node.EntityID == "" || node.EntityKey == "") yield return "a dialogue needs a speaker and a text";
        if (node.Options.Count == 0) yield return "a dialogue needs an option";

        var awaited = node.AllConditions.Where(condition => condition.WaitsFor(EventID.DialogueOptionSelected)).ToLookup(c => c.EntityID);
        var keys = new HashSet<string>();
        foreach (string key in node.Options.Select(option => option.Name))
        {
            if (!keys.Add(key)) yield return $"two options have the name \"{key}\"";
            if (!awaited.Contains(key)) yield return $"no transition follows the option \"{key}\"";
        }
    }

    private static IEnumerable<string> CheckWeights(Node node) =>
        from transition in node.Transitions
        where node.Entities.Count(weight => weight.Key == Digits(transition.LocalID)) != 1
        select $"the transition {transition.LocalID} needs exactly one weight";

    private IEnumerable<string> CheckBattle(Node node)
    {
        bool ContinuesAfter(IdInfo end) => node.Transitions.Any(transition => transition.WaitsFor(end));

        if (!ContinuesAfter(EventID.BattleWin) || !ContinuesAfter(EventID.BattleLost))
            yield return "a battle needs a transition for a victory and one for a defeat";
        if (node.Kind == NodeTypeEnum.Battle && node.EntityID is "" or "None") yield return "a battle needs a squad";
        if (!node.Legacy && !graph.IsOnMap(node)) yield return "the player may be in town when this battle starts";
    }

    private IEnumerable<string> CheckDifficulty(Node battle)
    {
        // The server treats the threat level "None" as "Low".
        ThreatLevelEnum difficulty = battle.Count == (int)ThreatLevelEnum.None ? ThreatLevelEnum.Low : (ThreatLevelEnum)battle.Count;
        if (difficulty is not (ThreatLevelEnum.Low or ThreatLevelEnum.Medium or ThreatLevelEnum.High))
            return [$"the difficulty {battle.Count} does not exist. Use 1 (Low), 2 (Medium) or 3 (High)"];

        return
            from location in playerLocation.LocationsAt(battle)
            where !roamingRanks[location].Contains(difficulty)
            select $"the player may be in {location}, which has no {difficulty} squads. Use a Battle node, which names its squad";
    }

    private static IEnumerable<string> CheckWork(Node node) =>
        from entity in node.Entities
        where !OwnedResources.Made.Any(made => $"{made}".Equals(entity.Key, StringComparison.OrdinalIgnoreCase))
        select $"no building produces \"{entity.Key}\", so it cannot have workers";

    private IEnumerable<string> CheckMove(Node node)
    {
        // The cell (0, 0) means the start of the location or, if the player is already there, the current cell of the car.
        var cell = new Int2(node.Positions[0].X, node.Positions[0].Y);
        if (cell != default && locations.GetValueOrDefault(node.EntityID) is { } location && !location.IsOpen(cell))
            yield return $"{cell} is not a free cell of {node.EntityID}";

        if (locations.ContainsKey(node.EntityID) && playerLocation.CanBeRejected(node))
        {
            yield return $"{node.EntityID} may be locked, and the server would refuse the move. "
                + "Add an UnlockLocation node to this quest before it, even if another quest has one";
        }
    }

    private static IEnumerable<string> CheckList(Node node)
    {
        if (node.Entities.Count == 0 || node.Entities.Any(entity => entity.Count < 1 || entity.Key is "" or "None"))
            yield return "its list must contain items, and at least one of each";
        if (node.Entities.DistinctBy(entity => entity.Key).Count() < node.Entities.Count) yield return "its list contains an item twice";
    }

    private IEnumerable<string> CheckSpawn(Node node)
    {
        foreach (string text in CheckLocation(node.EntityKey)) yield return text;
        if (node.PositionsCount < 1 || node.Positions.Count == 0) yield return "an AddSpawn node needs a cell and a PositionsCount";
        if (locations.GetValueOrDefault(node.EntityKey) is not { } location) yield break;

        // If a coordinate is negative, the server chooses the cell. Such positions are rejected too, because the server might choose the
        // exit.
        foreach (Int2 cell in node.Positions.Select(position => new Int2(position.X, position.Y)))
        {
            if (!location.IsOpen(cell)) yield return $"{cell} is not a free cell of {node.EntityKey}";
            else if (cell == location.Exit) yield return $"{cell} is the exit, which would hide the marker";
            else if (!location.IsSafeAround(cell))
            {
                IEnumerable<string> threats =
                    from threat in location.ThreatsAround(cell)
                    orderby location.LineOf(threat), threat.x
                    select $"{location.LineOf(threat)}:{threat.x + 1}";
                yield return $"squads may appear within {Location.SafeRadius} cells of {cell}. "
                    + $"Make these cells safe in {Path.GetFileName(location.File)} (line:column): {string.Join(", ", threats)}";
            }
        }
    }

    private IEnumerable<string> CheckLocation(string key) => locations.ContainsKey(key) ? [] : [$"there is no location \"{key}\""];

    private static IEnumerable<string> CheckBuilding(string name)
    {
        string[] names = Enum.GetNames<BuildingType>();
        if (!names.Contains(name, StringComparer.OrdinalIgnoreCase))
            yield return $"\"{name}\" is not one of {All}, {string.Join(", ", names)}";
    }

    private bool IsQuest(string id) => visible.Any(quest => Digits(quest.LocalID) == id);

    private bool RefersToSpawn(Node node) => graph.OfKind(NodeTypeEnum.AddSpawn).Any(spawn => Digits(spawn.LocalID) == node.EntityID);

    private bool IsSpawned(string chip) =>
        visible.SelectMany(quest => quest.Nodes).Any(node => node.Kind == NodeTypeEnum.AddSpawn && node.EntityID == chip);

    private static string Digits(uint id) => id.ToString(CultureInfo.InvariantCulture);
}
