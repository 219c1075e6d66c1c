using System.Globalization;

namespace Brassfold.Common.Model;

/// <summary>How numbers are written in the game's language, whatever the system's own settings say.</summary>
internal sealed class NumberWriting
{
    // One for all languages, as whatever runs on keeps the culture that it began with: the server's pushes are read since the login.
    private readonly CultureInfo culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();

    public void Follow(string language)
    {
        bool isRussian = language == "Russian";
        string point = isRussian ? "," : ".";
        string thousands = isRussian ? "\u00A0" : ",";

        NumberFormatInfo format = culture.NumberFormat;
        format.NumberDecimalSeparator = point;
        format.PercentDecimalSeparator = point;
        format.CurrencyDecimalSeparator = point;
        format.NumberGroupSeparator = thousands;
        format.PercentGroupSeparator = thousands;
        format.CurrencyGroupSeparator = thousands;
        format.PercentPositivePattern = 1;
        format.PercentNegativePattern = 1; // no space before the sign, as the texts have it
        CultureInfo.CurrentCulture = culture;
    }
}
