using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Warehouse;

public interface IItemReforgePriceItem
{
    string Key { get; }
    RarityEnum Rarity { get; }
    IPrice Price { get; }
}

/// <summary>What one reforge costs, by the recipe and the rarity of the item.</summary>
public sealed record ItemReforgePriceItem(string Key, RarityEnum Rarity, IPrice Price) : IItemReforgePriceItem;

/// <summary>Rolls the stats of a piece of equipment anew, for its price and one nanite.</summary>
public interface IItemReforgeModel
{
    /// <summary>Raised when another item or another nanite is chosen.</summary>
    event Action OnItemChange;
    event Action OnReforgeStarted;
    event Action OnReforgeReceived;

    IEquipmentItem? Item { get; }
    INaniteItem? SelectedNanite { get; }
    IPrice? Price { get; }
    IReadOnlyModelItem<bool> RepeatInProgress { get; }

    /// <summary>Whether both the price and the nanite are there.</summary>
    IReadOnlyModelItem<bool> IsCanPayPrice { get; }

    /// <summary>Every kind of nanite, owned or not.</summary>
    IReadOnlyList<INaniteItem> NaniteItems { get; }

    void InitPrices(IEnumerable<IItemReforgePriceItem> entries);
    void SetNaniteKeys(IEnumerable<INaniteItem> nanites);
    void SetItem(IEquipmentItem item);
    void OpenNaniteSelector();
    void OpenFilter();

    /// <summary>Shows a nanite, which <see cref="NaniteUsed"/> then takes.</summary>
    void NaniteSelected(INaniteItem nanite);
    void NaniteUsed();
    void ReforgeButtonClick();
    void RepeatButton();
    void Close();
    void CloseButton();
}
