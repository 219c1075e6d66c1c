using System.Globalization;

namespace Brassfold.Common.Model;

/// <summary>The number format for the game's language. It does not depend on the system's settings.</summary>
/// <remarks>
/// When the player changes the language, this object is changed and not replaced. A running task keeps the culture object with which it has
/// started, so it also uses the new format. The task that reads the server's pushes, for example, runs as long as the connection is open.
/// </remarks>
public sealed class GameCulture() : CultureInfo("")
{
    private static readonly string[] English = ["", "K", "M", "B"];
    private static readonly string[] Russian = ["", "\u00A0тыс.", "\u00A0млн", "\u00A0млрд"];

    private string[] magnitudes = English;

    /// <summary>The suffixes for shortened numbers: none, thousands, millions and billions.</summary>
    public static IReadOnlyList<string> Magnitudes => CurrentCulture is GameCulture current ? current.magnitudes : English;

    public void SetLanguage(string language)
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
        format.PercentNegativePattern = 1; // no space before the percent sign, like in the texts
        CurrentCulture = this;
    }
}
