/*
 * Declares node types that take all their members from `NodeWithEntities` and add none of their
 * own. They stay separate so that `NodeFactory` can map each model interface to its own wrapper,
 * and so that code can tell the nodes apart by type. A further type of this kind also needs a case
 * in that factory.
 */
namespace Brassfold.Cinderlot.Model.Quests.Builder;

// The node types in this file have the same fields. They differ only in what the game does with these fields.

public interface IAddItemsNode : INodeWithEntities;

public interface IConsumeItemsNode : INodeWithEntities;

public interface IGiveItemsNode : INodeWithEntities;

public interface IGiveBlueprintNode : INodeWithEntities;

public interface IGiveOfferNode : INodeWithEntities;

public interface IAddWorkersNode : INodeWithEntities;

public sealed class AddItemsNode(Quests.IAddItemsNode target) : NodeWithEntities(target), IAddItemsNode;

public sealed class ConsumeItemsNode(Quests.IConsumeItemsNode target) : NodeWithEntities(target), IConsumeItemsNode;

public sealed class GiveItemsNode(Quests.IGiveItemsNode target) : NodeWithEntities(target), IGiveItemsNode;

public sealed class GiveBlueprintNode(Quests.IGiveBlueprintNode target) : NodeWithEntities(target), IGiveBlueprintNode;

public sealed class GiveOfferNode(Quests.IGiveOfferNode target) : NodeWithEntities(target), IGiveOfferNode;

public sealed class AddWorkersNode(Quests.IAddWorkersNode target) : NodeWithEntities(target), IAddWorkersNode;
