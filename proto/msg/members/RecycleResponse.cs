using Brassfold.Cinderlot.Model;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Adds constructors for the two ways in which recycling ends.</summary>
public sealed partial class RecycleResponse
{
    /// <summary>A refusal.</summary>
    public RecycleResponse(RecycleResultEnum result) => Status = (int)result;

    /// <summary>A success, with all that it changed.</summary>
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
