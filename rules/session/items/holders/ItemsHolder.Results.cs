namespace Brassfold.Cinderlot.Lib.Model;

public partial class ItemsHolder
{
    /// <summary>What a put or a take did, so that the client can do the same.</summary>
    public interface IInventoryOperationResult;

    /// <summary>The items that found a place of their own, and the held stacks that grew.</summary>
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

    /// <summary>The held stacks that shrank, and the items that left.</summary>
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
