using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>
    /// Crafts mods, materials, quest items or unique equipment. Rejected if the recipe is locked or the warehouse is full.
    /// </summary>
    public static readonly Call<CraftItemRequest, CraftItemResponse> CraftItem = new(nameof(CraftItem));

    /// <summary>
    /// Crafts common equipment with the reserved mods. Rejected if the recipe or rarity is locked, there are too many mods, or the
    /// warehouse is full.
    /// </summary>
    public static readonly Call<CraftEquipmentItemArgs, CraftEquipmentItemReponse> CraftEquipmentItem = new(nameof(CraftEquipmentItem));

    /// <summary>Requests the possible bonuses of equipment that is crafted with the reserved mods.</summary>
    public static readonly Call<GetCraftingEquipmentItemStatsRequest, StatsIntervalsResponse>
        GetCraftingEquipmentItemStats = new(nameof(GetCraftingEquipmentItemStats));

    /// <summary>Reserves a mod from the warehouse for crafting. Rejected if its slot is not empty.</summary>
    public static readonly Call<ReserveModArgs, ReserveModResponse> ReserveMod = new(nameof(ReserveMod));

    /// <summary>Returns the mod of one slot to the warehouse. Rejected if the slot is empty.</summary>
    public static readonly Call<UnreserveModArgs, UnreserveModResponse> UnreserveMod = new(nameof(UnreserveMod));

    /// <summary>Returns the reserved mods of all slots to the warehouse.</summary>
    public static readonly Call<Nothing, ReleaseModsResponse> ReleaseMods = new(nameof(ReleaseMods));

    /// <summary>Raises the workshop by one level, which unlocks designs, blueprints and rarities. Rejected at the maximum level.</summary>
    public static readonly Call<Nothing, Nothing> UpgradeWorkshop = new(nameof(UpgradeWorkshop));

    /// <summary>
    /// Raises a stat of all cars by one level. Rejected if the requested upgrade does not belong to the next level or is still locked.
    /// </summary>
    public static readonly Call<string, UpgradeCarResponse> UpgradeCar = new(nameof(UpgradeCar));
}
