using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

/// <summary>Adds the list of items, blueprints, offers or workers to the panel of a node.</summary>
public abstract class NodeWithEntities<T> : NodeWithTransitionsView<T> where T : class, INodeWithEntitiesViewModel
{
    private RowsView entities = null!;
    private EntityView entityProto = null!;

    protected override void Show(T node)
    {
        base.Show(node);
        Connect(entities, node.Entities, entityProto, (row, entity) => row.Initialize(entity, node));
    }
}
