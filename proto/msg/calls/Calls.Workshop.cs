using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>Crafts mods, materials, quest items or unique equipment; refused for an unknown recipe, and without room.</summary>
    public static readonly Call<CraftItemRequest, CraftItemResponse> CraftItem = new(nameof(CraftItem));

    /// <summary>
    /// Crafts a piece of common equipment and builds the reserved mods into it; refused for a closed recipe or rarity, for too many mods,
    /// and without room.
    /// </summary>
    public static readonly Call<CraftEquipmentItemArgs, CraftEquipmentItemReponse> CraftEquipmentItem = new(nameof(CraftEquipmentItem));

    /// <summary>Asks what a craft with the reserved mods could roll.</summary>
    public static readonly Call<GetCraftingEquipmentItemStatsRequest, StatsIntervalsResponse>
        GetCraftingEquipmentItemStats = new(nameof(GetCraftingEquipmentItemStats));

    /// <summary>Moves one mod from the warehouse into a slot of the next craft; refused if the slot is taken.</summary>
    public static readonly Call<ReserveModArgs, ReserveModResponse> ReserveMod = new(nameof(ReserveMod));

    /// <summary>Moves a slot's mod back into the warehouse; refused if it is empty.</summary>
    public static readonly Call<UnreserveModArgs, UnreserveModResponse> UnreserveMod = new(nameof(UnreserveMod));

    /// <summary>Moves the mods of all slots back into the warehouse.</summary>
    public static readonly Call<Nothing, ReleaseModsResponse> ReleaseMods = new(nameof(ReleaseMods));

    /// <summary>Raises the workshop by a level, with the drawings, blueprints and rarity that come with it; refused at the last.</summary>
    public static readonly Call<Nothing, Nothing> UpgradeWorkshop = new(nameof(UpgradeWorkshop));

    /// <summary>Raises one stat of all cars to its next level; refused for any other level, and before the recipe is learnt.</summary>
    public static readonly Call<string, UpgradeCarResponse> UpgradeCar = new(nameof(UpgradeCar));
}
