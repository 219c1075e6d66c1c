using System.Text.RegularExpressions;

namespace Brassfold.Cinderlot.ViewModel;

/// <summary>Formats numbers and texts for the screen.</summary>
public static partial class UITextHelper
{
    private static readonly (int Value, string Letters)[] Numerals =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"),
        (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I"),
    ];

    public static string ToRoman(int number)
    {
        if (number is < 0 or > 3999)
        {
            Log.Error($"insert value between 1 and 3999. number - {number}");
            return $"{number}";
        }

        if (number == 0) return "";

        (int value, string letters) = Numerals.First(numeral => numeral.Value <= number);
        return letters + ToRoman(number - value);
    }

    /// <summary>Removes all tags from a rich text, for labels that define their own colour.</summary>
    public static string WithoutTags(string text) => Tag().Replace(text, "");

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag();
}
