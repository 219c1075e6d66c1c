namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    /// <summary>Buys the room that a client asks for together with something that needs it: all of it, or none.</summary>
    private List<Msg.ExpandInventoryResponse> UpgradeCapacityInventory(IReadOnlyCollection<Msg.ExpandInventoryRequest> orders)
    {
        var total = new Price();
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

        return
        [
            .. orders.Select(order => (InventoryState)order.TabType == InventoryState.General
                ? ExpandGeneralInventory(order.Quantity)
                : ExpandEquipmentInventory(order.Quantity)),
        ];
    }
}
