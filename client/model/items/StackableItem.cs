namespace Brassfold.Cinderlot.Model.Items;

/// <summary>A stack of equal items.</summary>
public abstract class StackableItem(ulong id, string key, int weight, RarityEnum rarity, int count)
    : Item(id, key, weight, rarity), IStackableItem
{
    private ModelItem<int> count = new(count);

    public IReadOnlyModelItem<int> Count => count;

    public void SetCount(int value) => count.Set(value);

    /// <summary>Creates a copy of the stack with the same ID and the given count.</summary>
    public StackableItem CopyWithCount(int value)
    {
        var copy = (StackableItem)MemberwiseClone();
        copy.count = new ModelItem<int>(value);
        return copy;
    }
}
