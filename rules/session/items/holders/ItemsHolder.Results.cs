namespace Brassfold.Cinderlot.Lib.Model;

public partial class ItemsHolder
{
    /// <summary>
    /// The changes that adding or taking items has caused. The client makes the same changes to its own copy of the items.
    /// </summary>
    public interface IInventoryOperationResult;

    /// <summary>The items that were added, and the existing stacks that have grown.</summary>
    public sealed class PutResult(IEnumerable<Item> addedItems, IEnumerable<Item> changedItems) : IInventoryOperationResult
    {
        public PutResult() : this([], [])
        {
        }

        public PutResult(Item? addedItem, IEnumerable<Item> changedItems) : this(addedItem is null ? [] : [addedItem], changedItems)
        {
        }

        public List<Item> AddedItems { get; } = [.. addedItems];

        public List<Item> ChangedItems { get; } = [.. changedItems];

        public PutResult Add(PutResult anotherResult)
        {
            AddedItems.AddRange(anotherResult.AddedItems);
            ChangedItems.AddRange(anotherResult.ChangedItems);
            return this;
        }
    }

    /// <summary>The stacks that have become smaller, and the items that were removed.</summary>
    public sealed class TakeResult(IEnumerable<Item> changedItems, IEnumerable<Item> removedItems) : IInventoryOperationResult
    {
        public TakeResult() : this([], [])
        {
        }

        public List<Item> ChangedItems { get; } = [.. changedItems];

        public List<Item> RemovedItems { get; } = [.. removedItems];

        public TakeResult Add(TakeResult anotherResult)
        {
            RemovedItems.AddRange(anotherResult.RemovedItems);
            ChangedItems.AddRange(anotherResult.ChangedItems);
            return this;
        }

        public override string ToString() => $"ChangedItems {ChangedItems.ToStringFull()}, RemovedItems {RemovedItems.ToStringFull()}";
    }
}
