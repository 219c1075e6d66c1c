using System.Globalization;

namespace Brassfold.Common.Model;

/// <summary>How numbers are written in the game's language, whatever the system's own settings say.</summary>
/// <remarks>
/// One for all languages, as whatever runs on keeps the culture that it began with: the server's pushes are read since the login.
/// </remarks>
public sealed class GameCulture() : CultureInfo("")
{
    private static readonly string[] English = ["", "K", "M", "B"];
    private static readonly string[] Russian = ["", "\u00A0тыс.", "\u00A0млн", "\u00A0млрд"];

    private string[] magnitudes = English;

    /// <summary>What stands behind a number that was shortened: nothing, thousands, millions and billions.</summary>
    public static IReadOnlyList<string> Magnitudes => CurrentCulture is GameCulture current ? current.magnitudes : English;

    public void Follow(string language)
    {
        bool isRussian = language == "Russian";
        string point = isRussian ? "," : ".";
        string thousands = isRussian ? "\u00A0" : ",";
        magnitudes = isRussian ? Russian : English;

        NumberFormatInfo format = NumberFormat;
        format.NumberDecimalSeparator = point;
        format.PercentDecimalSeparator = point;
        format.CurrencyDecimalSeparator = point;
        format.NumberGroupSeparator = thousands;
        format.PercentGroupSeparator = thousands;
        format.CurrencyGroupSeparator = thousands;
        format.CurrencyPositivePattern = isRussian ? 3 : 0; // 0,99 $ and $0.99
        format.PercentPositivePattern = 1;
        format.PercentNegativePattern = 1; // no space before the sign, as the texts have it
        CurrentCulture = this;
    }
}
