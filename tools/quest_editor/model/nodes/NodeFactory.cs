/*
 * Turns a node type into a node object of the matching class. Create and Load differ only in the
 * ids: Create has them made from the uid alone, while Load also passes on the given ones. Both
 * share one private switch, which sets nothing but the ids, so the caller has to fill in the
 * fields of a loaded node afterwards.
 */
namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Creates nodes of all types, or loads them from a file.</summary>
public static class NodeFactory
{
    public static INode Create(NodeTypeEnum nodeType, IUID uid)
    {
        // Runs before the uid is used, so that an invalid type fails without touching the id
        // assignment.
        CheckKind(nodeType);
        return Create(nodeType, ElementIds.Create(uid));
    }

    public static INode Load(NodeTypeEnum nodeType, ushort localID, int id, IUID uid)
    {
        CheckKind(nodeType);
        return Create(nodeType, ElementIds.Load(localID, id, uid));
    }

    private static void CheckKind(NodeTypeEnum nodeType)
    {
        // A cast can give an enum variable any number, and the message then shows that number
        // instead of a name.
        if (!Enum.IsDefined(nodeType))
            throw new InvalidOperationException($"Node with name '{typeof(Node).Namespace}.{nodeType}Node' not found");
    }

    /// <summary>
    /// There is no default arm. A new enum member passes CheckKind, so it needs an arm here, or the
    /// switch throws at run time.
    /// </summary>
    private static Node Create(NodeTypeEnum nodeType, IdInfo ids) => nodeType switch
    {
        NodeTypeEnum.Root => new RootNode(ids),
        NodeTypeEnum.Exit => new ExitNode(ids),
        NodeTypeEnum.Elementary => new ElementaryNode(ids),
        NodeTypeEnum.Menu => new MenuNode(ids),
        NodeTypeEnum.Random => new RandomNode(ids),
        NodeTypeEnum.AddItems => new AddItemsNode(ids),
        NodeTypeEnum.ConsumeItems => new ConsumeItemsNode(ids),
        NodeTypeEnum.GiveItems => new GiveItemsNode(ids),
        NodeTypeEnum.GiveBlueprint => new GiveBlueprintNode(ids),
        NodeTypeEnum.GiveOffer => new GiveOfferNode(ids),
        NodeTypeEnum.Battle => new BattleNode(ids),
        NodeTypeEnum.BattleGen => new BattleGenNode(ids),
        NodeTypeEnum.GotoLocation => new GotoLocationNode(ids),
        NodeTypeEnum.EnemyStats => new EnemyStatsNode(ids),
        NodeTypeEnum.ChangeHp => new ChangeHpNode(ids),
        NodeTypeEnum.AddSpawn => new AddSpawnNode(ids),
        NodeTypeEnum.RemoveSpawn => new RemoveSpawnNode(ids),
        NodeTypeEnum.ChangeQuestlog => new ChangeQuestlogNode(ids),
        NodeTypeEnum.AddWorkers => new AddWorkersNode(ids),
        NodeTypeEnum.UnlockMissions => new UnlockMissionsNode(ids),
        NodeTypeEnum.UnlockBuilding => new UnlockBuildingNode(ids),
        NodeTypeEnum.UnlockLocation => new UnlockLocationNode(ids),
        NodeTypeEnum.Notification => new NotificationNode(ids),
    };
}
