using System.Text.RegularExpressions;

namespace Cinderlot.Engine.Text;

/// <summary>Replaces keyboard characters around numbers with the correct typographic ones, as in 5–9, −20% and ×3.</summary>
internal static partial class NumberTypography
{
    public static string Apply(string text)
    {
        // Most texts contain nothing to replace, so they skip the slow search.
        if (!text.AsSpan().ContainsAny('-', '+', 'x') || !text.AsSpan().ContainsAnyInRange('0', '9')) return text;

        string ranged = Range().Replace(text, "${least}–${most}");
        return Lead().Replace(ranged, sign => sign.ValueSpan[0] switch
        {
            'x' => "×",
            '-' => "−",
            _ => "+",
        });
    }

    // Finds ranges of numbers, such as "5-9", but not dates and names, such as "2026-12-28" and "lot-12-5".
    [GeneratedRegex("""(?<![\w.,-])(?<least>\d[\d.,\u00A0]*(?:%|[KMB]|\u00A0\p{L}+\.?)?) ?- ?(?<most>\d)(?![\d.,]*-)""")]
    private static partial Regex Range();

    [GeneratedRegex("""(?<![\w-])[x-](?=\d)|^[+-] (?=\d)""")]
    private static partial Regex Lead();
}
