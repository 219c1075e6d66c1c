namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    /// <summary>Buys the room that a client asks for together with something that needs it: all of it, or none.</summary>
    /// <param name="orders">The steps by which each tab is to grow.</param>
    /// <param name="load">What needs the room. If it would not fit even then, nothing is sold.</param>
    /// <param name="dueNext">What the player has to pay right afterwards.</param>
    private List<Msg.ExpandInventoryResponse> UpgradeCapacityInventory(
        IReadOnlyCollection<Msg.ExpandInventoryRequest> orders, IEnumerable<Item> load, Price? dueNext = null)
    {
        Price total = dueNext ?? new Price();
        foreach (Msg.ExpandInventoryRequest order in orders)
        {
            string request = (InventoryState)order.TabType switch
            {
                InventoryState.General => nameof(ExpandGeneralInventory),
                InventoryState.Equipment => nameof(ExpandEquipmentInventory),
                var tab => throw new ArgumentException($"Can't upgarde tab {tab}"),
            };
            ArgumentOutOfRangeException.ThrowIfLessThan(order.Quantity, 1);
            total = new Price([.. total.PriceUnits, .. (GetInventoryItemsHolderExpansionPrice() * order.Quantity).PriceUnits]);
            if (!wallet.CanPay(total)) throw new ArgumentException($"[{request}] You dont have enough currency to pay");
        }

        if (!modelPlayer.Inventory.EnoughSpace(load, PlacesOrdered))
            throw new InvalidOperationException("You don't have enough space in inventory, even with the room that you order");

        return
        [
            .. orders.Select(order => (InventoryState)order.TabType == InventoryState.General
                ? ExpandGeneralInventory(order.Quantity)
                : ExpandEquipmentInventory(order.Quantity)),
        ];

        long PlacesOrdered(InventoryState tab) => stuff.GlobalVariables.Storage.CapacityStep
            * orders.Where(order => order.TabType == (int)tab).Sum(order => (long)order.Quantity);
    }
}
