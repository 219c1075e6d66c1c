using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Brassfold.Cinderlot.ViewModel;

public static partial class UITextHelper
{
    /// <summary>Finds the symbol and the number format of real currencies by their ISO codes.</summary>
    public static class CurrencyHelper
    {
        private static readonly Dictionary<string, (string Symbol, NumberFormatInfo Format)> Currencies = Collect();

        public static bool TryGetCurrencySymbol(string? isoCurrencyCode, [NotNullWhen(true)] out string? symbol)
        {
            symbol = Find(isoCurrencyCode).Symbol;
            return symbol is not null;
        }

        public static bool TryGetNumberFormatInfo(string? isoCurrencyCode, [NotNullWhen(true)] out NumberFormatInfo? format)
        {
            format = Find(isoCurrencyCode).Format;
            return format is not null;
        }

        private static (string? Symbol, NumberFormatInfo? Format) Find(string? isoCurrencyCode)
        {
            ArgumentException.ThrowIfNullOrEmpty(isoCurrencyCode);
            return Currencies.GetValueOrDefault(isoCurrencyCode);
        }

        private static Dictionary<string, (string, NumberFormatInfo)> Collect()
        {
            Dictionary<string, (string, NumberFormatInfo)> currencies = [];
            foreach (CultureInfo culture in CultureInfo.GetCultures(CultureTypes.SpecificCultures))
            {
                try
                {
                    var region = new RegionInfo(culture.Name);
                    currencies.TryAdd(region.ISOCurrencySymbol, (region.CurrencySymbol, culture.NumberFormat));
                }
                catch (ArgumentException)
                {
                    // Skip cultures without a region. If .NET runs without globalization data, the list contains only such a culture.
                }
            }

            return currencies;
        }
    }
}
