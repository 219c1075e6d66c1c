namespace Brassfold.Cinderlot.Model.Quests;

/// <summary>Describes an error in an entity of a node, for example an item, with its key and amount.</summary>
public sealed class EntityValidationException(IQuest quest, INode node, IEntity entity, string message)
    : NodeValidationException(quest, node, message)
{
    private readonly string place = $", Entity {{ Id: {entity.LocalID}, Key: {GetKey(entity)}, Count: {entity.Count} }}";

    public override string GetString() => base.GetString() + place;

    private static string GetKey(IEntity entity) => string.IsNullOrEmpty(entity.Key.Value) ? "null" : entity.Key.Value;
}
