using System.Globalization;

namespace Brassfold.Cinderlot.ViewModel;

public static partial class UITextHelper
{
    /// <summary>Shortens large numbers to at most three digits and a unit: 12,399 becomes 12.3K.</summary>
    public static class NumberFormatter
    {
        /// <summary>The formats by number of digits. The last one is also used for longer numbers.</summary>
        private static readonly NumberFormatInfo[] Formats =
        [
            new("0", 1), new("0", 1), new("0", 1), new("0", 1),
            new("0,.#", 1e2, 1), new("0,", 1e3, 1),
            new("0,,.##", 1e4, 2), new("0,,.#", 1e5, 2), new("0,,", 1e6, 2),
            new("0,,,.##", 1e7, 3), new("0,,,.#", 1e8, 3), new("0,,,", 1e9, 3),
        ];

        public static string Format(float number)
        {
            int row = 0;
            for (double rest = Math.Abs(number); rest >= 10 && row < Formats.Length - 1; rest /= 10) row++;

            // Rounded down, so that players never see more than they have.
            double rounded = number - number % Formats[row].Step;
            return rounded.ToString(Formats[row].Format, CultureInfo.CurrentCulture) + GameCulture.Magnitudes[Formats[row].Magnitude];
        }

        /// <summary>
        /// Formats the whole number without shortening it, for amounts that must be exact. Numbers from five digits on contain separators:
        /// 9999, but 12,399.
        /// </summary>
        public static string FormatInFull(float number)
        {
            double rounded = Math.Truncate((double)number);
            return rounded.ToString(Math.Abs(rounded) < 10_000 ? "0" : "N0", CultureInfo.CurrentCulture);
        }

        /// <summary>Formats a number for a narrow space. Uses the whole number if it is shorter than the abbreviation.</summary>
        public static string FormatBriefly(float number)
        {
            string whole = FormatInFull(number);
            string shortened = Format(number);
            return whole.Length < shortened.Length ? whole : shortened;
        }

        private readonly record struct NumberFormatInfo(string Format, double Step, int Magnitude = 0);
    }
}
