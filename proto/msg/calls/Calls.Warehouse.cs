using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>Keeps an item from being recycled with many others; refused for what has no lock.</summary>
    public static readonly Call<LockItemArgs, Nothing> LockItem = new(nameof(LockItem));

    /// <summary>Takes the lock off again; refused for what has none.</summary>
    public static readonly Call<UnlockItemArgs, Nothing> UnlockItem = new(nameof(UnlockItem));

    /// <summary>Throws away an item, or one unit of a stack; refused for what is locked or must be kept.</summary>
    public static readonly Call<DestroyItemRequest, DestroyItemResponse> DestroyItem = new(nameof(DestroyItem));

    /// <summary>Throws away a whole stack; refused for what is no stack or must be kept.</summary>
    public static readonly Call<DestroyItemsRequest, DestroyItemsResponse> DestroyItems = new(nameof(DestroyItems));

    /// <summary>Buys more room for equipment.</summary>
    public static readonly Call<Nothing, ExpandInventoryResponse> ExpandEquipmentInventory = new(nameof(ExpandEquipmentInventory));

    /// <summary>Buys more room for everything else.</summary>
    public static readonly Call<Nothing, ExpandInventoryResponse> ExpandGeneralInventory = new(nameof(ExpandGeneralInventory));

    /// <summary>Recycles an item, or one unit of a stack. If the stores have no room, the answer says so, unless it is forced.</summary>
    public static readonly Call<RecycleItemArgs, RecycleResponse> RecycleItem = new(nameof(RecycleItem));

    /// <summary>Recycles as much of a stack as the stores have room for; refused for what is no stack.</summary>
    public static readonly Call<RecycleManyItemsArgs, RecycleResponse> RecycleManyItems = new(nameof(RecycleManyItems));

    /// <summary>
    /// Recycles all unlocked equipment up to a rarity. If the stores have no room, the answer says so, unless it is forced.
    /// </summary>
    public static readonly Call<RecycleByRarityArgs, RecycleResponse> RecycleByRarity = new(nameof(RecycleByRarity));

    /// <summary>Rolls a piece of equipment anew, for its price and one nanite; refused for anything else.</summary>
    public static readonly Call<ReforgeItemRequest, ReforgeItemResponce> ReforgeItem = new(nameof(ReforgeItem));

    /// <summary>Feeds equipment and other talismans to a talisman; refused for a thing named twice, and while its wearer fights.</summary>
    public static readonly Call<UpgradeTalismanRequest, Nothing> UpgradeTalisman = new(nameof(UpgradeTalisman));

    /// <summary>The lesson's upgrade, which gains a level whatever is sacrificed; refused the second time.</summary>
    public static readonly Call<UpgradeTalismanRequest, Nothing> TutorialUpgradeTalisman = new(nameof(TutorialUpgradeTalisman));
}
