using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>
    /// Locks an item, so that the player cannot delete it or recycle it together with others. The client also does not offer it for the
    /// upgrade of a talisman. Rejected for items that cannot be locked.
    /// </summary>
    public static readonly Call<LockItemArgs, Nothing> LockItem = new(nameof(LockItem));

    /// <summary>Unlocks an item, so that it can be recycled together with others again. Rejected for items that cannot be locked.</summary>
    public static readonly Call<UnlockItemArgs, Nothing> UnlockItem = new(nameof(UnlockItem));

    /// <summary>Deletes an item or one unit of a stack. Rejected for locked items and items that the player must keep.</summary>
    public static readonly Call<DestroyItemRequest, DestroyItemResponse> DestroyItem = new(nameof(DestroyItem));

    /// <summary>Deletes a whole stack of items. Rejected for items that are not a stack and for items that the player must keep.</summary>
    public static readonly Call<DestroyItemsRequest, DestroyItemsResponse> DestroyItems = new(nameof(DestroyItems));

    /// <summary>Buys warehouse capacity for equipment.</summary>
    public static readonly Call<Nothing, ExpandInventoryResponse> ExpandEquipmentInventory = new(nameof(ExpandEquipmentInventory));

    /// <summary>Buys warehouse capacity for all items except equipment, talismans and quest items.</summary>
    public static readonly Call<Nothing, ExpandInventoryResponse> ExpandGeneralInventory = new(nameof(ExpandGeneralInventory));

    /// <summary>
    /// Recycles an item or one unit of a stack. If the player's storage is too full for the resulting resources, the item is only recycled
    /// if the request forces it. Otherwise the response reports the full storage. It also reports a warehouse without room for the contents
    /// of a chest, which cannot be forced. Some chests ignore both limits. Rejected for items that cannot be recycled.
    /// </summary>
    public static readonly Call<RecycleItemArgs, RecycleResponse> RecycleItem = new(nameof(RecycleItem));

    /// <summary>
    /// Recycles as many units of a stack as the resource storage has room for, but at least one if the request forces it. A warehouse
    /// without room for the contents of a chest is reported as in <see cref="RecycleItem"/>. Some chests are always recycled completely.
    /// Rejected for items that are not a stack or cannot be recycled.
    /// </summary>
    public static readonly Call<RecycleManyItemsArgs, RecycleResponse> RecycleManyItems = new(nameof(RecycleManyItems));

    /// <summary>
    /// Recycles all unlocked equipment of the given rarity and all lower ones. If the player's storage is too full for the resulting
    /// resources, the equipment is only recycled if the request forces it. Otherwise the response reports the full storage.
    /// </summary>
    public static readonly Call<RecycleByRarityArgs, RecycleResponse> RecycleByRarity = new(nameof(RecycleByRarity));

    /// <summary>
    /// Rolls the stats of equipment again in exchange for the reforging price and one nanite. Rejected for items that are not equipment,
    /// and for old equipment with fixed stats.
    /// </summary>
    public static readonly Call<ReforgeItemRequest, ReforgeItemResponce> ReforgeItem = new(nameof(ReforgeItem));

    /// <summary>
    /// Upgrades a talisman by consuming equipment and other talismans. Rejected if an item occurs twice, or if the talisman's owner is not
    /// available or is in a battle.
    /// </summary>
    public static readonly Call<UpgradeTalismanRequest, Nothing> UpgradeTalisman = new(nameof(UpgradeTalisman));

    /// <summary>
    /// Upgrades a talisman in the tutorial. The talisman always reaches the next level. Each player can do this only once.
    /// </summary>
    public static readonly Call<UpgradeTalismanRequest, Nothing> TutorialUpgradeTalisman = new(nameof(TutorialUpgradeTalisman));
}
