using System.Globalization;

namespace Brassfold.Cinderlot.ViewModel;

public static partial class UITextHelper
{
    /// <summary>Shortens big numbers to three digits and a letter: 12,399 is 12.3K.</summary>
    public static class NumberFormatter
    {
        /// <summary>By the number of whole digits, from one on; the last row serves all that are longer.</summary>
        private static readonly NumberFormatInfo[] Formats =
        [
            new("0", 1), new("0", 1), new("0", 1), new("0", 1),
            new("0,.#K", 1e2), new("0,K", 1e3),
            new("0,,.##M", 1e4), new("0,,.#M", 1e5), new("0,,M", 1e6),
            new("0,,,.##B", 1e7), new("0,,,.#B", 1e8), new("0,,,B", 1e9),
        ];

        public static string Format(float number)
        {
            int row = 0;
            for (double rest = Math.Abs(number); rest >= 10 && row < Formats.Length - 1; rest /= 10) row++;

            // Cut before formatting, so that a player is never shown more than he has.
            double kept = number - number % Formats[row].Step;
            return kept.ToString(Formats[row].Format, CultureInfo.CurrentCulture);
        }

        private readonly record struct NumberFormatInfo(string Format, double Step);
    }
}
