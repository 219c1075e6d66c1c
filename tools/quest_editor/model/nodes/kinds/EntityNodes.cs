namespace Brassfold.Cinderlot.Model.Quests;

// The node types in this file have the same fields. They differ only in what the game does with these fields.

/// <summary>Announces the reward for completing the quest.</summary>
public interface IAddItemsNode : INodeWithEntities;

public sealed class AddItemsNode(IdInfo ids) : NodeWithEntities(ids), IAddItemsNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.AddItems;
}

/// <summary>Takes items, currencies or resources from the player.</summary>
public interface IConsumeItemsNode : INodeWithEntities;

public sealed class ConsumeItemsNode(IdInfo ids) : NodeWithEntities(ids), IConsumeItemsNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.ConsumeItems;
}

/// <summary>Gives items, currencies or resources to the player.</summary>
public interface IGiveItemsNode : INodeWithEntities;

public sealed class GiveItemsNode(IdInfo ids) : NodeWithEntities(ids), IGiveItemsNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.GiveItems;
}

/// <summary>Unlocks designs in the workshop.</summary>
public interface IGiveBlueprintNode : INodeWithEntities;

public sealed class GiveBlueprintNode(IdInfo ids) : NodeWithEntities(ids), IGiveBlueprintNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.GiveBlueprint;
}

/// <summary>Triggers the special offers whose <c>TurnOnEventParam</c> is one of the node's keys.</summary>
public interface IGiveOfferNode : INodeWithEntities;

public sealed class GiveOfferNode(IdInfo ids) : NodeWithEntities(ids), IGiveOfferNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.GiveOffer;
}

/// <summary>Adds worker slots to the buildings of the manor.</summary>
public interface IAddWorkersNode : INodeWithEntities;

public sealed class AddWorkersNode(IdInfo ids) : NodeWithEntities(ids), IAddWorkersNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.AddWorkers;
}
