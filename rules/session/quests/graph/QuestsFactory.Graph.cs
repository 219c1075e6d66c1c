using System.Globalization;
using Brassfold.Cinderlot.Lib.Storage.Quests;
using Brassfold.Cinderlot.Model.Quests;
using QuestData = global::Data;

namespace Brassfold.Cinderlot.Lib;

/// <summary>Creates the quest graph from the project file of the quest editor, and the quests of each player.</summary>
/// <remarks>
/// The file uses the same few fields for all kinds of nodes, and <see cref="GetNode"/> interprets them. The content compiler checks
/// the targets and most of the keys.
/// </remarks>
public static partial class QuestsFactory
{
    public static IQuests GetQuests(QuestData.Project project) => new Quests(project.Quests.Where(quest => !quest.Hidden).Select(GetQuest));

    private static Quest GetQuest(QuestData.Quest quest)
    {
        IEnumerable<INode> nodes = quest.Nodes.Select(GetNodeWithBackCapability);
        return new Quest((ushort)quest.LocalID, nodes, quest.TitleKey, quest.DescriptionKey, quest.LocationKey, quest.AppearInLog)
        {
            BackCapabilityID = quest.ID,
        };
    }

    private static INode GetNodeWithBackCapability(QuestData.Node data)
    {
        Node node = GetNode(data);
        node.BackCapabilityID = data.ID;
        return node;
    }

    private static Node GetNode(QuestData.Node node)
    {
        ushort id = (ushort)node.LocalID;
        int stage = node.Stage;
        ITransition[] transitions = [.. node.Transitions.Select(GetTransition)];
        return ((NodeTypeEnum)node.Type).OrThrow(type => new NotImplementedException($"{type} not implemented")) switch
        {
            NodeTypeEnum.Root => new RootNode(id, stage, transitions),
            NodeTypeEnum.Exit => new ExitNode(id, stage, transitions),
            NodeTypeEnum.Elementary or NodeTypeEnum.EnemyStats or NodeTypeEnum.UnlockMissions => new Node(id, stage, transitions),
            NodeTypeEnum.Menu => new DialogueNode(
                id, stage, npcKey: node.EntityKey, npcID: node.EntityID, npcIcon: node.Count != 0, node.Options.Select(GetOption),
                transitions),
            NodeTypeEnum.Random => new RandomNode(
                id, stage, [.. node.Transitions.Select(transition => GetWeightedTransition(node, transition))]),
            NodeTypeEnum.AddItems => new AddItemsNode(id, stage, GetCounts(node), transitions),
            NodeTypeEnum.ConsumeItems => new ConsumeItemsNode(id, stage, GetCounts(node), transitions),
            NodeTypeEnum.GiveItems => new GiveItemsNode(id, stage, GetCounts(node), transitions),
            NodeTypeEnum.GiveBlueprint => new GiveBlueprintsNode(id, stage, GetCounts(node), transitions),
            NodeTypeEnum.GiveOffer => new GetOfferNode(id, stage, node.Entities.Select(entity => entity.Key), transitions),
            NodeTypeEnum.Battle => new BattleNode(
                id, stage, enemyID: node.EntityID, GetBackground(node), node.EntityDescription, transitions),
            NodeTypeEnum.BattleGen => new BattleNode(
                id, stage, threatLevel: node.Count, GetBackground(node), node.EntityDescription, transitions),
            NodeTypeEnum.GotoLocation => new GoToLocationNode(id, stage, node.EntityID, GetPosition(node.Positions[0]), transitions),
            NodeTypeEnum.ChangeHp => new ChangeHpNode(id, stage, node.Count, transitions),
            NodeTypeEnum.AddSpawn => GetAddSpawnNode(node, transitions),
            NodeTypeEnum.RemoveSpawn => new RemoveSpawnNode(
                id, stage, ushort.Parse(node.EntityID, CultureInfo.InvariantCulture), transitions),
            NodeTypeEnum.ChangeQuestlog => new ChangeQuestLogNode(
                id, stage, titleKey: node.EntityKey, descriptionKey: node.EntityDescription, locationKey: node.EntityID, transitions),
            NodeTypeEnum.AddWorkers => new AddWorkersNode(id, stage, GetCounts(node), transitions),
            NodeTypeEnum.UnlockBuilding => new UnlockBuildingNode(id, stage, node.EntityID, transitions),
            NodeTypeEnum.UnlockLocation => new UnlockLocationNode(id, stage, node.EntityID, flags: node.Count, transitions),
            NodeTypeEnum.Notification => new NotificationNode(id, stage, transitions),
        };
    }

    private static AddSpawnNode GetAddSpawnNode(QuestData.Node node, ITransition[] transitions) => new(
        (ushort)node.LocalID,
        node.Stage,
        entityID: node.EntityID,
        locationID: node.EntityKey,
        behaviourKey: node.EntityDescription,
        (SpawnTypeEnum)node.Count,
        immediate: node.Flags.Contains("SpawnImmediate"),
        impassible: node.Flags.Contains("Impassible"),
        spawnCount: node.PositionsCount,
        [.. node.Positions.Select(GetPosition)],
        transitions);

    private static Dictionary<string, int> GetCounts(QuestData.Node node) =>
        node.Entities.ToDictionary(entity => entity.Key, entity => entity.Count);

    private static string GetBackground(QuestData.Node node) => node.EntityKey == "default" ? "" : node.EntityKey;

    private static Transition GetTransition(QuestData.Transition transition) =>
        new((ushort)transition.LocalID, (ushort)transition.TargetNodeID, transition.Conditions.Select(GetCondition));

    private static WeightedTransition GetWeightedTransition(QuestData.Node node, QuestData.Transition transition)
    {
        string key = transition.LocalID.ToString(CultureInfo.InvariantCulture);
        if (node.Entities.Where(entity => entity.Key == key).ToArray() is not [QuestData.Entity weight])
            throw new InvalidOperationException($"The random node {node.LocalID} needs exactly one weight for its transition {key}");

        IEnumerable<ICondition> conditions = transition.Conditions.Select(GetCondition);
        return new WeightedTransition((ushort)transition.LocalID, (ushort)transition.TargetNodeID, weight.Count, conditions);
    }

    private static Option GetOption(QuestData.Option option) => new(
        (ushort)option.LocalID,
        (ushort)option.TransitionID,
        longKey: option.Key,
        option.ShortKey,
        visible: option.VisibilityConditions.Select(GetCondition),
        available: option.AvailabilityConditions.Select(GetCondition));

    private static Condition GetCondition(QuestData.Condition condition) => new(
        (ushort)condition.LocalID,
        new Entity((ushort)condition.EventID, condition.EntityID, condition.Action),
        Predicates.Of((ConditionTypeEnum)condition.Type),
        condition.Value);

    private static Position GetPosition(QuestData.Position position) => new(position.X, position.Y);
}
