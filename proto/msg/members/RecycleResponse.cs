using Brassfold.Cinderlot.Model;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Adds a constructor for a successful recycling and one for a rejection.</summary>
public sealed partial class RecycleResponse
{
    /// <summary>Creates the response for items that were not recycled, with the reason.</summary>
    public RecycleResponse(RecycleResultEnum result) => Status = (int)result;

    /// <summary>Creates the response for recycled items, with the resulting changes of the player's possessions.</summary>
    public RecycleResponse(
        ItemsHolderChangeMessage? inventoryChangeResult, ItemsHolderChangeMessage? inventoryChangeItems,
        IEnumerable<KeyValuePair<int, float>>? changedResources, IEnumerable<KeyValuePair<int, int>>? changedCurrencies,
        IEnumerable<KeyValuePair<int, float>>? addedResources, IEnumerable<KeyValuePair<int, int>>? addedCurrencies,
        IReadOnlyList<Drawing>? drawings)
        : this(
            inventoryChangeResult, changedResources, changedCurrencies, addedResources, addedCurrencies,
            (int)RecycleResultEnum.Success, inventoryChangeItems, drawings)
    {
    }
}
