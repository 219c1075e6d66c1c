using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>Raises a hero by a level; refused in a battle, at the tavern's limit, and where he must be promoted first.</summary>
    public static readonly Call<ulong, Nothing> LevelUpHero = new(nameof(LevelUpHero));

    /// <summary>Asks which classes a hero may take, and for what price; refused if he is not at home.</summary>
    public static readonly Call<ulong, PromoteHeroDataResponse> GenerateDataToPromoteHero = new(nameof(GenerateDataToPromoteHero));

    /// <summary>Gives a hero one of these classes; refused before he has reached the last level of his own.</summary>
    public static readonly Call<PromoteHeroRequest, Nothing> PromoteHero = new(nameof(PromoteHero));

    /// <summary>
    /// Dismisses a hero, who leaves his gear and part of his experience; refused in a battle, and without room for the gear.
    /// </summary>
    public static readonly Call<ulong, Nothing> DismissHero = new(nameof(DismissHero));

    /// <summary>Does the same and first buys the missing room; refused if that is still too little.</summary>
    public static readonly Call<DismissHeroWithExpandInventoryRequest, DismissHeroWithExpandInventoryResponse>
        DismissHeroWithExpandInventory = new(nameof(DismissHeroWithExpandInventory));

    /// <summary>
    /// Puts a piece of equipment on, in exchange for what the slot holds; refused in a battle, and for a piece that does not go with the
    /// hero or the rest.
    /// </summary>
    public static readonly Call<HeroEquipRequest, Nothing> EquipEquipment = new(nameof(EquipEquipment));

    /// <summary>Takes a piece off, into the warehouse even if that is full; refused in a battle.</summary>
    public static readonly Call<HeroEquipRequest, Nothing> UnequipEquipment = new(nameof(UnequipEquipment));

    /// <summary>
    /// Puts a talisman on, in exchange for what the slot holds; refused in a battle, and if the hero wears all that he may.
    /// </summary>
    public static readonly Call<HeroEquipRequest, Nothing> EquipTalisman = new(nameof(EquipTalisman));

    /// <summary>Takes a talisman off; refused in a battle.</summary>
    public static readonly Call<HeroEquipRequest, Nothing> UnequipTalisman = new(nameof(UnequipTalisman));

    /// <summary>Chooses by which tactic a hero fights on his own; refused if he is not at home.</summary>
    public static readonly Call<SetTacticOnHeroRequest, Nothing> SetSelectedTacticInHero = new(nameof(SetSelectedTacticInHero));

    /// <summary>Heals a patient of the hospital for gems.</summary>
    public static readonly Call<ulong, HealHeroResponse> HealHero = new(nameof(HealHero));

    /// <summary>Heals all patients for gems.</summary>
    public static readonly Call<Nothing, HealHeroResponse> HealAll = new(nameof(HealAll));

    /// <summary>
    /// Heals a patient for an advertisement; refused while the next one waits, and if more than the last minutes are left.
    /// </summary>
    public static readonly Call<ulong, Nothing> HealHeroAds = new(nameof(HealHeroAds));

    /// <summary>
    /// Fetches who is healed. The client asks by its own clock, which may be a little ahead: who is not is left for its next call.
    /// </summary>
    public static readonly Call<CheckForHealedMessage, CheckForHealedMessage> ReturnHero = new(nameof(ReturnHero));
}
