using System.Globalization;

namespace Brassfold.Common.Model;

/// <summary>How numbers are written in the game's languages, whatever the system's own settings say.</summary>
internal static class NumberWriting
{
    private static readonly CultureInfo English = Create(point: ".", thousands: ",");
    private static readonly CultureInfo Russian = Create(point: ",", thousands: "\u00A0");

    public static CultureInfo Of(string language) => language == "Russian" ? Russian : English;

    private static CultureInfo Create(string point, string thousands)
    {
        var culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        NumberFormatInfo format = culture.NumberFormat;
        format.NumberDecimalSeparator = point;
        format.PercentDecimalSeparator = point;
        format.CurrencyDecimalSeparator = point;
        format.NumberGroupSeparator = thousands;
        format.PercentGroupSeparator = thousands;
        format.CurrencyGroupSeparator = thousands;
        format.PercentPositivePattern = 1;
        format.PercentNegativePattern = 1; // no space before the sign, as the texts have it
        return CultureInfo.ReadOnly(culture);
    }
}
