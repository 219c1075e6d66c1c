/*
 * Collects the results of several put and take operations in one message with lists of added,
 * removed and changed items. Results are handled in the order of the arguments, and
 * ItemMessageFactory converts their items during this call, so call it after the last operation.
 * Entries are appended without a search for duplicates.
 */
namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>Describes added and removed items to the client. If an item has changed several times, its final state is sent.</summary>
public static class ItemsHolderChangeMessageFactory
{
    public static Msg.ItemsHolderChangeMessage Create(IStuff stuff, params ItemsHolder.IInventoryOperationResult?[] changeResults)
    {
        var message = new Msg.ItemsHolderChangeMessage();
        foreach (ItemsHolder.IInventoryOperationResult? result in changeResults)
        {
            // A null result matches no case and is skipped, so callers can pass the result of an
            // operation that did not take place. The last case is needed because a switch
            // statement would silently ignore a new kind of result.
            switch (result)
            {
                case ItemsHolder.PutResult put:
                    message.AddedItems.AddRange(ItemMessageFactory.Create(put.AddedItems, stuff));
                    message.ChangedItems.AddRange(ItemMessageFactory.Create(put.ChangedItems, stuff));
                    break;
                case ItemsHolder.TakeResult take:
                    message.RemovedItems.AddRange(ItemMessageFactory.Create(take.RemovedItems, stuff));
                    message.ChangedItems.AddRange(ItemMessageFactory.Create(take.ChangedItems, stuff));
                    break;
                case not null:
                    throw new NotSupportedException("Unknown IInventoryOperationResult: " + result.GetType().FullName);
            }
        }

        return message;
    }
}
