/*
 * Describes a librarian offer as a plain row that derives directly from BaseItem and therefore
 * declares its own key, cost and weight columns.
 */
namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An offer of the librarian. <see cref="StuffCatalogue"/> does not load this table.</summary>
public sealed class ShopLibrarianTable : BaseItem
{
    [Unique, DataName("OfferKey")]
    public string Key { get; init; } = "";

    public InventoryItemEnum ItemType { get; init; }
    public string ItemKey { get; init; } = "";

    [Within(1)]
    public int ItemAmount { get; init; }

    /// <summary>
    /// The name follows the column's spelling, so changing it here alone would break the mapping.
    /// </summary>
    [DataName("OffecCost"), Within(1)]
    public int Cost { get; init; }

    [DataName("OfferBaseWeight")]
    public float BaseWeight { get; init; }

    [DataName("OfferOneTime")]
    public int OneTime { get; init; }
}
