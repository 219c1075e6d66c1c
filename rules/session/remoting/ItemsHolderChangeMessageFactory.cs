namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>Tells the client what puts and takes did. Items appear as they are now, after all of the operations.</summary>
public static class ItemsHolderChangeMessageFactory
{
    public static Msg.ItemsHolderChangeMessage Create(IStuff stuff, params ItemsHolder.IInventoryOperationResult?[] changeResults)
    {
        var message = new Msg.ItemsHolderChangeMessage();
        foreach (ItemsHolder.IInventoryOperationResult? result in changeResults)
        {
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
