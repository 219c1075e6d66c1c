namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface INodeWithEntitiesViewModel : INodeViewModel
{
    IReadOnlyModelItemList<IEntityViewModel> Entities { get; }

    bool HasEntityWithID(string key);
    void AddEntity(string key, int count);
    void DeleteEntity(ushort id);
}

/// <summary>Base class of the nodes that contain a list of keys with amounts, for example of items.</summary>
public abstract class NodeWithEntitiesViewModel : NodeWithTransitionsViewModel, INodeWithEntitiesViewModel
{
    private readonly Editing.INodeWithEntities node;
    private readonly MirroredList<IEntity, IEntityViewModel> entities;

    /// <param name="addOption">The name of the command that adds an entry to the list, such as "Add item".</param>
    protected NodeWithEntitiesViewModel(Editing.INodeWithEntities node, IEditorViewModel parent, string addOption) : base(node, parent)
    {
        this.node = node;
        entities = Own(new MirroredList<IEntity, IEntityViewModel>(node.Entities, entity => new EntityViewModel(entity, this)));
        Options.Add(addOption, () => AddEntity("", 1));
        BindToChangeCollection(Entities, _ => ShowCount());
    }

    public IReadOnlyModelItemList<IEntityViewModel> Entities => entities.Items;

    public bool HasEntityWithID(string key) => Entities.Any(entity => entity.Key.Value == key);

    public void AddEntity(string key, int count) => node.AddEntity(key, count);

    public void DeleteEntity(ushort id) => node.DeleteEntity(id);

    private void ShowCount() => ShowOnCard(() => [Line("entities count", Entities.Count)]);
}
