/*
 * Wraps one key and amount of a node for editing. Values are read from and written to the model's
 * own observables, so no copy has to be kept in step, while the interaction state comes from the
 * parent node.
 */
namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IEntityViewModel : IInteractableViewModel
{
    ushort ID { get; }
    IReadOnlyModelItem<string> Key { get; }
    IReadOnlyModelItem<int> Count { get; }

    void SetKey(string key);
    void SetCount(int count);
}

/// <summary>Edits a key and its amount, for example of an item. Each key can occur only once in a node.</summary>
public sealed class EntityViewModel(IEntity target, INodeWithEntitiesViewModel parent) : IEntityViewModel
{
    public ushort ID => target.LocalID;
    public IReadOnlyModelItem<string> Key => target.Key;
    public IReadOnlyModelItem<int> Count => target.Count;
    public IReadOnlyModelItem<bool> IsInteractive => parent.IsInteractive;
    public IReadOnlyModelItem<bool> IsActive => parent.IsActive;

    public void SetKey(string key)
    {
        // The search includes this entry, so passing its present key throws too. Both checks
        // precede the write, and a refused key changes nothing.
        if (parent.HasEntityWithID(key)) throw new InvalidOperationException($"Entity with id {key} already exists");
        ArgumentException.ThrowIfNullOrEmpty(key);
        target.Key.Set(key);
    }

    public void SetCount(int count) => target.Count.Set(count);
}
