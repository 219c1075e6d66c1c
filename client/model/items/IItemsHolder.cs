namespace Brassfold.Cinderlot.Model.Items;

/// <summary>A store to which the server's item changes are applied.</summary>
public interface IItemsHolder
{
    void AddItem(Item item);
    IItem RemoveItem(ulong id);
    void ChangeItem(Item item);
}
