namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The balance constants for rarities in the workshop, for reforging, and for recycling mods.</summary>
public sealed class CraftStruct
{
    public int UncommonUnlock { get; init; }
    public int RareUnlock { get; init; }
    public int EpicUnlock { get; init; }
    public int LegendaryUnlock { get; init; }
    public decimal ReforgeMercyPointBonus { get; init; }
    public int ReforgeMercyPointAmountMax { get; init; }
    public int ModSalvageCommon { get; init; }
    public int ModSalvageUncommon { get; init; }
    public int ModSalvageRare { get; init; }
    public int ModSalvageEpic { get; init; }
    public int ModSalvageLegendary { get; init; }
    public int ModSalvageSupalegendary { get; init; }

    /// <summary>The workshop level at which each rarity from uncommon to legendary is unlocked.</summary>
    public IReadOnlyDictionary<RarityEnum, int> Values => field ??= new Dictionary<RarityEnum, int>
    {
        [RarityEnum.Uncommon] = UncommonUnlock,
        [RarityEnum.Rare] = RareUnlock,
        [RarityEnum.Epic] = EpicUnlock,
        [RarityEnum.Legendary] = LegendaryUnlock,
    };

    /// <summary>The number of electronic parts that players get for recycling a mod of each rarity.</summary>
    public IReadOnlyDictionary<RarityEnum, int> ModSalvageValue => field ??= new Dictionary<RarityEnum, int>
    {
        [RarityEnum.Common] = ModSalvageCommon,
        [RarityEnum.Uncommon] = ModSalvageUncommon,
        [RarityEnum.Rare] = ModSalvageRare,
        [RarityEnum.Epic] = ModSalvageEpic,
        [RarityEnum.Legendary] = ModSalvageLegendary,
        [RarityEnum.SupaLegendary] = ModSalvageSupalegendary,
    };
}
