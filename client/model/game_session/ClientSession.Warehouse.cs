using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.Model.Client;

// PENDING(things): replace this whole file, and keep ConfirmExpansions, which dismissals call
public sealed partial class ResponseHandlerModel
{
    public IWarehouseModelInternal WarehouseModel => Get<IWarehouseModelInternal>();
}

public sealed partial class ClientSession
{
    /// <summary>Applies the expansions that were bought along with another action, and settles their one price.</summary>
    private void ConfirmExpansions(IEnumerable<Msg.ExpandInventoryResponse> expansions, long spendId)
    {
        // PENDING(things): each expansion's new capacity and its analytics
        var charged = new Msg.PriceMessage { PriceUnits = { expansions.SelectMany(expansion => expansion.PriceItemResponse.PriceUnits) } };
        ConfirmSpending(spendId, charged, Spendings.Warehouse.ExpandInventoryCapacity);
    }
}
