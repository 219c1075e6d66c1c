using Brassfold.Cinderlot.Model;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Adds constructors for both results of recycling.</summary>
public sealed partial class RecycleResponse
{
    /// <summary>The items were not recycled, for this reason.</summary>
    public RecycleResponse(RecycleResultEnum result) => Status = (int)result;

    /// <summary>The items were recycled, with these changes for the player.</summary>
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
