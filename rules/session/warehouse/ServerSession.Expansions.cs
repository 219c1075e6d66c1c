namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    /// <summary>
    /// Buys more space in the warehouse, which a client requests together with an action that needs it. Either all steps are bought or
    /// none.
    /// </summary>
    /// <param name="expansions">The number of steps for each tab.</param>
    /// <param name="load">The items that need the space. If they would still not fit, nothing is bought.</param>
    /// <param name="nextPrice">The price that the player has to pay for the action itself.</param>
    private List<Msg.ExpandInventoryResponse> UpgradeCapacityInventory(
        IReadOnlyCollection<Msg.ExpandInventoryRequest> expansions, IEnumerable<Item> load, Price? nextPrice = null)
    {
        Price total = nextPrice ?? new Price();
        foreach (Msg.ExpandInventoryRequest expansion in expansions)
        {
            string request = (InventoryState)expansion.TabType switch
            {
                InventoryState.General => nameof(ExpandGeneralInventory),
                InventoryState.Equipment => nameof(ExpandEquipmentInventory),
                var tab => throw new ArgumentException($"Can't upgarde tab {tab}"),
            };
            ArgumentOutOfRangeException.ThrowIfLessThan(expansion.Quantity, 1);
            total = new Price([.. total.PriceUnits, .. (GetInventoryItemsHolderExpansionPrice() * expansion.Quantity).PriceUnits]);
            if (!wallet.CanPay(total)) throw new ArgumentException($"[{request}] You dont have enough currency to pay");
        }

        if (!modelPlayer.Inventory.EnoughSpace(load, AddedSpace))
            throw new InvalidOperationException("You don't have enough space in inventory, even with the requested expansions");

        return
        [
            .. expansions.Select(expansion => (InventoryState)expansion.TabType == InventoryState.General
                    ? ExpandGeneralInventory(expansion.Quantity)
                    : ExpandEquipmentInventory(expansion.Quantity)),
        ];

        long AddedSpace(InventoryState tab) => stuff.GlobalVariables.Storage.CapacityStep
                * expansions.Where(expansion => expansion.TabType == (int)tab).Sum(expansion => (long)expansion.Quantity);
    }
}
