/*
 * Chooses the editor's wrapper by the interface that a model node implements. `Quest` calls it
 * whenever a node is added to the model quest, and the wrapper starts mirroring transitions in its
 * constructor. It therefore has to run before the node receives any.
 */
namespace Brassfold.Cinderlot.Model.Quests.Builder;

/// <summary>Creates the wrapper class that matches a node of the quest model.</summary>
public static class NodeFactory
{
    /// <summary>
    /// The cases are tested from top to bottom and the first match wins, so an interface that
    /// extends another one listed here must stand above it. A node without a matching case, or
    /// null, reaches the last arm and throws, which makes adding such a node to an open project
    /// fail.
    /// </summary>
    public static INode Create(Quests.INode target) => target switch
    {
        Quests.IRootNode root => new RootNode(root),
        Quests.IExitNode exit => new ExitNode(exit),
        Quests.IElementaryNode elementary => new ElementaryNode(elementary),
        Quests.IMenuNode menu => new MenuNode(menu),
        Quests.IRandomNode random => new RandomNode(random),
        Quests.IAddItemsNode addItems => new AddItemsNode(addItems),
        Quests.IConsumeItemsNode consumeItems => new ConsumeItemsNode(consumeItems),
        Quests.IGiveItemsNode giveItems => new GiveItemsNode(giveItems),
        Quests.IGiveBlueprintNode giveBlueprint => new GiveBlueprintNode(giveBlueprint),
        Quests.IGiveOfferNode giveOffer => new GiveOfferNode(giveOffer),
        Quests.IBattleNode battle => new BattleNode(battle),
        Quests.IBattleGenNode battleGen => new BattleGenNode(battleGen),
        Quests.IGotoLocationNode gotoLocation => new GotoLocationNode(gotoLocation),
        Quests.IEnemyStatsNode enemyStats => new EnemyStatsNode(enemyStats),
        Quests.IChangeHpNode changeHp => new ChangeHpNode(changeHp),
        Quests.IAddSpawnNode addSpawn => new AddSpawnNode(addSpawn),
        Quests.IRemoveSpawnNode removeSpawn => new RemoveSpawnNode(removeSpawn),
        Quests.IChangeQuestlogNode changeQuestlog => new ChangeQuestlogNode(changeQuestlog),
        Quests.IAddWorkersNode addWorkers => new AddWorkersNode(addWorkers),
        Quests.IUnlockMissionsNode unlockMissions => new UnlockMissionsNode(unlockMissions),
        Quests.IUnlockLocationNode unlockLocation => new UnlockLocationNode(unlockLocation),
        Quests.IUnlockBuildingNode unlockBuilding => new UnlockBuildingNode(unlockBuilding),
        Quests.INotificationNode notification => new NotificationNode(notification),
        _ => throw new InvalidOperationException(),
    };
}
