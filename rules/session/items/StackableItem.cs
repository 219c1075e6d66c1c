namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>An item that can be stacked. The object represents a whole stack of equal items.</summary>
public abstract class StackableItem : Item, IStackableItem
{
    protected StackableItem(ulong id, string key, RarityEnum rarity, int weight, int count)
        : base(id, key, rarity, weight)
    {
        if (count < 0) throw new ArgumentException("Count can't be negative", nameof(count));
        Count = count;
    }

    public int Count { get; private set; }

    public sealed override int Units => Count;

    public void Add(int amount) => Count += amount;

    public void Subtract(int amount)
    {
        if (amount > Count)
        {
            throw new ArgumentException(
                $"Amount {amount} you trying to subtract will result in negative Count. Count {Count}.", nameof(amount));
        }

        Count -= amount;
    }

    /// <summary>
    /// Creates a new stack of the same item with a new ID. The original stack stays unchanged, so the caller must subtract the amount from
    /// it.
    /// </summary>
    public StackableItem GetStack(int amount, IdGenerator idGenerator)
    {
        if (amount < 1) throw new ArgumentException("amount must be positive", nameof(amount));

        var stack = (StackableItem)Clone();
        stack.SetId(idGenerator.GenerateItemId());
        stack.Count = amount;
        return stack;
    }

    public override string ToString() => $"{base.ToString()}; count: {Count}";
}
