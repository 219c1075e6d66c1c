using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>
    /// Raises a hero by one level. Rejected if the hero is not available or is in a battle, if he has the maximum level, if the tavern's
    /// level does not allow a higher hero level, or if the hero needs a promotion first.
    /// </summary>
    public static readonly Call<ulong, Nothing> LevelUpHero = new(nameof(LevelUpHero));

    /// <summary>Requests the classes to which a hero can be promoted, with their prices. Rejected if the hero is not available.</summary>
    public static readonly Call<ulong, PromoteHeroDataResponse> GenerateDataToPromoteHero = new(nameof(GenerateDataToPromoteHero));

    /// <summary>
    /// Promotes a hero to the selected class. Rejected if the hero is not available or is in a battle, if he has not reached the maximum
    /// level of his current class, or if he cannot be promoted to the selected one.
    /// </summary>
    public static readonly Call<PromoteHeroRequest, Nothing> PromoteHero = new(nameof(PromoteHero));

    /// <summary>
    /// Dismisses a hero. The player gets the hero's equipment, his talismans and a part of the experience back. Rejected if the hero is not
    /// available or is in a battle, or if the warehouse is full.
    /// </summary>
    public static readonly Call<ulong, Nothing> DismissHero = new(nameof(DismissHero));

    /// <summary>
    /// Buys the missing warehouse capacity for the hero's equipment and then dismisses the hero. Rejected if the hero is not available or
    /// is in a battle, or if the warehouse is still too small.
    /// </summary>
    public static readonly Call<DismissHeroWithExpandInventoryRequest, DismissHeroWithExpandInventoryResponse>
        DismissHeroWithExpandInventory = new(nameof(DismissHeroWithExpandInventory));

    /// <summary>
    /// Equips an item and moves the previous one to the warehouse. Rejected if the hero is not available or is in a battle, or if the item
    /// does not fit the hero or his other equipment.
    /// </summary>
    public static readonly Call<HeroEquipRequest, Nothing> EquipEquipment = new(nameof(EquipEquipment));

    /// <summary>
    /// Moves an equipped item to the warehouse, even if the warehouse is full. Rejected if the hero is not available or is in a battle.
    /// </summary>
    public static readonly Call<HeroEquipRequest, Nothing> UnequipEquipment = new(nameof(UnequipEquipment));

    /// <summary>
    /// Equips a talisman and moves the previous one to the warehouse. Rejected if the hero is not available or is in a battle, or if he
    /// would have too many talismans.
    /// </summary>
    public static readonly Call<HeroEquipRequest, Nothing> EquipTalisman = new(nameof(EquipTalisman));

    /// <summary>
    /// Moves a hero's talisman to the warehouse, even if the warehouse is full. Rejected if the hero is not available or is in a battle.
    /// </summary>
    public static readonly Call<HeroEquipRequest, Nothing> UnequipTalisman = new(nameof(UnequipTalisman));

    /// <summary>Selects the tactic with which a hero fights automatically. Rejected if the hero is not available.</summary>
    public static readonly Call<SetTacticOnHeroRequest, Nothing> SetSelectedTacticInHero = new(nameof(SetSelectedTacticInHero));

    /// <summary>Immediately heals a hero in the hospital in exchange for gems.</summary>
    public static readonly Call<ulong, HealHeroResponse> HealHero = new(nameof(HealHero));

    /// <summary>Immediately heals all heroes in the hospital in exchange for gems.</summary>
    public static readonly Call<Nothing, HealHeroResponse> HealAll = new(nameof(HealAll));

    /// <summary>
    /// Heals a hero in the hospital as a reward for watching an advertisement. Rejected while the next advertisement is not available yet,
    /// or if the remaining treatment takes too long.
    /// </summary>
    public static readonly Call<ulong, Nothing> HealHeroAds = new(nameof(HealHeroAds));

    /// <summary>
    /// Releases the given heroes from the hospital and returns their IDs. The client sends this when their treatment has ended according to
    /// its own clock. Heroes who are not healed yet according to the server's clock stay in the hospital.
    /// </summary>
    public static readonly Call<CheckForHealedMessage, CheckForHealedMessage> ReturnHero = new(nameof(ReturnHero));
}
