using Brassfold.Cinderlot.ViewModel.SkillInfo;
using static Brassfold.Cinderlot.ViewModel.UITextHelper;

namespace Brassfold.Cinderlot.ViewModel;

/// <summary>Converts game values to what screens show: rich text, colours, text keys and image paths.</summary>
public static partial class Helper
{
    private const int MasterLevels = 5;

    public static string GetTextSprite(string name) => $"<sprite name=\"{name}\">";

    public static string GetTextSprite(string name, Color color) => $"<sprite name=\"{name}\" color=\"{ColorToHex(color)}\">";

    public static string GetTextSprite<TEnum>(TEnum type) where TEnum : struct, Enum => GetTextSprite(type.LowerName());

    public static string GetTextSprite<TEnum>(TEnum type, Color color) where TEnum : struct, Enum => GetTextSprite(type.LowerName(), color);

    public static string GetTextWeaponSprite<TEnum>(TEnum type) where TEnum : struct, Enum =>
        GetTextSprite(type.LowerName() == "power" ? "weaponpower" : type.LowerName());

    public static string GetInfinitySymbol() => GetTextSprite("infinity");

    public static string GetFormattedCurrencyText<TEnum>(TEnum type, int value) where TEnum : struct, Enum =>
        $"{GetTextSprite(type)} {NumberFormatter.Format(value)}";

    public static string GetFormattedPriceText<TEnum>(TEnum type, int value, string color) where TEnum : struct, Enum =>
        $"<color={color}>{NumberFormatter.Format(value)}</color> {GetTextSprite(type)}";

    public static string GetPriceText<TEnum>(TEnum type, int value) where TEnum : struct, Enum => $"{value} {GetTextSprite(type)}";

    public static string GetPriceText<TEnum>(TEnum type, int value, string color) where TEnum : struct, Enum =>
        $"<color={color}>{value}</color> {GetTextSprite(type)}";

    public static string GetStatName<TEnum>(TEnum type, ILocalization localization) where TEnum : struct, Enum =>
        localization.GetText("effectdmg_" + type.LowerName());

    public static string GetStatAbbreviationWeapon<TEnum>(TEnum type, ILocalization localization) where TEnum : struct, Enum =>
        localization.GetText("effectform_" + (type.LowerName() == "power" ? "firepower" : type.LowerName()));

    public static string GetClassNameIcon(CharacterRoleEnum role) => GetTextSprite(role);

    public static string GetRoleClassNameIcon(CharacterRoleEnum role, string classNameKey, ILocalization localization) =>
        GetClassNameIcon(role) + localization.GetText(classNameKey);

    /// <summary>
    /// Returns the noun after a number in the correct plural form. The translated text contains all forms: gem|gems,
    /// самоцвет|самоцвета|самоцветов.
    /// </summary>
    public static string GetCountedName(ILocalization localization, string key, int count)
    {
        string[] forms = localization.GetText(key + "_counted").Split('|');
        int form = (count % 10, count % 100) switch
        {
            _ when forms.Length < 3 => count == 1 ? 0 : 1,
            _ when count >= 10_000 => 2, // 10K is read as "ten thousand", which requires the last plural form
            (1, not 11) => 0,
            (2 or 3 or 4, not (12 or 13 or 14)) => 1,
            _ => 2,
        };
        return forms[Math.Min(form, forms.Length - 1)];
    }

    public static string GetMasterClassView(int masterLevel) =>
        string.Concat(Enumerable.Range(0, MasterLevels).Select(star => GetTextSprite(star < masterLevel ? "star_gold" : "star_grey")));

    public static string GetPowerText(decimal power) => $"{GetTextSprite("power")}{power:0}";

    public static string GetPowerText(decimal power, string label) => $"{GetTextSprite("power")}{label} <color=white>{power:0}</color>";

    /// <summary>
    /// Returns a line of text with the current value and, if an upgrade changes the value, also the value after the upgrade.
    /// </summary>
    public static string GetChangeText(string name, int now, int next)
    {
        string change = next == now ? "" : $" {GetTextSprite("arrow_light_right")} {$"{next}".Color(UIColors.Green)}";
        return $"{name}: {$"{now}".Color(Color.White)}{change}";
    }

    public static string GetArrowText(decimal difference)
    {
        if (difference == 0) return "";

        // The arrow images are already green and red, so only the number needs a colour.
        (string arrow, Color color) = difference < 0 ? ("arrow_down", UIColors.Red) : ("arrow_up", UIColors.Green);
        return $" {GetTextSprite(arrow)}{$"{Math.Abs(difference):0}".Color(color)}";
    }

    public static string GetSkillEffectText(SkillEffect effect, decimal value) => AsAmountOf(effect, NumberFormatter.Format((float)value));

    public static string GetSkillEffectText(SkillEffect effect, decimal min, decimal max) =>
        AsAmountOf(effect, new SkillFigure(min, max).Format(value => NumberFormatter.Format((float)value)));

    public static string GetLevelText(int level, ILocalization localization) => $"{localization.GetText("lvl")} {level}";

    public static string GetBuildingLevelText(int level, ILocalization localization) =>
        $"{localization.GetText("lvl")} {$"{level}".Color(Color.White)}";

    /// <summary>Returns the text of a button with which the player watches a video instead of paying.</summary>
    public static string GetFilmText(ILocalization localization, string key = "jobsboard_mission_watch_ad") =>
        $"{localization.GetText(key)} {GetTextSprite("watch_ad")}";

    public static string GetRarityNameColored(RarityEnum rarity, ILocalization localization) =>
        rarity.Localize(localization).Color(GetRarityColor(rarity));

    public static string GetBigLetterOfRarity(RarityEnum rarity) => rarity == RarityEnum.None ? "" : (rarity switch
    {
        RarityEnum.Common => "D",
        RarityEnum.Uncommon => "C",
        RarityEnum.Rare => "B",
        RarityEnum.Epic => "A",
        RarityEnum.Legendary => "S",
        RarityEnum.SupaLegendary => "SS",
        RarityEnum.None => throw new ArgumentException("Index not found in Helper"),
    }).Color(GetRarityColor(rarity));

    /// <summary>
    /// Adds the colour of the effect to an amount, and the icon of the damage type or of the changed stat. Healing has neither and
    /// therefore no icon.
    /// </summary>
    private static string AsAmountOf(SkillEffect effect, string amount)
    {
        Color color = GetSkillTypeColor(effect.EffectType, effect.DamageType);
        return (effect.DamageType == StatType.None ? amount : amount + GetTextSprite(effect.DamageType, color)).Color(color);
    }
}
