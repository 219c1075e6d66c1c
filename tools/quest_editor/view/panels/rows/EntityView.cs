using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

/// <summary>Edits a key and its amount, for example of an item. Each key can occur only once in a node.</summary>
public sealed class EntityView : RowView
{
    private FieldView idInput = null!, countInput = null!;

    public void Initialize(IEntityViewModel entity, INodeWithEntitiesViewModel node)
    {
        OnDelete(() => node.DeleteEntity(entity.ID));
        FieldRule key = FieldRule.Key("Entity id");
        var unique =
            new FieldRule(text => key.Refuse(text) ?? (node.HasEntityWithID(text) ? $"Entity with id {text} already exists" : null));
        Connect(idInput, entity.Key, text => text, unique, entity.SetKey, node);
        Connect(countInput, entity.Count, FieldRule.PositiveNumber("Entity count"), entity.SetCount, node);
    }
}
