namespace Brassfold.Cinderlot.ViewModel;

/// <summary>Converts game values to text keys and rich text.</summary>
public static class Extensions
{
    public static string Color(this string text, Color color) => $"<color={Helper.ColorToHex(color)}>{text}</color>";

    /// <summary>Returns the name of an enumeration value as used in keys, paths and sprite names.</summary>
    public static string LowerName<TEnum>(this TEnum value) where TEnum : struct, Enum => value.ToString().ToLowerInvariant();

    public static string GetLocalizationKey<TEnum>(this TEnum value) where TEnum : struct, Enum =>
        $"{typeof(TEnum).Name.ToLowerInvariant()}_{value.LowerName()}";

    public static string Localize<TEnum>(this TEnum value, ILocalization localization) where TEnum : struct, Enum =>
        value.Localize(typeof(TEnum).Name.ToLowerInvariant(), localization);

    public static string Localize<TEnum>(this TEnum value, string prefix, ILocalization localization) where TEnum : struct, Enum =>
        localization.GetText_($"{prefix}_{value.LowerName()}", "Localize", "LibExtentions");

    /// <summary>Returns the name of a stat for descriptions of effects.</summary>
    public static string GetEffectForm(this StatType type, ILocalization localization) => type.Localize("effectform", localization);

    /// <summary>Returns the name of a stat for lists of stats and for types of damage.</summary>
    public static string GetEffectDmg(this StatType type, ILocalization localization) => type.Localize("effectdmg", localization);

    public static int GetIndex<T>(this IEnumerable<T> collection, T original) =>
        collection.ToList().IndexOf(original) is >= 0 and int index
            ? index
            : throw new ArgumentOutOfRangeException(null, "[GetIndex], collection is not contains of element!");
}
