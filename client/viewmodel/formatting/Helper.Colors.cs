/*
 * Maps rarities, factions, damage types and skill effects to the colours that screens use. The
 * methods differ in how they treat values without a colour: rarity, faction and stat lookups fall
 * back to white, while the recruit frame and skill lookups throw. GetSkillTypeColor hands damage
 * effects on to GetStatColor, and the skill texts in this class take their colour from it, so an
 * effect without a colour makes them throw too. Faction cloth is derived from the faction colour,
 * so a change there alters both.
 */
namespace Brassfold.Cinderlot.ViewModel;

public static partial class Helper
{
    /// <summary>
    /// Adds the # itself, so the result can go directly into a rich text colour attribute, as
    /// GetTextSprite does.
    /// </summary>
    public static string ColorToHex(Color color) => "#" + color.ToHex();

    /// <summary>
    /// Values outside 0 to 1 are clamped first, so the cast cannot overflow. The cast cuts off the
    /// fraction instead of rounding: 0.5 gives 127.5 and then 127.
    /// </summary>
    public static byte ToByte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255);

    /// <summary>
    /// RarityEnum.None gets white here, whereas GetRecruitRarityFrameColor throws for it.
    /// </summary>
    public static Color GetRarityColor(RarityEnum rarity) => rarity switch
    {
        RarityEnum.Common => Color.Parse("#C0C0C0"),
        RarityEnum.Uncommon => Color.Parse("#90B416"),
        RarityEnum.Rare => Color.Parse("#00B2CD"),
        RarityEnum.Epic => Color.Parse("#9F52F7"),
        RarityEnum.Legendary => Color.Parse("#FFB13F"),
        RarityEnum.SupaLegendary => Color.Parse("#EE3500"),
        _ => Color.White,
    };

    /// <summary>Returns the colour of the line and the glow that show the rarity of a recruit.</summary>
    public static Color GetRecruitRarityFrameColor(RarityEnum rarity) => rarity switch
    {
        RarityEnum.Common => Color.Parse("#8D8A80"),
        RarityEnum.Uncommon => Color.Parse("#6FA84F"),
        RarityEnum.Rare => Color.Parse("#3F8FC9"),
        RarityEnum.Epic => Color.Parse("#9A5FC8"),
        RarityEnum.Legendary => Color.Parse("#E09A2E"),
        RarityEnum.SupaLegendary => Color.Parse("#D84A38"),
        RarityEnum.None =>
            throw new NotSupportedException($"{rarity} is not supported in {nameof(Helper)}.{nameof(GetRecruitRarityFrameColor)}"),
    };

    /// <summary>
    /// Expects the full key with its "faction_" prefix in lower case; "horde" alone gives white, as
    /// does null. GetFactionClothColor then still blends that white 34% towards brown, so an
    /// unknown faction gets a tinted frame.
    /// </summary>
    public static Color GetFactionColor(string? faction) => faction switch
    {
        "faction_neutral" => Color.Parse("#B9AE9B"),
        "faction_horde" => Color.Parse("#D62713"),
        "faction_newage" => Color.Parse("#84D400"),
        "faction_foundation" => Color.Parse("#22A2FC"),
        "faction_tombstone" => Color.Parse("#FFA700"),
        _ => Color.White,
    };

    /// <summary>Returns a darker version of the faction's colour for frames.</summary>
    public static Color GetFactionClothColor(string? faction) => Color.Lerp(GetFactionColor(faction), Color.Parse("#5A3A24"), 0.34f);

    /// <summary>
    /// Stats other than the three damage types, including StatType.None, give white. Damage effects
    /// without a damage type are therefore shown in white.
    /// </summary>
    public static Color GetStatColor(StatType damageType) => damageType switch
    {
        StatType.PhysicalDamage => UIColors.Phys,
        StatType.ThermicalDamage => UIColors.Therm,
        StatType.ChemicalDamage => UIColors.Chem,
        _ => Color.White,
    };

    /// <summary>Returns the colour of the amount in the description of a skill.</summary>
    public static Color GetSkillTypeColor(EffectTypeEnum effectType, StatType damageType) => effectType switch
    {
        EffectTypeEnum.Dmg_Instant or EffectTypeEnum.Dmg_Timed or EffectTypeEnum.SerialStrike => GetStatColor(damageType),
        EffectTypeEnum.Buff or EffectTypeEnum.SpeededOnce or EffectTypeEnum.Ward => UIColors.Buff,
        EffectTypeEnum.Debuff => UIColors.Debuff,
        EffectTypeEnum.Heal_Instant or EffectTypeEnum.Heal_Timed => UIColors.Heal,
        EffectTypeEnum.Taunt or EffectTypeEnum.SlowedOnce or EffectTypeEnum.Cleanse or EffectTypeEnum.Mark
            or EffectTypeEnum.Missed or EffectTypeEnum.Confusion or EffectTypeEnum.None =>
            throw new NotSupportedException($"Нет цвета для этого параметра: {effectType}"),
    };
}
