using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Warehouse;

public interface IItemReforgePriceItem
{
    string Key { get; }
    RarityEnum Rarity { get; }
    IPrice Price { get; }
}

/// <summary>The price of one reforge. It depends on the reforge recipe and the rarity of the item.</summary>
public sealed record ItemReforgePriceItem(string Key, RarityEnum Rarity, IPrice Price) : IItemReforgePriceItem;

/// <summary>Rerolls the stats of a piece of equipment, in exchange for a price and one nanite.</summary>
public interface IItemReforgeModel
{
    /// <summary>Raised when an item or a nanite has been selected, even if it is the same as before.</summary>
    event Action OnItemChange;
    event Action OnReforgeStarted;
    event Action OnReforgeReceived;

    IEquipmentItem? Item { get; }
    INaniteItem? SelectedNanite { get; }
    IPrice? Price { get; }
    IReadOnlyModelItem<bool> RepeatInProgress { get; }

    /// <summary>Whether the player can pay the price, and the warehouse contains both the item and the selected nanite.</summary>
    IReadOnlyModelItem<bool> IsCanPayPrice { get; }

    /// <summary>All kinds of nanites, including those that the player does not own.</summary>
    IReadOnlyList<INaniteItem> NaniteItems { get; }

    void InitPrices(IEnumerable<IItemReforgePriceItem> entries);
    void SetNaniteKeys(IEnumerable<INaniteItem> nanites);
    void SetItem(IEquipmentItem item);
    void OpenNaniteSelector();
    void OpenFilter();

    /// <summary>Opens the details of a nanite. <see cref="NaniteUsed"/> then selects it for the reforge.</summary>
    void NaniteSelected(INaniteItem nanite);
    void NaniteUsed();
    void ReforgeButtonClick();
    void RepeatButton();
    void Close();
    void CloseButton();
}
