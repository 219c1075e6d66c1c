namespace Brassfold.Cinderlot.Lib.Data;

// PENDING(session)
public static class ItemsFactory
{
    public static List<Save.V16.Item> GetItems(IEnumerable<Item> items) => [];
}
