namespace Brassfold.Cinderlot.Model.Items;

/// <summary>A container to which the client applies the server's item changes.</summary>
public interface IItemsHolder
{
    void AddItem(Item item);
    IItem RemoveItem(ulong id);
    void ChangeItem(Item item);
}
