namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface INodeWithEntitiesViewModel : INodeViewModel
{
    IReadOnlyModelItemList<IEntityViewModel> Entities { get; }

    bool HasEntityWithID(string key);
    void AddEntity(string key, int count);
    void DeleteEntity(ushort id);
}

/// <summary>A node that is all about a list of counted things.</summary>
public abstract class NodeWithEntitiesViewModel : NodeWithTransitionsViewModel, INodeWithEntitiesViewModel
{
    private readonly Editing.INodeWithEntities node;
    private readonly MirroredList<IEntity, IEntityViewModel> entities;

    /// <param name="addOption">The command that adds a row, such as "Add item".</param>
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

public interface IEntityViewModel : IInteractableViewModel
{
    ushort ID { get; }
    IReadOnlyModelItem<string> Key { get; }
    IReadOnlyModelItem<int> Count { get; }

    void SetKey(string key);
    void SetCount(int count);
}

/// <summary>A thing and its amount. No two of a node have the same key.</summary>
public sealed class EntityViewModel(IEntity target, INodeWithEntitiesViewModel parent) : IEntityViewModel
{
    public ushort ID => target.LocalID;
    public IReadOnlyModelItem<string> Key => target.Key;
    public IReadOnlyModelItem<int> Count => target.Count;
    public IReadOnlyModelItem<bool> IsInteractive => parent.IsInteractive;
    public IReadOnlyModelItem<bool> IsActive => parent.IsActive;

    public void SetKey(string key)
    {
        if (parent.HasEntityWithID(key)) throw new InvalidOperationException($"Entity with id {key} already exists");
        ArgumentException.ThrowIfNullOrEmpty(key);
        target.Key.Set(key);
    }

    public void SetCount(int count) => target.Count.Set(count);
}
