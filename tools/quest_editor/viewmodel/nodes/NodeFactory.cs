/*
 * Maps each kind of model node to its view-model by testing the interface it implements.
 * `EditorViewModel.Add` calls this for each node it mirrors and disposes the result when the node
 * is removed.
 */
namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

/// <summary>Creates the view-model for a node.</summary>
public static class NodeFactory
{
    /// <summary>
    /// Arms are tried from top to bottom and the first match wins, so an interface that extends
    /// another one listed here must stand above it. A node that matches no arm, or null, throws; in
    /// `EditorViewModel.Add` this happens before the list and the slot are touched, so neither
    /// holds a half-added node. The parent passed in supplies the new view-model's interaction
    /// state and its lookup of other nodes.
    /// </summary>
    public static INodeViewModel Create(Editing.INode node, IEditorViewModel parent) => node switch
    {
        Editing.IRootNode root => new RootNodeViewModel(root, parent),
        Editing.IExitNode exit => new ExitNodeViewModel(exit, parent),
        Editing.IElementaryNode elementary => new ElementaryNodeViewModel(elementary, parent),
        Editing.IMenuNode menu => new MenuNodeViewModel(menu, parent),
        Editing.IRandomNode random => new RandomNodeViewModel(random, parent),
        Editing.IAddItemsNode items => new AddItemsNodeViewModel(items, parent),
        Editing.IConsumeItemsNode items => new ConsumeItemsNodeViewModel(items, parent),
        Editing.IGiveItemsNode items => new GiveItemsNodeViewModel(items, parent),
        Editing.IGiveBlueprintNode blueprints => new GiveBlueprintNodeViewModel(blueprints, parent),
        Editing.IGiveOfferNode offers => new GiveOfferNodeViewModel(offers, parent),
        Editing.IBattleNode battle => new BattleNodeViewModel(battle, parent),
        Editing.IBattleGenNode battle => new BattleGenNodeViewModel(battle, parent),
        Editing.IGotoLocationNode location => new GotoLocationNodeViewModel(location, parent),
        Editing.IEnemyStatsNode enemy => new EnemyStatsNodeViewModel(enemy, parent),
        Editing.IChangeHpNode health => new ChangeHpNodeViewModel(health, parent),
        Editing.IAddSpawnNode spawn => new AddSpawnNodeViewModel(spawn, parent),
        Editing.IRemoveSpawnNode spawn => new RemoveSpawnNodeViewModel(spawn, parent),
        Editing.IChangeQuestlogNode log => new ChangeQuestlogNodeViewModel(log, parent),
        Editing.IAddWorkersNode workers => new AddWorkersNodeViewModel(workers, parent),
        Editing.IUnlockMissionsNode missions => new UnlockMissionsNodeViewModel(missions, parent),
        Editing.IUnlockLocationNode location => new UnlockLocationNodeViewModel(location, parent),
        Editing.IUnlockBuildingNode building => new UnlockBuildingNodeViewModel(building, parent),
        Editing.INotificationNode notification => new NotificationNodeViewModel(notification, parent),
        _ => throw new InvalidOperationException($"There is no view-model for {node}"),
    };
}
