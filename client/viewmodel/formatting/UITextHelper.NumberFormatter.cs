using System.Globalization;

namespace Brassfold.Cinderlot.ViewModel;

public static partial class UITextHelper
{
    /// <summary>Shortens big numbers to three digits and what the language has for the rest: 12,399 is 12.3K.</summary>
    public static class NumberFormatter
    {
        /// <summary>By the number of whole digits, from one on; the last row serves all that are longer.</summary>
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

            // Cut before formatting, so that a player is never shown more than he has.
            double kept = number - number % Formats[row].Step;
            return kept.ToString(Formats[row].Format, CultureInfo.CurrentCulture) + GameCulture.Magnitudes[Formats[row].Magnitude];
        }

        /// <summary>In full, for what is counted or bought by the piece: 9999, and 12,399 from five digits on.</summary>
        public static string FormatInFull(float number)
        {
            double kept = Math.Truncate((double)number);
            return kept.ToString(Math.Abs(kept) < 10_000 ? "0" : "N0", CultureInfo.CurrentCulture);
        }

        /// <summary>For a narrow place: in full where that is shorter than the language's word for thousands.</summary>
        public static string FormatBriefly(float number)
        {
            string whole = FormatInFull(number);
            string shortened = Format(number);
            return whole.Length < shortened.Length ? whole : shortened;
        }

        private readonly record struct NumberFormatInfo(string Format, double Step, int Magnitude = 0);
    }
}
