/*
 * Describes inventory cells that each stand for several stacks of one chest, contract, craft item
 * or quest item. Each class passes the item's key, the list of stacks and the click callback to
 * MultistackItemViewModel, then supplies the text key and the icon path itself. Where a rarity is
 * exposed, it is read from the item on each access.
 */
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.Workshop;

// These classes are part of the public API. The game itself does not use them.

public sealed class MultistackChestItemViewModel(IChestItem item, IReadOnlyModelItemList<IStackableItem> sourceItems, Action? onClick)
    : MultistackItemViewModel(item.Key, sourceItems, onClick), ICellContentRarityViewModel
{
    /// <summary>
    /// The text key is built from the item key, so a key of "oak_chest" gives "oak_chest_name".
    /// </summary>
    public override string NameKey => ItemKey + "_name";
    /// <summary>
    /// Uses the graphics key instead of the item key, so chests with different keys can share one
    /// image.
    /// </summary>
    public override string IconSpritePath => Helper.GetInventoryIconPath(item.GraphicsKey);
    public RarityEnum Rarity => item.Rarity;
}

/// <summary>A cell for all stacks of a contract. All contracts have the same image.</summary>
public sealed class MultistackContractItemViewModel(IContractItem item, IReadOnlyModelItemList<IStackableItem> sourceItems, Action? onClick)
    : MultistackItemViewModel(item.Key, sourceItems, onClick), ICellContentRarityViewModel
{
    public override string NameKey => ItemKey + "_name";
    public override string IconSpritePath => Helper.GetInventoryIconPath("contract");
    public RarityEnum Rarity => item.Rarity;
}

public sealed class MultistackCraftItemViewModel(ICraftItem item, IReadOnlyModelItemList<IStackableItem> sourceItems, Action? onClick)
    : MultistackItemViewModel(item.Key, sourceItems, onClick), ICellContentRarityViewModel
{
    public override string NameKey => ItemKey + "_name";
    public override string IconSpritePath => Helper.GetCraftItemIconPath(ItemKey);
    public RarityEnum Rarity => item.Rarity;
}

/// <summary>
/// Unlike its siblings, this class does not implement ICellContentRarityViewModel, so code that
/// tests a cell for that interface finds no rarity here.
/// </summary>
public sealed class MultistackQuestItemViewModel(IQuestItem item, IReadOnlyModelItemList<IStackableItem> sourceItems, Action? onClick)
    : MultistackItemViewModel(item.Key, sourceItems, onClick)
{
    public override string NameKey => ItemKey + "_name";
    public override string IconSpritePath => Helper.GetInventoryIconPath(ItemKey);
}
