/*
 * Holds three strings for the quest log, each available as a ModelItem for direct use and through
 * the Set and Get methods that all node types share. All three start as null, and the setters
 * store what they get without a check.
 */
namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Changes the entry of the quest in the quest log: location, title and description.</summary>
public interface IChangeQuestlogNode : INodeWithEntityID, INodeWithEntityKey, INodeWithEntityDescription
{
    /// <summary>
    /// Implemented by the property that the class inherits from NodeWithEntityID, together with its
    /// Set and Get methods.
    /// </summary>
    ModelItem<string?> EntityID { get; }
    ModelItem<string?> EntityKey { get; }
    ModelItem<string?> EntityDescription { get; }
}

public sealed class ChangeQuestlogNode(IdInfo ids) : NodeWithEntityID(ids), IChangeQuestlogNode
{
    public override NodeTypeEnum NodeType => NodeTypeEnum.ChangeQuestlog;
    public ModelItem<string?> EntityKey { get; } = new(null);
    public ModelItem<string?> EntityDescription { get; } = new(null);

    public void SetEntityKey(string? entityKey) => EntityKey.Set(entityKey);

    public string? GetEntityKey() => EntityKey.Value;

    public void SetEntityDescription(string? entityDescription) => EntityDescription.Set(entityDescription);

    public string? GetEntityDescription() => EntityDescription.Value;
}
